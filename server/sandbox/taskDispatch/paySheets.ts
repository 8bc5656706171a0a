import dayjs from 'dayjs';
import type { PaySheet } from '../../../src/modules/taskDispatch/paySheet/sheet';
import type { Company, Person } from '../base/company';
import { backEnd, main, refuse } from '../base/sandbox';
import { earned } from './audits';
import { earnedByCode } from './codeJobs';
import { sum } from './records';

/** A part of somebody's pay, and what it is made of. */
interface Part {
  name: string;
  amount: number;
  items: { name: string; note?: string; amount: number }[];
}

/**
 * Two pay sheets for each month that is over: its wage, and what comes on top. A sheet's id names the month in which
 * the work was done, and its person.
 */
const confirmed = (company: Company) => company.state('confirmedPaySheets', () => new Set<string>());

const kinds = [
  ['wage', '工资'],
  ['bonus', '补贴'],
] as const;

const sections = (company: Company, person: Person, month: string, kind: string): Part[] => {
  const fixed = (name: string, items: [string, number][]) => ({
    name,
    amount: sum(items.map(([, amount]) => amount)),
    items: items.map(([item, amount]) => ({ name: item, amount })),
  });
  if (kind === 'bonus')
    return [
      fixed('固定补贴', [
        ['餐补', 330],
        ['交通补贴', 200],
      ]),
      fixed('特殊补贴', [['夜班补贴', 120]]),
    ];
  const work = [...earned(company, person, month), earnedByCode(company, person, month)];
  const reported = work.filter(({ items }) => items.length);
  const post = 3000 + ((Number(person.number) * 7 + dayjs(month).month() * 331) % 900);
  return [
    fixed('基本工资', [
      ['底薪', 2490],
      ['岗位工资', post],
    ]),
    ...reported,
    fixed('扣款', [
      ['社会保险', -412.6],
      ['住房公积金', -240],
    ]),
  ];
};

/** Everything that a month's work has brought, both sheets together. The salary service pays out the same. */
export const payOf = (company: Company, person: Person, month: string) =>
  kinds.flatMap(([kind]) => sections(company, person, month, kind));

function sheetOf(company: Company, me: Person, id: string): PaySheet {
  const [month = '', number, kind = ''] = id.split('_');
  const name = kinds.find(([key]) => key === kind)?.[1];
  if (number !== me.number || !name) return refuse('工资条不存在');
  const parts = sections(company, me, month, kind);
  return {
    id,
    name: `${dayjs(month).format('M月')}${name}`,
    amount: sum(parts.map(({ amount }) => amount)),
    isSure: confirmed(company).has(id),
    sections: parts,
  };
}

/** The company keeps a year of them. Both dispatching back ends hand out the same. */
for (const { get, post } of [main, backEnd('dispatch')]) {
  get('/api/BookJob/GetGztList', 'Date', ({ company, me, args }) => {
    const month = dayjs(args.Date).format('YYYY-MM');
    const age = dayjs().startOf('month').diff(dayjs(month), 'month');
    if (age < 1 || age > 12) return [];
    return kinds.map(([kind]) => {
      const { id, name } = sheetOf(company, me, `${month}_${me.number}_${kind}`);
      return { id, name };
    });
  });
  get('/api/BookJob/GetPersonMonthGzt', '', ({ company, me, args }) =>
    args.WcId ? sheetOf(company, me, args.WcId) : null,
  );
  post('/api/BookJob/SureWages', 'ID', ({ company, me, args }) => {
    const { id, isSure } = sheetOf(company, me, args.ID);
    if (isSure) refuse('工资条已经确认过');
    confirmed(company).add(id);
  });
}
