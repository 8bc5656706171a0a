import dayjs from 'dayjs';
import type { PayItem, PaySlip } from '../../../src/modules/salary/slips/slip';
import { totalOf } from '../../../src/utils/money';
import { pageOf } from '../collection';
import type { Company, Person } from '../company';
import { refuse } from '../sandbox';
import { salary } from '../serviceAccounts';

/** What employees have answered to their slips, by the slip's id. */
type Answered = Pick<PaySlip, 'confirmed' | 'signatureUrl' | 'objection'>;
const answers = (company: Company) => company.state('paySlipAnswers', () => new Map<string, Answered>());

const MONTHS = 26;

/** The pay for a month's work: what the pieces bring differs from month to month, the insurances don't. */
function slipOf(company: Company, { number }: Person, id: string): PaySlip {
  const [month = '', owner] = id.split('_');
  const age = dayjs().startOf('month').diff(dayjs(month), 'month');
  if (owner !== number || !(age >= 1 && age <= MONTHS)) return refuse('工资条不存在');
  const pieces = 3600 + ((Number(number) * 7 + dayjs(month).month() * 331) % 900);
  const hours = 8 + (dayjs(month).month() % 4) * 4;
  const earnings: PayItem[] = [
    { name: '基本工资', amount: 3200 },
    { name: '计件工资', amount: pieces * 1.25, note: `${pieces} 件，每件 1.25 元。件数以班组长审核的报工为准。` },
    { name: '加班工资', amount: hours * 36, note: `${hours} 小时，每小时 36 元。` },
    { name: '全勤奖', amount: 300 },
    { name: '夜班补贴', amount: 240 },
  ];
  const deductions: PayItem[] = [
    { name: '养老保险', amount: 412.8 },
    { name: '医疗保险', amount: 103.2 },
    { name: '住房公积金', amount: 516 },
    { name: '个人所得税', amount: 38.1, note: '按全年累计收入预扣，多缴的在年度汇算时退还。' },
  ];
  return {
    id,
    year: dayjs(month).year(),
    month: dayjs(month).month() + 1,
    // The last two months still wait for their owner.
    confirmed: age > 2,
    ...answers(company).get(id),
    salaryAfterTax: totalOf([...earnings.map(({ amount }) => amount), ...deductions.map(({ amount }) => -amount)]),
    earnings,
    deductions,
  };
}

salary.get('/api/pelora/salary/my-salary-details', 'pageNum pageSize', ({ company, me, args }) => {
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
    answers(company).set(id, { confirmed: true, signatureUrl: fileUrl, objection: slip.objection });
  },
);

salary.post(`${PATH}/objection`, 'description photoUrls', ({ company, me, args: { id, description, photoUrls } }) => {
  if (slipOf(company, me, id).confirmed) refuse('工资条已经确认，不能再提出异议');
  const time = dayjs().format('YYYY-MM-DD HH:mm:ss');
  answers(company).set(id, { confirmed: false, objection: { description, photoUrls, time } });
});
