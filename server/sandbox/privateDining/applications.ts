import dayjs from 'dayjs';
import type { Application, FullApplication } from '../../../src/modules/privateDining/api';
import { PASSED, REFUSED, WAITING } from '../../../src/modules/privateDining/states';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { samplePicture } from '../base/pictures';
import { dayFromNow } from '../food/canteen';

interface Rule {
  id: string;
  title: string;
  /** Account names: who decides, one after the other, and who only hears of it. */
  approvers: string[];
  copies: string[];
}
export const rules = collection<Rule>('diningRule', () => [
  { id: '1', title: '部门接待', approvers: ['10001'], copies: ['40310'] },
  { id: '2', title: '公司接待', approvers: ['30101', '10001'], copies: ['40310', '20108'] },
]);

interface Step {
  userGuid: string;
  auditStatus: number;
  auditDate: string | null;
  auditIdea: string | null;
}
interface ApplicationRecord {
  id: string;
  code: string;
  userGuid: string;
  ruleId: string;
  status: number;
  dinnerDate: string;
  dinnerStartTime: string;
  dinnerEndTime: string;
  dinnerNumber: string;
  useReason: string;
  companions: string[];
  images: string[];
  steps: Step[];
  createTime: string;
}

export const stepsOf = (company: Company, ruleId: string): Step[] =>
  rules(company)
    .get(ruleId)
    .approvers.map((number) => ({
      userGuid: company.guidOf(number),
      auditStatus: WAITING,
      auditDate: null,
      auditIdea: null,
    }));

/** The voiding of a passed one waits for a word. */
const VOID_WAITING = 3;

type Line = [
  number: string,
  ruleId: string,
  status: number,
  day: number,
  hours: string,
  guests: number,
  reason: string,
  more?: { companions?: string[]; images?: string[]; opinions?: string[] },
];
const lines: Line[] = [
  [
    '20107',
    '1',
    WAITING,
    5,
    '17:30-19:30',
    8,
    '宏远机械来厂验收二号线，验收后晚餐',
    { companions: ['20420', '50417'], images: ['来访函', '行程安排'] },
  ],
  ['20107', '1', PASSED, 2, '12:00-13:30', 6, '瑞禾自动化来谈机械手改造', { opinions: ['同意，按标准安排'] }],
  ['20107', '2', REFUSED, 4, '18:00-20:00', 14, '与供应商年度聚餐', { opinions: ['人数超过标准，请分两次安排'] }],
  ['20107', '1', VOID_WAITING, 1, '12:00-13:00', 4, '客户临时改期，申请作废'],
  ['20107', '1', 4, -12, '12:00-13:00', 5, '设备厂家培训'],
  ['30101', '1', PASSED, 2, '12:00-13:00', 7, '恒越机电续约午餐'],
  ['20108', '2', PASSED, 1, '17:30-19:30', 10, '模具供应商来访'],
  ['20108', '2', WAITING, 6, '11:30-13:00', 9, '注塑机厂家技术交流', { opinions: ['客户重要，建议安排'] }],
  ['30101', '1', WAITING, 3, '17:30-20:00', 12, '华北区经销商晚餐'],
  // What has long been decided: more than a page of it.
  ...Array.from(
    { length: 24 },
    (_, week): Line => [
      ['20107', '20108', '30101'][week % 3]!,
      '1',
      week % 8 === 5 ? REFUSED : PASSED,
      -7 - week * 3,
      week % 2 ? '17:30-19:30' : '11:30-13:00',
      4 + (week % 7),
      ['客户来厂参观', '供应商对账后午餐', '外聘讲师培训', '第三方审核'][week % 4]!,
    ],
  ),
];

export const applications = collection<ApplicationRecord>('diningApplication', (company) =>
  lines.map(([number, ruleId, status, from, hours, guests, useReason, more = {}], index) => {
    const dinnerDate = dayFromNow(from);
    const [start, end] = hours.split('-');
    const createTime = dayjs(`${dinnerDate} 17:40`).subtract(7 * 24 + (index % 9), 'hour');
    const { companions = [], images = [], opinions = [] } = more;
    const steps = stepsOf(company, ruleId);
    steps.forEach((step, place) => {
      if (status === WAITING && !opinions[place]) return;
      step.auditStatus = status === REFUSED || status === VOID_WAITING ? status : PASSED;
      if (status === VOID_WAITING) return;
      step.auditDate = createTime.add(place + 2, 'hour').format('YYYY-MM-DD HH:mm:ss');
      step.auditIdea = opinions[place] ?? '';
    });
    // Nobody is asked after a refusal.
    if (status === REFUSED) steps.splice(1);
    return {
      id: String(index + 1),
      code: `BX${createTime.format('YYMMDD')}${String(index + 1).padStart(3, '0')}`,
      userGuid: company.guidOf(number),
      ruleId,
      status,
      dinnerDate,
      dinnerStartTime: `${start}:00`,
      dinnerEndTime: `${end}:00`,
      dinnerNumber: String(guests),
      useReason,
      companions: companions.map(company.guidOf),
      images: images.map(samplePicture),
      steps,
      createTime: createTime.format('YYYY-MM-DD HH:mm:ss'),
    };
  }),
);

/** Whose word an application waits for. */
export const turnOf = ({ status, steps }: ApplicationRecord) =>
  status === WAITING ? steps.find(({ auditStatus }) => auditStatus === WAITING)?.userGuid : undefined;

/** Whether it has come to this approver: it waits for them, or they have decided. */
export const hasCome = (application: ApplicationRecord, { userGuid }: Person) =>
  turnOf(application) === userGuid ||
  application.steps.some((step) => step.userGuid === userGuid && step.auditStatus !== WAITING);

export function asRow(company: Company, application: ApplicationRecord): Application {
  const { userGuid, ruleId, companions: _, images: __, steps: ___, ...fields } = application;
  return {
    ...fields,
    operatorName: company.person(userGuid)?.realName ?? '',
    cafeteriaApprovalRuleId: ruleId,
    cafeteriaApprovalRuleTitle: rules(company).get(ruleId).title,
  };
}

export function asFull(company: Company, application: ApplicationRecord): FullApplication {
  const who = (userGuid: string) => company.person(userGuid);
  return {
    ...asRow(company, application),
    operatorImgUrl: who(application.userGuid)?.image,
    accompanyOperatorInfos: application.companions.map((id) => ({
      operatorId: id,
      operatorName: who(id)?.realName ?? '',
      operatorImgUrl: who(id)?.image,
    })),
    cafeteriaApplicationAuditDetailOutputs: application.steps.map(({ userGuid, ...step }) => ({
      ...step,
      auditUserName: who(userGuid)?.realName ?? '',
      imageUrl: who(userGuid)?.image,
    })),
    cafeteriaApplicationCopyPersonList: rules(company)
      .get(application.ruleId)
      .copies.map((number) => who(company.guidOf(number)))
      .map((person) => ({ operatorName: person?.realName ?? '', imgUrl: person?.image })),
    imageList: application.images.map((filePath) => ({ filePath })),
  };
}
