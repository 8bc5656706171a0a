import dayjs from 'dayjs';
import type { Station } from '../../../src/modules/taskDispatch/barCode/records';
import { APPROVED, WAITING } from '../../../src/modules/taskDispatch/records';
import { withCheckDigit } from '../base/barCode';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { samplePicture } from '../base/pictures';
import { amountOf, shareOf, sum } from './records';

/** Production by bar code: orders run through the shop in lots, and each step of a lot is a job with a code. */

interface ProductionOrder {
  id: string;
  taskCode: string;
  orderCode: string;
  styleName: string;
  cusName: string;
  deliveryDate: string;
  beginDate: string;
}

export interface CodeJob {
  id: string;
  orderId: string;
  barCode: string;
  /** The lot, as it is printed. */
  bdCode: string;
  stepName: string;
  /** 0 whole pieces, 1 with decimals. */
  stepType: number;
  number: number;
  /** What was made before anybody reported by code. */
  before: number;
  price: number;
  memo: string;
}

export interface CodeReportRecord {
  id: string;
  jobId: string;
  personId: string;
  /** Among whom a team in average shares it. */
  team: string[];
  aveNumber: number | null;
  stationName?: string;
  authorId: string;
  number: number;
  badNumber: number;
  badPrice: number;
  workTimeType: number;
  workDate: string;
  images: { fileUrl: string }[];
  state: number;
  /** False: the approver has found that it doesn't count. */
  isValid: boolean;
  checkerId?: string;
}

interface Sample extends Omit<ProductionOrder, 'id' | 'deliveryDate' | 'beginDate'> {
  /** In how many days it is due, and how many days ago it began. */
  due: number;
  began: number;
  lots: [bdCode: string, number: number][];
  steps: [name: string, price: number, memo: string, stepType?: number][];
  /** How much of each step is made, lot by lot. */
  made: number;
}

const samples: Sample[] = [
  {
    taskCode: 'SC-0312-08',
    orderCode: 'DD-26118',
    styleName: 'F-210 法兰盘',
    cusName: '昆山华阳模具',
    due: 6,
    began: 1,
    lots: [
      ['F210-A01', 20],
      ['F210-A02', 80],
    ],
    steps: [
      ['法兰盘压装', 0.9, '紧固工位'],
      ['法兰盘紧固', 0.7, '试漏台'],
      ['法兰盘试漏', 1.1, '成品库'],
    ],
    made: 0,
  },
  {
    taskCode: 'SC-0309-02',
    orderCode: 'DD-26102',
    styleName: 'GB-210 减速箱',
    cusName: '无锡天衡电子',
    due: 2,
    began: 5,
    lots: [['GB210-B01', 40]],
    steps: [
      ['减速箱总装', 12, '注油工位'],
      ['减速箱注油', 1.5, '试车台', 1],
    ],
    made: 0.4,
  },
  {
    taskCode: 'SC-0301-05',
    orderCode: 'DD-26077',
    styleName: 'P-80 齿轮组',
    cusName: '常州远岸机械',
    due: 9,
    began: 24,
    lots: [['P80-C01', 60]],
    steps: [['齿轮组装配', 4.5, '检验台']],
    // The rest stands in the reports of last month.
    made: 0.25,
  },
  {
    taskCode: 'SC-0225-01',
    orderCode: 'DD-26031',
    styleName: 'BX-12 轴承座',
    cusName: '苏州恒越机电',
    due: -3,
    began: 18,
    lots: [['BX12-D01', 160]],
    steps: [['轴承座去毛刺', 1.2, '成品库']],
    made: 0.7,
  },
];

export const productionOrders = collection<ProductionOrder>('productionOrder', () =>
  samples.map(({ due, began, lots, steps, made, ...order }, place) => ({
    ...order,
    id: String(place + 1),
    deliveryDate: dayjs().add(due, 'day').format('YYYY-MM-DD 00:00:00'),
    beginDate: dayjs().subtract(began, 'day').format('YYYY-MM-DD'),
  })),
);

export const codeJobs = collection<CodeJob>('codeJob', () =>
  samples.flatMap(({ lots, steps, made }, order) =>
    lots.flatMap(([bdCode, number], lot) =>
      steps.map(([stepName, price, memo, stepType = 0], step) => {
        const id = `${order + 1}${lot + 1}${step + 1}`;
        const barCode = withCheckDigit(`202700000${id}`);
        return {
          id,
          orderId: String(order + 1),
          barCode,
          bdCode,
          stepName,
          stepType,
          number,
          before: number * made,
          price,
          memo,
        };
      }),
    ),
  ),
);

