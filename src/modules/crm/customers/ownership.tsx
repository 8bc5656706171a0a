/*
 * Shows who sells to a customer and handles three changes to that: adding salespeople, assigning
 * the customer to a colleague, and applying to give it back. Each asks the user first and posts
 * afterwards. Where asRead is passed in, it is awaited right before the post, so nothing is sent
 * when it fails. Adding and returning hand their question and their sending to askAndSend as two
 * functions; assigning calls the service directly, and its failures reach the caller.
 */
import { ApiException } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';
import { Card } from '@/components/Card';
import { ask, askText } from '@/components/overlay/dialogs';
import { PersonLine } from '@/components/PersonLine';
import { whileHere } from '@/components/whileHere';
import { fromHere } from '@/navigation/here';
import { companyNow } from '@/utils/companyTime';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { askAndSend } from '../parts/askAndSend';
import { type Colleague, colleagues, pickOne, pickSome, salesStaff } from '../parts/choices';
import { whoAmI } from '../parts/me';
import { Rows } from '../parts/sections';
import type { Customer, SalesMember } from '../records';
import { CustomerApi } from './api';

/** Who beside the owner sells to a customer. */
export const SalesMembers = ({ customerId }: { customerId: string }) => (
  <Rows load={() => CustomerApi.relationSales({ relationId: customerId })} empty="还没有销售成员">
    {({ realName, deptTitle }) => (
      <Card className="p-3">
        <PersonLine name={realName} note={deptTitle} />
      </Card>
    )}
  </Rows>
);

/** Not every service lists the members; others can join them all the same. */
function noneListed(error: unknown): SalesMember[] {
  // Only an ApiException that is marked unsent and is no refusal counts as an empty list. Anything
  // else is thrown again, or existing members would be missing from the list without a word.
  if (!(error instanceof ApiException && error.unsent && !error.isRefusal)) throw error;
  sayOnPage(error);
  return [];
}

/** Those who are members already stand there ticked, and go along again as they are by then. */
export async function addSalesMembers({ id, name }: Pick<Customer, 'id' | 'name'>) {
  // Renames operatorId and realName to the id and text that the picker works with; the department
  // goes along as it is.
  const members = async (): Promise<Colleague[]> =>
    (await CustomerApi.relationSales({ relationId: id }).catch(noneListed)).map(
      ({ operatorId, realName, ...rest }) => ({ ...rest, id: operatorId, text: realName }),
    );
  // Taken before the wait, so that no picker opens when the user has left while the members were
  // loading.
  const here = fromHere();
  const listed = await members();
  if (here.isLeft()) return;
  // Goes by the list read at the start, so the same people count as members during the asking and
  // the sending.
  const fixed = ({ id }: Colleague) => listed.some((member) => member.id === id);
  const added = await askAndSend<Colleague[]>(
    async (before = listed) => {
      const people = await pickSome({ ...salesStaff, fixed, title: '添加销售成员' }, before);
      // A choice without anybody new ends like giving up, with undefined. That includes an empty
      // one, since every is true for it.
      return people?.every(fixed) ? undefined : people;
    },
    async (people) => {
      // The post carries the members as well as the new people, so they are read again first. With
      // A and B listed, B gone by now and C picked, it sends A and C: the ticked B isn't brought
      // back.
      const all = [...(await whileHere(members)), ...people.filter((person) => !fixed(person))];
      // The Map keeps one entry for each id, so somebody picked who has become a member meanwhile
      // is sent once, with the picked data.
      await CustomerApi.returnHighSeas(
        [...new Map(all.map((person) => [person.id, person])).values()].map((person) => ({
          relationId: id,
          relationName: name,
          operatorId: person.id,
          realName: person.text,
          deptId: person.deptId,
          deptTitle: person.deptTitle,
          relationSaleType: 0,
        })),
      );
    },
  );
  if (!added) return;
  ToastUtils.success('添加成功');
}

/** Gives a customer to somebody of one's department; false when the user gives up. */
export async function assignCustomer({ id, name }: Pick<Customer, 'id' | 'name'>, asRead: () => Promise<void>) {
  const person = await pickOne<Colleague>({ ...colleagues, title: '选择归属人' });
  // Closing the picker or declining ends here, before asRead runs.
  if (!person || !(await ask(told`把${name}分配给${person.text}？`, { yes: '分配客户' }))) return false;
  await asRead();
  // When a colleague was quicker, the page shows that too.
  await CustomerApi.customerDistribution({
    customerIds: [id],
    chargeId: person.id,
    chargeName: person.text,
    dept: person.deptId,
    deptName: person.deptTitle,
  });
  // Reached only once the post has gone through; a failure is thrown and doesn't come back as
  // false.
  return true;
}

/** Applies to give a customer back; they stay one's own until the approver has agreed. */
export async function returnToPool({ id, name }: Pick<Customer, 'id' | 'name'>, asRead: () => Promise<void>) {
  const me = await whoAmI();
  // A function, so that the application carries the time of sending and not the time when the
  // dialog opened.
  const time = () => companyNow().slice(0, 16);
  // When asked again, the dialog starts with the reason handed back as `initial`. If `unsure` is
  // set, name and time give way to the warning that the application may have arrived already.
  const returned = await askAndSend<string>(
    (initial, unsure) =>
      askText(told`申请把${name}退回公海`, {
        fact: unsure ? '没有收到回音，可能已经提交成功' : [me?.realName, time()].filter(Boolean).join(' · '),
        placeholder: '退回原因',
        initial,
        required: '请填写退回原因',
        yes: '提交申请',
        no: '先不退回',
        danger: true,
      }),
    async (reason) => {
      await asRead();
      await CustomerApi.returnHighSeasAppServer_returnHighSeas({
        applyId: me?.id,
        applyName: me?.realName,
        applyTime: time(),
        reason,
        isCommit: true,
        returnHighSeasCustomerEdits: [{ customerId: id, customerName: name }],
      });
    },
  );
  if (!returned) return;
  ToastUtils.success('退回申请已提交，等待审批');
}
