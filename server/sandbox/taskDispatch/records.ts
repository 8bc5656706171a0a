/*
 * Holds the sample orders and reports, and the rules that the request handlers share. Orders and
 * reports are two collections tied by jobId, and a report's state decides whether it still counts.
 * A form becomes an order through jobFrom and peopleFrom; quantity then limits each report to what
 * leftOf finds open. Money is reckoned in whole cents by amountOf and divided by shareOf. Checks
 * end in a refusal, so code after them can rely on valid values.
 */
import dayjs from 'dayjs';
import type { ProductTask, TaskSort, Typed, Work } from '../../../src/modules/taskDispatch/records';
import { APPROVED, HOURS, PIECES, SPECIAL, VOID, WAITING } from '../../../src/modules/taskDispatch/records';
import { tell } from '../attendance/applicationNews';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { samplePicture } from '../base/pictures';
import { refuse } from '../base/sandbox';

/** Production dispatching: orders, what was reported on them, and who may see and decide what. */

interface Product extends ProductTask {
  sortId: string;
}

/**
 * An order: what is to be done, at what price, by whom, and who decides about it.
 */
export interface Job {
  id: string;
  /**
   * With 0 the order needs a product from the catalogue at its exact price; 2 is a special task
   * without price or quantity.
   */
  jobType: number;
  proId: string | null;
  proName: string | null;
  /**
   * Whether pieces or hours are counted, or neither. It is separate from jobType: sample order 6
   * has jobType 1 and counts hours.
   */
  proType: number;
  /**
   * Yuan for one piece or one hour; 0 for a special task.
   */
  proPrice: number;
  jobName: string;
  memo: string;
  /** Pieces or hours; nothing for a special task. */
  max: number;
  isAve: boolean;
  /**
   * Null unless isAve is set; jobFrom then demands a whole number above 0.
   */
  aveNumber: number | null;
  /**
   * isLeader marks who may report: exactly one person in team average, otherwise everybody.
   */
  people: { id: string; isLeader: boolean }[];
  dispatcherId: string;
  /** The approver chosen for it, in place of the dispatcher. Those who lead the worker decide too. */
  auditorId: string | null;
  /**
   * Samples end at the minute, orders from jobFrom at the second. Readers that need the day cut
   * off the first ten characters.
   */
  jobTime: string;
  isOver: boolean;
}

/**
 * What one person has reported on one order. Several may exist for the same pair, for instance
 * after one was voided.
 */
export interface Report {
  id: string;
  jobId: string;
  personId: string;
  /** Who has written it for them. */
  agentId?: string;
  number: number;
  badNumber: number;
  /**
   * The whole deduction in yuan, not a price for each bad piece. Sample report 2 has 42 pieces at
   * 0.9 less 5, which makes 32.80.
   */
  badPrice: number;
  workTimeType: number;
  /** "2027-03-09 16:30", as are the next two. */
  workDate: string;
  begin?: string;
  end?: string;
  memo: string;
  images: { filePath: string }[];
  /**
   * WAITING and APPROVED both use up the order's quantity; VOID gives it back.
   */
  state: number;
  checkerId?: string;
  checkLevel?: number;
  checkMemo?: string;
}

/**
 * Counts back from today, so the samples stay recent whenever they are built.
 */
const ago = (days: number, time: string) => `${dayjs().subtract(days, 'day').format('YYYY-MM-DD')} ${time}`;

export const sorts: TaskSort[] = [
  {
    id: 'S1',
    name: '装配',
    taskSortSon: [
      { id: 'S11', name: '减速箱' },
      { id: 'S12', name: '法兰盘' },
    ],
  },
  { id: 'S2', name: '机加工', taskSortSon: [{ id: 'S21', name: '去毛刺' }] },
  { id: 'S3', name: '包装' },
];
/** The category with those below it. */
export const sortsBelow = (id: string) => {
  // Goes down one level only. S1 gives S1, S11 and S12; an unknown id gives just itself.
  const sort = sorts.find((each) => each.id === id);
  return [id, ...(sort?.taskSortSon ?? []).map((son) => son.id)];
};

