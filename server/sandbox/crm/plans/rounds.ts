import dayjs from 'dayjs';

/** A visit as a matter of routine. */
export interface Visit {
  id: string;
  account: string;
  /** From today. */
  days: number;
  hours: [from: string, to: string];
  content: string;
  customerId: string;
}

/** Whom each seller goes to see: customers of their own. */
const rounds: Record<string, string[]> = {
  30211: ['c1', 'c2', 'c3', 'c4', 'c5'],
  30212: ['c9', 'c15', 'c19', 'c25'],
  30213: ['c11', 'c21', 'c31', 'c41'],
};
const words = ['产品介绍与报价', '季度回访', '样件确认', '合同条款沟通', '设备巡检', '新项目需求沟通'];

/** What the sellers do on a working day: one visit each, now and then a second one. */
export const visitsOn = (days: number, first: number, prefix: string): Visit[] =>
  [0, 6].includes(dayjs().add(days, 'day').day())
    ? []
    : Object.entries(rounds).flatMap(([account, customers], place) => {
        const number = first + place;
        const visit = (hours: Visit['hours'], step: number): Visit => ({
          id: `${prefix}${number}${step ? 'b' : ''}`,
          ...{ account, days, hours },
          content: words[(number + step) % words.length]!,
          customerId: customers[(number + step * 4) % customers.length]!,
        });
        return number % 3
          ? [visit(['10:00', '11:30'], 0)]
          : [visit(['09:30', '11:00'], 0), visit(['14:00', '15:00'], 1)];
      });

/** Those of the last six weeks, the latest day first. */
export const pastVisits = () =>
  Array.from({ length: 42 }, (_, index) => index + 1).flatMap((ago) => visitsOn(-ago, ago * 3, 'v'));

/** Nearly every visit takes place. */
export const tookPlace = (_: Visit, index: number) => index % 11 !== 7;

/** When somebody was last with each customer, such as "2027-03-08 11:30". */
export const lastVisits = () =>
  new Map(
    pastVisits()
      .filter(tookPlace)
      .reverse()
      .map(({ customerId, days, hours }) => [
        customerId,
        `${dayjs().add(days, 'day').format('YYYY-MM-DD')} ${hours[1]}`,
      ]),
  );
