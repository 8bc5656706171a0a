/*
 * Issues meal tickets in batches and reports how many are still unused. CreateCoupon checks
 * department, count and meal before it stores a batch with a new code for each ticket, and the
 * listing routes read the same collection. Two questions guard these routes: issues decides who
 * may enter at all, and own which departments they may act for or look into.
 */
import type { MealTicket } from '../../../src/modules/food/api';
import type { TicketBatch } from '../../../src/modules/food/tickets/api';
import { collection } from '../base/collection';
import { type Company, departments, type Person } from '../base/company';
import { tree } from '../base/directory';
import { may } from '../base/permissions';
import { allow, main, refuse } from '../base/sandbox';
import { newCode } from '../visitor/newCode';
import { dayFromNow, mealSettings, menus, today } from './canteen';

/** Meal tickets, which a department pays for and anybody may eat by. */

interface Batch {
  id: string;
  /** 0 for one meal of one day, 1 for any meal within some days. */
  couponType: 0 | 1;
  creator: string;
  departmentId: string;
  assignDay: string;
  /**
   * The last day on which the tickets are good; the same as assignDay when the batch is for one
   * meal.
   */
  assignEndDay: string;
  mealId?: string;
  memo: string;
  backMemo: string;
  tickets: { code: string; used?: boolean }[];
}

const MOST = 200;
/**
 * The used ones come last: of 10 tickets with 3 used, places 7, 8 and 9 are marked.
 */
const newTickets = (count: number, used = 0) =>
  Array.from({ length: count }, (_, place) => ({ code: newCode(), used: place >= count - used }));

const batches = collection<Batch>('ticketBatch', (company) => {
  const made = (id: string, day: string, setting: string, count: number, used: number, memo: string): Batch => ({
    id,
    couponType: 0,
    creator: company.guidOf('20107'),
    departmentId: 'D11',
    assignDay: day,
    assignEndDay: day,
    mealId: `${day}-${setting}`,
    memo,
    backMemo: '',
    tickets: newTickets(count, used),
  });
  return [
    made('1', today(), '2', 10, 3, '欢迎品尝红烧肉'),
    {
      ...made('2', today(), '2', 4, 0, '审厂老师用餐'),
      couponType: 1,
      creator: company.guidOf('10001'),
      departmentId: 'D4',
      assignEndDay: dayFromNow(4),
      mealId: undefined,
      backMemo: '由质量部接待',
    },
    made('3', dayFromNow(-1), '2', 6, 6, '安装队午餐'),
  ];
});

const mealName = (company: Company, mealId?: string) => {
  // A batch without a meal, or one whose menu is not found, gets an empty name.
  const menu = mealId ? menus(company).find(mealId) : undefined;
  return menu ? mealSettings(company).get(menu.settingId).name : '';
};

/** Guests may be fed by any department; others issue tickets for those that they lead. */
const feedsGuests = (me: Person) => may(me, 'FSCreateVelkorMealTicketInfo');
const issues = (me: Person) => allow(feedsGuests(me) || may(me, 'FSCreateAuthDeptMealTicketInfo'));
const own = (company: Company, me: Person) =>
  feedsGuests(me) ? departments.map(({ id }) => id) : company.departmentsBelow(me.departmentId);

const at = (action: string) => `/api/Cafeteria/${action}`;

main.get(at('GetCouponAuthDepTree'), '', ({ me }) => {
  issues(me);
  if (feedsGuests(me)) return tree();
  // Others get a tree with a single root, their own department, and what lies below it as
  // children.
  return departments.filter(({ id }) => id === me.departmentId).map((own) => ({ ...own, children: tree(own.id) }));
});

// Only the first ten characters are compared, so a date with a time behind it works as well.
main.get(at('GetTodayMeal'), 'dateTime', ({ company, args }) =>
  menus(company)
    .all.filter(({ day }) => day === String(args.dateTime).slice(0, 10))
    .map(({ id }) => ({ mealId: id, mealName: mealName(company, id) })),
);