export const products = collection<Product>('dispatchProduct', () => {
  const steps = ['来料检查', '清洗', '压装', '紧固', '试装', '试漏', '贴标'];
  const flanges = steps.map(
    (step, index): Product => ({
      id: `P${10 + index}`,
      sortId: 'S12',
      proName: `F-210 法兰盘${step}`,
      proType: PIECES,
      proPrice: 0.6 + index * 0.15,
    }),
  );
  // The rounding at the end matters: 0.6 + 2 × 0.15 comes out as 0.8999999999999999, and jobFrom
  // compares a typed 0.9 by strict equality.
  return [
    { id: 'P1', sortId: 'S11', proName: 'GB-210 减速箱总装', proType: HOURS, proPrice: 32 },
    { id: 'P2', sortId: 'S11', proName: 'GB-210 减速箱试车', proType: HOURS, proPrice: 36 },
    { id: 'P3', sortId: 'S11', proName: 'P-80 齿轮组装配', proType: PIECES, proPrice: 4.5 },
    ...flanges,
    { id: 'P20', sortId: 'S21', proName: '轴承座去毛刺', proType: PIECES, proPrice: 1.2 },
    { id: 'P21', sortId: 'S21', proName: '端盖去毛刺', proType: PIECES, proPrice: 0.8 },
    { id: 'P30', sortId: 'S3', proName: '木箱包装', proType: PIECES, proPrice: 6 },
    { id: 'P31', sortId: 'S3', proName: '装车', proType: HOURS, proPrice: 28 },
  ].map((product) => ({ ...product, proPrice: Math.round(product.proPrice * 100) / 100 }));
});

export const jobs = collection<Job>('dispatchJob', (company) => {
  const [lin, zhou, ma, he] = ['20418', '20107', '20419', '50417'].map(company.guidOf) as [
    string,
    string,
    string,
    string,
  ];
  // Orders and reports below pick people by their place in this list, so its order matters, and it
  // needs at least five people.
  const team = company.people
    .filter(({ departmentId, role }) => departmentId === 'D11' && role === 'employee')
    .map(({ userGuid }) => userGuid);
  // Fills in the usual values; whatever is passed in wins because it is spread last. In team
  // average only the first worker reports.
  const job = (id: string, jobName: string, more: Partial<Job> & { workers: string[] }): Job => {
    const { workers, ...rest } = more;
    return {
      id,
      jobName,
      jobType: 0,
      proId: null,
      proName: null,
      proType: PIECES,
      proPrice: 1.2,
      memo: '',
      max: 200,
      isAve: false,
      aveNumber: null,
      people: workers.map((worker, place) => ({ id: worker, isLeader: !rest.isAve || !place })),
      dispatcherId: zhou,
      auditorId: null,
      jobTime: ago(2, '08:10'),
      isOver: false,
      ...rest,
    };
  };
  return [
    job('1', '减速箱总装 GB-210', {
      memo: '三号线，先装 12 台',
      proId: 'P1',
      proName: 'GB-210 减速箱总装',
      proType: HOURS,
      proPrice: 32,
      max: 8,
      workers: [lin],
    }),
    job('2', '轴承座去毛刺', { jobType: 1, max: 200, workers: [lin, ma] }),
    job('3', '客户样机返修', {
      jobType: 2,
      proType: SPECIAL,
      proPrice: 0,
      max: 0,
      memo: '昆山华阳退回的样机异响，拆开检查轴承，写明原因并拍照。',
      workers: [lin, ma],
      jobTime: ago(1, '13:30'),
    }),
    job('4', 'F-210 法兰盘装配', {
      memo: '周五前交 500 件',
      proId: 'P12',
      proName: 'F-210 法兰盘压装',
      proPrice: 0.9,
      max: 500,
      workers: team,
      jobTime: ago(3, '07:55'),
    }),
    job('5', 'P-80 齿轮组试装', {
      proId: 'P3',
      proName: 'P-80 齿轮组装配',
      proPrice: 4.5,
      max: 60,
      isAve: true,
      aveNumber: 3,
      workers: team.slice(1, 4),
      jobTime: ago(1, '08:05'),
    }),
    job('7', '端盖去毛刺', {
      proId: 'P21',
      proPrice: 0.8,
      max: 2000,
      workers: [lin],
      jobTime: ago(40, '08:00'),
      isOver: true,
    }),
    job('6', '来料抽检', { proType: HOURS, proPrice: 30, jobType: 1, max: 16, workers: [he], dispatcherId: zhou }),
  ];
});

/**
 * Building these reads the orders, so the sample orders must not ask for reports in turn.
 */
