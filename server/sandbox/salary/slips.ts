/*
 * Turns the pay that payOf gives for a month into slips, and lets their owner list, open, confirm
 * or dispute them. The figures are reckoned anew on each request; only the answers are kept, in
 * the company's state under the slip's id, and slipOf lays them over the figures. The routes get
 * their slips from slipOf, so its check of owner and age guards reading and answering alike.
 */
import dayjs from 'dayjs';
import type { PayItem, PaySlip } from '../../../src/modules/salary/slips/slip';
import { totalOf } from '../../../src/utils/money';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { refuse } from '../base/sandbox';
import { salary } from '../base/serviceAccounts';
import { payOf } from '../taskDispatch/paySheets';

/** What employees have answered to their slips, by the slip's id. */
type Answered = Pick<PaySlip, 'confirmed' | 'signatureUrl' | 'objection'>;
const answers = (company: Company) => company.state('paySlipAnswers', () => new Map<string, Answered>());

const MONTHS = 26;

/** The pay for a month's work: the works reckon it, and this service pays it out. */
function slipOf(company: Company, person: Person, id: string): PaySlip {
  const [month = '', owner] = id.split('_');
  // Whole months back from the current one: in March, an id for February gives 1. The current
  // month gives 0 and is refused, since its slip isn't out yet.
  const age = dayjs().startOf('month').diff(dayjs(month), 'month');
  if (owner !== person.number || !(age >= 1 && age <= MONTHS)) return refuse('工资条不存在');
  const parts = payOf(company, person, month);
  const earnings: PayItem[] = parts
    .filter(({ amount }) => amount >= 0)
    .map(({ name, amount, items }) => ({
      name,
      amount,
      note: items.map(({ name, note, amount }) => [name, note, `${amount} 元`].filter(Boolean).join('，')).join('\n'),
    }));
  // A part with a negative total is listed item by item with the sign turned: items of -30 and -20
  // become deductions of 30 and 20.
  const deductions: PayItem[] = parts
    .filter(({ amount }) => amount < 0)
    .flatMap(({ items }) => items.map(({ name, amount }) => ({ name, amount: -amount })));
  // The stored answer is spread after the default for `confirmed` and wins over it, so an
  // objection keeps a slip open even when its age passes 2.
  return {
    id,
    year: dayjs(month).year(),
    month: dayjs(month).month() + 1,
    // The last two months still wait for their owner.
    confirmed: age > 2,
    ...answers(company).get(id),
    salaryAfterTax: totalOf(parts.map(({ amount }) => amount)),
    earnings,
    deductions,
  };
}

salary.get('/api/pelora/salary/my-salary-details', 'pageNum pageSize', ({ company, me, args }) => {
  // Starts at age 1, last month, so that slipOf accepts each month listed here.
  const months = Array.from({ length: MONTHS }, (_, age) =>
    dayjs()
      .subtract(age + 1, 'month')
      .format('YYYY-MM'),
  );
  const { rows, total } = pageOf(months, args);
  const records = rows.map((month) => {
    const { earnings, deductions, ...slip } = slipOf(company, me, `${month}_${me.number}`);
    return slip;
  });
  return { records, total };
});

const PATH = '/api/pelora/salary/my-salary-details/:id';
salary.get(PATH, '', ({ company, me, args }) => slipOf(company, me, args.id));

salary.post(
  `${PATH}/confirm`,
  'salaryMonthDetailId fileId fileName fileUrl fileType',
  ({ company, me, args: { id, fileName, fileUrl } }) => {
    const slip = slipOf(company, me, id);
    if (slip.confirmed) refuse('工资条已经确认过');
    if (!company.file(`objects/signature/${fileName}`)) refuse('没有找到签名文件');
    // Setting replaces the whole answer, so an earlier objection has to be carried over.
    answers(company).set(id, { confirmed: true, signatureUrl: fileUrl, objection: slip.objection });
  },
);

salary.post(`${PATH}/objection`, 'description photoUrls', ({ company, me, args: { id, description, photoUrls } }) => {
  if (slipOf(company, me, id).confirmed) refuse('工资条已经确认，不能再提出异议');
  const time = dayjs().format('YYYY-MM-DD HH:mm:ss');
  answers(company).set(id, { confirmed: false, objection: { description, photoUrls, time } });
});