main.post(at('CreateCoupon'), 'departmentId assignDay count mealList memo', ({ company, me, args }) => {
  issues(me);
  const { departmentId, assignDay, mealList, memo } = args;
  const count = Number(args.count);
  // The department comes from the request, so it is held against those the caller may issue for.
  allow(own(company, me).includes(departmentId), '您不能为这个部门发放餐券');
  // Text that is no number becomes NaN, which is no integer, so it stops here too. The limit below
  // still lets exactly 200 through.
  if (!Number.isInteger(count) || count < 1) refuse('餐券数量不对');
  if (count > MOST) refuse(`一次最多发放 ${MOST} 张`);
  if (assignDay < today()) refuse('用餐日期已过');
  const menu = menus(company).find(mealList[0]?.mealId);
  // This also catches a menu that was not found, since its day is then undefined. Only the first
  // entry of mealList is read.
  if (menu?.day !== assignDay) refuse('这一天没有这个餐次，请重新选择');
  const { id } = batches(company).add({
    couponType: 0,
    creator: me.userGuid,
    departmentId,
    assignDay,
    assignEndDay: assignDay,
    mealId: menu?.id,
    memo,
    backMemo: '',
    tickets: newTickets(count),
  });
  return { couponMainId: id };
});

const left = ({ tickets }: Batch) => tickets.filter(({ used }) => !used).length;

main.get(at('GetAllCouponMain'), 'assignDay', ({ company, me, args }) => {
  issues(me);
  const shown = own(company, me);
  // A batch is listed under its first day alone, so one that runs for several days does not show
  // on the later ones. Without a departmentId, the batches of all departments in `shown` are
  // listed.
  return {
    rows: batches(company)
      .all.filter(
        ({ assignDay, departmentId }) =>
          assignDay === args.assignDay &&
          shown.includes(departmentId) &&
          (!args.departmentId || departmentId === args.departmentId),
      )
      .map(
        (batch): TicketBatch => ({
          id: batch.id,
          couponType: batch.couponType,
          createUserName: company.person(batch.creator)?.realName ?? '',
          depTitle: departments.find(({ id }) => id === batch.departmentId)?.text ?? '',
          mealStr: mealName(company, batch.mealId),
          count: batch.tickets.length,
          unclaimedCount: left(batch),
          memo: batch.memo,
          backMemo: batch.backMemo,
        }),
      ),
  };
});

main.get(at('GetAllCoupons'), 'couponMainId couponStatus', ({ company, me, args }) => {
  issues(me);
  const batch = batches(company).get(args.couponMainId);
  // The batch is looked up by id alone, so its department has to be checked before its codes are
  // given out.
  allow(own(company, me).includes(batch.departmentId));
  const { couponType, assignDay, assignEndDay, memo } = batch;
  // The last day still counts: a batch that ends on the 9th is over from the 10th. A used ticket
  // keeps status 3 even then, because `used` is asked first.
  const isOver = assignEndDay < today();
  return batch.tickets.map(
    ({ code, used }): MealTicket => ({
      couponCode: code,
      ...{ memo, couponType, assignDay, assignEndDay },
      mealStr: mealName(company, batch.mealId),
      dataStatus: used ? 3 : isOver ? 0 : 1,
      dataStatusCh: used ? '已使用' : isOver ? '已过期' : '未使用',
    }),
  );
});

main.get(at('GetCouponById'), 'MeadId', ({ company, me, args }) => {
  allow(may(me, 'FSMealTicketProgress'));
  // Batches good for any meal carry no mealId and are left out. A batch of 10 tickets with 3 used
  // adds 10 to count and 7 to unclaimedCount.
  const issued = batches(company).all.filter(({ mealId }) => mealId === args.MeadId);
  return {
    count: issued.reduce((sum, { tickets }) => sum + tickets.length, 0),
    unclaimedCount: issued.reduce((sum, batch) => sum + left(batch), 0),
  };
});