export const reports = collection<Report>('dispatchReport', (company) => {
  const [lin, zhou, ma] = ['20418', '20107', '20419'].map(company.guidOf) as [string, string, string];
  const team = jobs(company)
    .get('4')
    .people.map(({ id }) => id);
  const report = (id: string, jobId: string, personId: string, number: number, more: Partial<Report> = {}): Report => ({
    id,
    jobId,
    personId,
    number,
    badNumber: 0,
    badPrice: 0,
    workTimeType: 0,
    workDate: ago(1, '17:20'),
    begin: ago(1, '13:00'),
    end: ago(1, '17:00'),
    memo: '',
    images: [],
    state: WAITING,
    ...more,
  });
  const approved = { state: APPROVED, checkerId: zhou };
  const earlier = { ...approved, workDate: ago(2, '17:10'), begin: ago(2, '08:00'), end: ago(2, '17:00') };
  // Work from last month is needed because pay sheets exist only for months that are over.
  const lastMonth = dayjs().subtract(1, 'month').startOf('month');
  // Counts from 0, so day 2 is the 3rd. The highest used is 20, the 21st, which every month has.
  const shift = (day: number) => {
    const date = lastMonth.add(day, 'day').format('YYYY-MM-DD');
    return { workDate: `${date} 17:05`, begin: `${date} 08:00`, end: `${date} 17:00`, ...approved };
  };
  // The seven shifts at the end get ids 10 to 16 and rise from 180 to 246 pieces. Together they
  // make 1,491, within the 2,000 of order 7.
  return [
    report('1', '4', team[2]!, 36, { memo: '三件有划痕，已单独放。', images: [{ filePath: samplePicture('划痕') }] }),
    report('2', '4', ma, 42, { badNumber: 1, badPrice: 5 }),
    report('3', '2', ma, 20, { workDate: ago(1, '11:40'), begin: ago(1, '08:00'), end: ago(1, '11:30') }),
    report('4', '4', team[3]!, 38, { workTimeType: 1 }),
    report('5', '5', team[1]!, 18, { memo: '第 4 套啮合偏紧，已换垫片重装。' }),
    report('6', '3', ma, 0, {
      memo: '轴承内圈点蚀，已更换，试车 30 分钟正常。',
      images: [{ filePath: samplePicture('轴承') }],
    }),
    report('7', '2', lin, 30, earlier),
    report('8', '1', lin, 6, { ...earlier, memo: '装好 9 台。' }),
    report('9', '4', team[4]!, 40, earlier),
    ...[2, 3, 6, 9, 13, 17, 20].map((day, index) => report(`${10 + index}`, '7', lin, 180 + index * 11, shift(day))),
  ];
});

/**
 * Whole cents keep floating-point remains out of the money. Hours can still give fractions, so
 * amountOf rounds once more: 1.333 hours at 32 yuan are 4265.6 cents, paid as 42.66.
 */
const cents = (yuan: number) => Math.round(yuan * 100);
/** What a report is worth, in yuan: the work less the deduction. */
export const amountOf = (job: Pick<Job, 'proPrice'>, { number, badPrice }: Pick<Report, 'number' | 'badPrice'>) =>
  (Math.round(number * cents(job.proPrice)) - cents(badPrice)) / 100;

/** What one of several people gets of an amount: together they get all of it, to the cent. */
export const shareOf = (amount: number, place: number, count: number) => {
  // Rounds running totals instead of single shares, so the differences always add up to the whole.
  // 10 yuan among three gives totals of 333, 667 and 1000 cents, hence 3.33, 3.34 and 3.33.
  const upTo = (end: number) => Math.round((cents(amount) * end) / count);
  return (upTo(place + 1) - upTo(place)) / 100;
};

/**
 * Waiting and approved reports alike; whoever needs only approved ones has to filter further.
 */
export const reportsOn = (company: Company, jobId: string) =>
  reports(company).all.filter((report) => report.jobId === jobId && report.state !== VOID);

/** Sums that stay exact, also of shares such as 4.125. */
export const sum = (numbers: number[]) =>
  numbers.reduce((all, each) => all + Math.round(each * 1_000_000), 0) / 1_000_000;

/**
 * Waiting reports already take their part, so the same pieces can't be reported twice. Sample
 * order 4 has 500 less 36, 42, 38 and 40, which leaves 344.
 */
export const leftOf = (company: Company, job: Job) =>
  sum([job.max, ...reportsOn(company, job.id).map(({ number }) => -number)]);

/**
 * Gives an empty string, never undefined, for a missing id or an unknown person.
 */
export const nameOf = (company: Company, id?: string | null) => (id && company.person(id)?.realName) || '';

export const jobTypes = ['计件任务', '计时任务', '特殊任务'];

/** A figure as somebody typed it. */
export function figure(typed: unknown, name: string, { whole = false, money = false, zero = false } = {}): number {
  // Null and undefined become empty text and get the same refusal as a blank field.
  const text = String(typed ?? '').trim();
  if (!text) refuse(`请填写${name}`);
  // No pattern admits a sign or an exponent, so "-5" and "1e3" are refused. Money takes two
  // decimals at most, and whole wins if both are set.
  const pattern = whole ? /^\d+$/ : money ? /^\d+(\.\d{0,2})?$/ : /^\d+(\.\d*)?$/;
  if (!pattern.test(text)) refuse(`${name}格式不正确`);
  const value = Number(text);
  // The pattern has ruled out NaN, so a falsy value can only be 0, which passes only where zero is
  // allowed.
  return value || zero ? value : refuse(`${name}不能为0`);
}

