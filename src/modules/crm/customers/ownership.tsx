import dayjs from 'dayjs';
import { ApiException } from '@/api/ApiException';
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
  const chosen = members.map(({ operatorId, realName, ...rest }) => ({ ...rest, id: operatorId, text: realName }));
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

/** Applies to give a customer back; they stay one's own until the approver has agreed. */
export async function returnToPool({ id, name }: Pick<Customer, 'id' | 'name'>) {
  const me = await whoAmI();
  const time = () => dayjs().format('YYYY-MM-DD HH:mm');
  const askReason = (initial?: string) =>
    askText(`申请把${name}退回公海`, {
      fact: [me?.realName, time()].filter(Boolean).join(' · '),
      placeholder: '退回原因',
      initial,
      required: '请填写退回原因',
      yes: '提交申请',
      no: '先不退回',
      danger: true,
    });
  // What was refused has been told; the question stands there again with the words that were written.
  for (let reason = await askReason(); reason !== undefined; reason = await askReason(reason))
    try {
      await CrmApi.returnHighSeasAppServer_returnHighSeas({
        applyId: me?.id,
        applyName: me?.realName,
        applyTime: time(),
        reason,
        isCommit: true,
        returnHighSeasCustomerEdits: [{ customerId: id, customerName: name }],
      });
      ToastUtils.success('退回成功');
      return emit(CrmRefreshEvents.CUSTOMER_REFRESH);
    } catch (error) {
      if (!(error instanceof ApiException)) throw error;
    }
}