interface Group {
  id: string;
  groupName: string;
  image: null;
  stations: Station[];
}
export const workGroups = collection<Group>('workGroup', () =>
  (
    [
      ['压装早班', ['上料', 30], ['压装', 70]],
      ['压装晚班', ['上料', 30], ['压装', 70]],
      ['装配三班组', ['预装', 25], ['总装', 45], ['检验', 30]],
    ] as [string, ...[string, number][]][]
  ).map(([groupName, ...stations], place) => ({
    id: String(place + 1),
    groupName,
    image: null,
    stations: stations.map(([stationName, rate]) => ({ stationName, rate, personId: null, realName: null })),
  })),
);

export const codeReports = collection<CodeReportRecord>('codeReport', (company) => {
  const [lin, zhou, ma] = ['20418', '20107', '20419'].map(company.guidOf) as [string, string, string];
  const [wang = ma] = company.people
    .filter(({ departmentId, role, userGuid }) => departmentId === 'D11' && role === 'employee' && userGuid !== lin)
    .map(({ userGuid }) => userGuid)
    .slice(1);
  const at = (days: number, time: string) => `${dayjs().subtract(days, 'day').format('YYYY-MM-DD')} ${time}`;
  const report = (
    id: string,
    jobId: string,
    personId: string,
    number: number,
    more: Partial<CodeReportRecord> = {},
  ): CodeReportRecord => ({
    id,
    jobId,
    personId,
    number,
    team: [],
    aveNumber: null,
    authorId: personId,
    badNumber: 0,
    badPrice: 0,
    workTimeType: 0,
    workDate: at(1, '16:50'),
    images: [],
    state: WAITING,
    isValid: true,
    ...more,
  });
  const audited = { state: APPROVED, checkerId: zhou };
  const lastMonth = dayjs().subtract(1, 'month').startOf('month');
  return [
    report('1', '121', ma, 24, { images: [{ fileUrl: `/files/${samplePicture('压装面')}` }] }),
    report('2', '411', wang, 18, { workTimeType: 1, workDate: at(1, '19:10') }),
    report('3', '212', ma, 7.5, { workDate: at(2, '11:25') }),
    report('4', '211', wang, 6, { team: [wang, ma, lin], aveNumber: 3, workDate: at(2, '17:05') }),
    report('5', '121', lin, 16, { ...audited, badNumber: 1, badPrice: 2, workDate: at(3, '17:00') }),
    report('6', '411', lin, 12, { ...audited, workDate: at(4, '16:40') }),
    report('7', '411', ma, 9, { ...audited, isValid: false, workDate: at(4, '17:15') }),
    ...[4, 11, 18].map((day, place) =>
      report(String(8 + place), '311', lin, 14 + place, {
        ...audited,
        workDate: `${lastMonth.add(day, 'day').format('YYYY-MM-DD')} 17:00`,
      }),
    ),
  ];
});

/** What counts: everything but what an approver has found void. */
const counted = (company: Company, jobId: string) =>
  codeReports(company).all.filter((report) => report.jobId === jobId && report.isValid);

/** What is left to report. */
export const leftOf = (company: Company, job: CodeJob) =>
  Math.max(0, sum([job.number, -job.before, ...counted(company, job.id).map(({ number }) => -number)]));

/** What was made and audited. */
export const madeOf = (company: Company, job: CodeJob) =>
  sum([
    job.before,
    ...counted(company, job.id)
      .filter(({ state }) => state === APPROVED)
      .map(({ number }) => number),
  ]);

/** What somebody has earned by audited reports of a month; a team in average shares it. */
export function earnedByCode(company: Company, { userGuid }: Person, month: string) {
  const approved = codeReports(company).all.filter(
    ({ state, isValid, workDate }) => state === APPROVED && isValid && workDate.startsWith(month),
  );
  const items = approved.flatMap(({ jobId, personId, team, aveNumber, workDate, ...report }) => {
    const place = (team.length ? team : [personId]).indexOf(userGuid);
    if (place < 0) return [];
    const { stepName, price } = codeJobs(company).get(jobId);
    return {
      name: stepName,
      note: `${dayjs(workDate).format('M月D日')} ${report.number}${aveNumber ? `，${aveNumber} 人均分` : ''}`,
      amount: shareOf(amountOf({ proPrice: price }, report), place, aveNumber ?? 1),
    };
  });
  return { name: '扫码报工', amount: sum(items.map(({ amount }) => amount)), items };
}