/** What of the work was no good, and what that costs its worker. */
export const defects = (
  { badNumber, badPrice }: { badNumber?: Typed | null; badPrice?: Typed | null },
  whole = true,
) => ({
  badNumber: figure(badNumber || 0, '不良数量', { whole, zero: true }),
  badPrice: figure(badPrice || 0, '不良扣款', { money: true, zero: true }),
});

/** What somebody has done on an order, if that much is left. */
export function quantity(company: Company, job: Job, typed: unknown, before = 0): number {
  const unit = job.proType === HOURS ? '小时' : '件';
  const number = figure(typed, '报工数量', { whole: job.proType !== HOURS });
  // Adds back a figure that leftOf has already taken off, so that it can be replaced. With 60
  // ordered and 18 reported, 42 are left, but passing 18 as before allows up to 60.
  const left = sum([leftOf(company, job), before]);
  // Reporting exactly what is left is allowed.
  return number > left ? refuse(`“${job.jobName}”只剩 ${left} ${unit}，不能报 ${number} ${unit}`) : number;
}

/** An order as a form describes it. */
export function jobFrom(company: Company, me: Person, args: Work & { auditUserGuid?: string | null }) {
  const { jobType, proId = null, isAve } = args;
  const product = proId ? products(company).get(proId) : undefined;
  const isSpecial = jobType === 2;
  if (!String(args.jobName ?? '').trim()) refuse('派工名称不能为空');
  if (jobType === 0) {
    if (!product) return refuse('请选择任务');
    // The form sends the price along, but it has to equal the catalogue's. "4.50" matches 4.5
    // because both are compared as numbers.
    if (Number(args.proPrice) !== product.proPrice) refuse(`单价不是“${product.proName}”的工价`);
  }
  // Leaves out id, memo, quantity and people, which are added when an order is stored. The
  // counting type comes from the special task first, then the form, then the product, and falls
  // back to pieces.
  return {
    jobType,
    proId,
    proName: product?.proName ?? null,
    proType: isSpecial ? SPECIAL : (args.proType ?? product?.proType ?? PIECES),
    proPrice: isSpecial ? 0 : figure(args.proPrice, '单价', { money: true, zero: true }),
    jobName: args.jobName,
    isAve,
    aveNumber: isAve ? figure(args.aveNumber, '均分人数', { whole: true }) : null,
    dispatcherId: me.userGuid,
    auditorId: args.auditUserGuid ?? null,
    jobTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
    isOver: false,
  };
}

/** The people of an order; in team average exactly one of them reports. */
export function peopleFrom(company: Company, isAve: boolean, list: { id: string; isLeader: boolean }[]) {
  if (!list?.length) refuse('请选择工作人员');
  for (const { id } of list) if (!company.person(id)) refuse('工作人员已离职');
  // Without team average a single person not marked as reporter is enough for a refusal, as nobody
  // else would report their work.
  const reporters = list.filter(({ isLeader }) => isLeader).length;
  if (isAve ? reporters !== 1 : reporters !== list.length) refuse('报工人设置不正确');
  // Copies just these two fields, so anything else the form sends isn't stored.
  return list.map(({ id, isLeader }) => ({ id, isLeader }));
}

/** Whether somebody decides about the reports of another on this order. */
export const audits = (company: Company, me: Person, job: Job, personId: string) => {
  // Nobody decides about their own report, even as dispatcher or chosen approver. A chosen
  // approver replaces the dispatcher, who then decides only when leading the worker.
  const person = company.person(personId);
  return (
    personId !== me.userGuid &&
    ((job.auditorId ?? job.dispatcherId) === me.userGuid || (!!person && company.leads(me, person)))
  );
};

const outcomes: Record<number, string> = { [WAITING]: '等待重新审批', [APPROVED]: '已通过审批', [VOID]: '已作废' };
/** Tells the worker what became of their report, or that it waits again. */
export function tellWorker(company: Company, report: Report, outcome = outcomes[report.state] ?? '', reason = '') {
  // The default wording comes from the report's present state, so the state has to be set before
  // this is called, unless an outcome is passed.
  const { jobName } = jobs(company).get(report.jobId);
  // Without a reason the text is the order's name alone, with no trailing colon.
  tell(company, report.personId, `您的报工${outcome}`, [jobName, reason].filter(Boolean).join('：'));
}
