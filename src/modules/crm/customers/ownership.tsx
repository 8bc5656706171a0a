import dayjs from 'dayjs';
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { askText } from '@/components/overlay/dialogs';
import { emit } from '@/events/bus';
import { ToastUtils } from '@/utils/toast';
import { CrmApi } from '../api';
import { CrmRefreshEvents } from '../events';
import { pickSome, staff } from '../parts/choices';
import { whoAmI } from '../parts/me';
import { Rows } from '../parts/sections';
import type { Customer } from '../records';

/** Who beside the owner sells to a customer. */
export const SalesMembers = ({ customerId }: { customerId: string }) => (
  <Rows
    load={() => CrmApi.relationSales({ relationId: customerId })}
    events={[CrmRefreshEvents.CONTACT_REFRESH]}
    empty="还没有销售成员"
  >
    {({ realName, deptTitle }) => (
      <Card className="flex items-center gap-3 p-3">
        <Face name={realName} />
        <span className="min-w-0">
          <span className="type-15 block font-semibold">{realName}</span>
          <span className="type-13 block text-soft">{deptTitle}</span>
        </span>
      </Card>
    )}
  </Rows>
);

/** Those who are members already stand there ticked, and go along again. */
export async function addSalesMembers({ id, name }: Pick<Customer, 'id' | 'name'>) {
  const members = await CrmApi.relationSales({ relationId: id });
  const chosen = members.map(({ operatorId, realName, ...rest }) => ({ id: operatorId, text: realName, ...rest }));
  const people = await pickSome({ ...staff, title: '添加销售成员' }, chosen);
  if (!people?.length) return;
  await CrmApi.returnHighSeas(
    people.map((person) => ({
      relationId: id,
      relationName: name,
      operatorId: person.id,
      realName: person.text,
      deptId: person.deptId,
      deptTitle: person.deptTitle,
      relationSaleType: 0,
    })),
  );
  ToastUtils.success('添加成功');
  emit(CrmRefreshEvents.CONTACT_REFRESH);
}

/** What was written for a customer when the sending failed. */
const reasons = new Map<string, string>();

/** Applies to give a customer back; they stay one's own until the approver has agreed. */
export async function returnToPool({ id, name }: Pick<Customer, 'id' | 'name'>) {
  const me = await whoAmI();
  const reason = await askText(`申请把${name}退回公海`, {
    fact: [me?.realName, dayjs().format('YYYY-MM-DD HH:mm')].filter(Boolean).join(' · '),
    placeholder: '退回原因',
    initial: reasons.get(id),
    required: '请填写退回原因',
    yes: '提交申请',
    no: '先不退回',
    danger: true,
    onChange: (text) => void reasons.set(id, text),
  });
  if (reason === undefined) return;
  await CrmApi.returnHighSeasAppServer_returnHighSeas({
    applyId: me?.id,
    applyName: me?.realName,
    applyTime: dayjs().format('YYYY-MM-DD HH:mm'),
    reason,
    isCommit: true,
    returnHighSeasCustomerEdits: [{ customerId: id, customerName: name }],
  });
  reasons.delete(id);
  ToastUtils.success('退回成功');
  emit(CrmRefreshEvents.CUSTOMER_REFRESH);
}
