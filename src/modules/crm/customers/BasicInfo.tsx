import { useState } from 'react';
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { Facts, FormRow } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { type OverlayProps, show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { useLoad } from '@/components/useLoad';
import { CrmApi } from '../api';
import { CallKey, FollowRecords } from '../parts/sections';
import type { CustomerDetail, Tag } from '../records';

const names = (tags?: Tag[]) => tags?.map(({ name }) => name).join('、');
const withUnit = (value: string | number | undefined, unit: string) => (Number(value) ? `${value}${unit}` : undefined);

/** What is known of a customer, and what was talked about last. */
export const BasicInfo = ({ detail }: { detail: CustomerDetail }) => {
  const { customerInfoListOutputDto: customer, customerContactStakeholderDto: contact } = detail;
  return (
    <>
      {contact?.name && (
        <Card title="主要联系人">
          <div className="flex flex-wrap items-center gap-x-3 gap-y-2">
            <Face name={contact.name} />
            <span className="min-w-0 flex-1 basis-[7em]">
              <span className="type-15 block font-semibold">{contact.name}</span>
              <span className="type-13 block text-soft">
                {[contact.positionDictName, contact.phone].filter(Boolean).join(' · ')}
              </span>
            </span>
            <CallKey phone={contact.phone} name={contact.name} />
          </div>
        </Card>
      )}
      <Card title="客户资料">
        <Facts
          rows={[
            ['客户简称', customer.shortName],
            ['客户编号', customer.code],
            ['客户类别', customer.categoryName],
            ['客户行业', customer.industryName],
            ['客户来源', customer.sourceName],
            ['客户标签', names(customer.tags)],
            ['所在地区', customer.area],
            ['详细地址', customer.address],
            ['客户需求', customer.demand],
            ['提供人', [customer.providerName, customer.providerPhone].filter(Boolean).join(' · ')],
            ['最近跟进', customer.finalFollowTime],
          ]}
        />
      </Card>
      <VisitFrequency customerId={customer.id} />
      <FollowRecords relationId={customer.id} relationType={0} />
      {(customer.legalMan || customer.registeredCapital || customer.companyProfile || customer.dutyParagraph) && (
        <Card title="企业信息">
          <Facts
            rows={[
              ['法定代表人', customer.legalMan],
              ['注册资本', withUnit(customer.registeredCapital, '万元')],
              ['企业类型', customer.econKind],
              ['成立日期', customer.establishTime?.slice(0, 10)],
              ['人员规模', customer.scale && `${customer.scale}人`],
              ['年产值', withUnit(customer.annualOutput, '万元')],
              ['主营业务', customer.mainBusiness],
              ['公司简介', customer.companyProfile],
              ['开户银行', customer.bankDeposit],
              ['账户名称', customer.accountName],
              ['银行账号', customer.accountOpening],
              ['税号', customer.dutyParagraph],
            ]}
          />
        </Card>
      )}
    </>
  );
};

interface Frequency {
  intervalDays: number;
  remindDays: number;
}
const usual: Frequency = { intervalDays: 30, remindDays: 2 };

/** How often the customer is to be visited. */
const VisitFrequency = ({ customerId }: { customerId: string }) => {
  const { data, reload } = useLoad(() => CrmApi.visitFrequency({ id: customerId }), { deps: [customerId] });
  const change = async () => {
    const wanted = await show<Frequency>((props) => <VisitModal {...props} />);
    if (!wanted) return;
    await CrmApi.setVisitFrequency({ id: customerId, ...wanted });
    await reload();
  };
  return (
    <Card className="px-4 py-1">
      <FormRow label="拜访频率" onPress={() => void change().catch(() => {})}>
        {data ? `每${data.intervalDays}天，提前${data.remindDays}天提醒` : <span className="text-mute">去设置</span>}
      </FormRow>
    </Card>
  );
};

const VisitModal = ({ visible, answer }: OverlayProps<Frequency>) => {
  const [interval, setInterval] = useState('');
  const [remind, setRemind] = useState('');
  const save = () =>
    answer({ intervalDays: Number(interval) || usual.intervalDays, remindDays: Number(remind) || usual.remindDays });
  return (
    <Sheet
      visible={visible}
      title="拜访频率设置"
      onClose={() => answer()}
      footer={<NorBtn text="保存" onPress={save} className="min-h-12 flex-1" />}
    >
      <div className="flex flex-col gap-2 px-4 pb-2">
        <p className="type-15 text-soft">要求间隔30天拜访，提前2天提醒</p>
        <Days label="设置间隔" unit="天拜访" usual={usual.intervalDays} value={interval} onChange={setInterval} />
        <Days label="设置提前" unit="天提醒" usual={usual.remindDays} value={remind} onChange={setRemind} />
      </div>
    </Sheet>
  );
};

interface DaysProps {
  label: string;
  unit: string;
  usual: number;
  value: string;
  onChange: (value: string) => void;
}
const Days = ({ label, unit, usual, value, onChange }: DaysProps) => (
  <label className="type-15 flex min-h-12 flex-wrap items-center gap-3">
    <span className="flex-1 text-soft">{label}</span>
    <input
      inputMode="numeric"
      maxLength={3}
      placeholder={String(usual)}
      value={value}
      onChange={({ target }) => /^\d*$/.test(target.value) && onChange(target.value)}
      className="min-h-11 w-[5em] rounded-m bg-page px-3 text-right outline-none placeholder:text-mute focus:ring-2 focus:ring-select"
    />
    <span>{unit}</span>
  </label>
);
