/*
 * Builds the approval documents that the sandbox starts with, along with two pieces that newly
 * filed requests use as well: the approvers' steps and the application number. `samples` turns
 * each short row into a whole document by giving it fresh steps and replaying on them what its
 * approvers have said. Times are counted back from the present, so the samples keep their age
 * whenever they are built. A row's position gives its id, and the sample hand-over points at
 * document 17 and its step 1701, so the order of the rows matters.
 */
import dayjs from 'dayjs';
import type { Company } from '../base/company';
import type { ApprovalDocument, Step } from './documents';

/** Who decides about an administrative request, by its kind. */
const secondNode: Record<string, readonly [code: string, name: string]> = {
  VEHICLE: ['ADMIN_REVIEW', '行政核查'],
  SEAL: ['LEGAL_REVIEW', '法务核验'],
  OFFICE_SUPPLY: ['ADMIN_REVIEW', '行政核查'],
};

/** The way of a document: the applicant's leader first, then whoever looks after such things. Nobody decides their own. */
export function stepsFor(company: Company, id: string, businessType: string, applicantId: string): Step[] {
  const applicant = company.person(applicantId);
  // If the department has no leader, or the applicant is unknown, this stays undefined and the
  // first step falls away below.
  const leader = company.people.find(
    ({ role, departmentId }) => role === 'leader' && departmentId === applicant?.departmentId,
  );
  // Kinds without an entry, such as PURCHASE or CONTRACT, get the general review. Only the code
  // and name of the node differ; the same person decides either way.
  const [code, name] = secondNode[businessType] ?? ['BOSS_REVIEW', '老板审批'];
  const way = [
    ['DEPARTMENT_REVIEW', '部门审核', leader?.userGuid],
    [code, name, company.guidOf('10001')],
  ] as const;
  // A leader who applies is left with the second step alone. Both steps fall away when 10001
  // applies and no other leader stands in the first one; then 20107 reviews. So there is at least
  // one step, which the list of one's own requests relies on.
  const others = way.filter(([, , person]) => person && person !== applicantId);
  const taken = others.length ? others : [['DEPARTMENT_REVIEW', '部门审核', company.guidOf('20107')] as const];
  // Exactly the first step is pending, and each later one waits until the one before it is
  // approved. Document 17 gets the step ids 1701 and 1702, by which a task is found among all
  // documents.
  return taken.map(([nodeCode, nodeName, assigneeId], place) => ({
    nodeId: `${id}0${place + 1}`,
    nodeCode,
    nodeName,
    assigneeId: assigneeId ?? '',
    status: place ? 'NOT_STARTED' : 'PENDING',
    version: 1,
  }));
}

/**
 * The id at the end keeps numbers of the same day apart. A seal request with id 21, filed on 9
 * March 2027, becomes YZ-270309-21; other kinds begin with XZ.
 */
export const applicationNo = (
  { id, businessType }: Pick<ApprovalDocument, 'id' | 'businessType'>,
  filed: dayjs.Dayjs,
) => `${businessType === 'SEAL' ? 'YZ' : 'XZ'}-${filed.format('YYMMDD')}-${id}`;

/**
 * Fields are written here as a plain record of label and value, and `samples` turns them into the
 * list that a document holds.
 */
type More = Partial<Omit<ApprovalDocument, 'fields'>> & { fields?: Record<string, unknown> };
/** `done`: what the approvers have said so far, "" for a plain yes. */
type Sample = [
  person: string,
  type: string,
  category: string,
  text: string,
  title: string,
  hoursAgo: number,
  done: string[],
  more?: More,
];

const admin = '行政审批';
/**
 * Add new rows at the end, so that existing ids stay as they are. A row may not hold more answers
 * than its document has steps, and needs two hours of age for each answer, or the answer would lie
 * in the future.
 */
const list: Sample[] = [
  [
    '20418',
    'VEHICLE',
    admin,
    '用车申请',
    '接待审核老师，往返机场',
    26,
    [''],
    {
      fields: { 出发地点: '二厂东门', 目的地点: '上海虹桥机场', 预计里程: '180 公里', 用车类型: '接待用车' },
      attachmentIds: ['1'],
    },
  ],
  [
    '20418',
    'VEHICLE',
    admin,
    '用车申请',
    '送样品到昆山',
    9 * 24,
    ['!当天车辆已排满，请改到周四'],
    {
      fields: { 出发地点: '二厂东门', 目的地点: '昆山华阳模具' },
      businessData: {
        startTime: dayjs().add(2, 'day').format('YYYY-MM-DDT09:00:00'),
        endTime: dayjs().add(2, 'day').format('YYYY-MM-DDT12:00:00'),
        departure: '二厂东门',
        destination: '昆山华阳模具',
        relatedName: 'F-210 样件',
        vehicleType: 'BUSINESS',
        vehiclePreference: 'DRIVER',
        estimatedMileage: 76,
        participants: ['赵海涛'],
      },
    },
  ],
  [
    '20418',
    'SEAL',
    admin,
    '用章申请',
    '年度检测服务合同',
    4 * 24,
    ['', ''],
    { fields: { 文件名称: '年度检测服务合同', 印章类型: '合同章', 用章份数: 2, 骑缝章: '需要骑缝章' } },
  ],
  [
    '20418',
    'SEAL',
    admin,
    '用章申请',
    '供应商保密协议',
    12 * 24,
    ['', '?请附上法务确认过的版本'],
    { fields: { 文件名称: '供应商保密协议', 印章类型: '公章', 用章份数: 1 } },
  ],
  [
    '20418',
    'OFFICE_SUPPLY',
    admin,
    '用品申请',
    '打印纸 5 箱',
    20 * 24,
    ['', ''],
    {
      fields: { 申请类型: '办公用品' },
      supplyItems: [
        {
          catalogItemId: 1,
          itemCode: 'BG-001',
          itemName: 'A4 打印纸',
          specification: '70g，8 包一箱',
          unitPrice: 118,
          quantity: 5,
          inventorySnapshot: 46,
        },
      ],
    },
  ],
  [
    '20419',
    'VEHICLE',
    admin,
    '用车申请',
    '去供应商处验收工装',
    5,
    [],
    { fields: { 出发地点: '二厂东门', 目的地点: '无锡恒力工装', 预计里程: '96 公里' } },
  ],
  [
    '20419',
    'OFFICE_SUPPLY',
    admin,
    '用品申请',
    '防护手套 40 双',
    20,
    [],
    {
      fields: { 申请类型: '劳保用品' },
      supplyItems: [
        {
          catalogItemId: 4,
          itemCode: 'LB-011',
          itemName: '防护手套',
          specification: 'L 码',
          unitPrice: 6.5,
          quantity: 40,
          inventorySnapshot: 320,
        },
      ],
    },
  ],
  [
    '20419',
    'PURCHASE',
    '采购审批',
    '采购申请',
    '机加刀具季度补货',
    18,
    [],
    { amount: 48600, fields: { 供应商: '苏州锐刃工具', 申请金额: 48600 } },
  ],
  [
    '20419',
    'CONTRACT',
    '销售审批',
    '销售合同',
    '恒越机电年度供货',
    22,
    [],
    {
      amount: 268000,
      risk: '毛利率 11%，低于公司底线',
      owner: '销售一部 许曼',
      fields: { 客户: '恒越机电有限公司', 合同金额: 268000 },
    },
  ],
  [
    '20418',
    'LEAVE',
    '人事审批',
    '调休申请',
    '旺季调休 2 天',
    3,
    [],
    { needScan: true, leaveType: '调休', leaveHours: 16, fields: { 开始: '周四 08:00', 结束: '周五 17:30' } },
  ],
  [
    '20418',
    'EXPENSE',
    '财务审批',
    '费用报销',
    '培训往返差旅',
    28,
    [],
    {
      sourceSystem: 'AI_APPROVAL',
      externalTaskId: 'FK-0308-047',
      amount: 2314,
      fields: { 报销类型: '差旅费', 申请金额: 2314 },
    },
  ],
  [
    '20419',
    'PROJECT',
    '项目管理审批',
    '项目立项',
    'F-210 法兰盘产线改造',
    50,
    [],
    {
      sourceSystem: 'OA',
      amount: 360000,
      fields: { 客户: '恒越机电有限公司' },
      project: {
        projectName: 'F-210 法兰盘产线改造',
        leaderName: '赵海涛',
        customerName: '恒越机电有限公司',
        phaseText: '方案设计',
        startTime: dayjs().format('YYYY-MM-01'),
        endTime: dayjs().add(5, 'month').format('YYYY-MM-01'),
        amount: 360000,
        budgetHours: 1200,
        loggedHours: 86,
        deliveryScope: '两台专机、一条输送线，含安装调试和三个月陪产',
      },
    },
  ],
  [
    '20419',
    'MAINTENANCE',
    admin,
    '设备维保',
    '注塑机年度保养',
    60,
    [],
    { sourceSystem: 'OA', localProcessStatus: 'PAUSED', amount: 12800 },
  ],
  [
    '20419',
    'AFTER_SALES',
    '售后审批',
    '售后换件',
    '减速机免费更换',
    70,
    [],
    { underConstruction: true, constructionText: '售后换件的审批正在接入，请先在售后系统处理。' },
  ],
  [
    '30211',
    'PURCHASE',
    '采购审批',
    '采购申请',
    '展会物料',
    30,
    [''],
    { amount: 9800, fields: { 供应商: '上海会展服务', 申请金额: 9800 } },
  ],
  [
    '20107',
    'VEHICLE',
    admin,
    '用车申请',
    '车间主任会议',
    8,
    [],
    { fields: { 出发地点: '二厂东门', 目的地点: '总部三楼', 预计里程: '24 公里' } },
  ],
  [
    '30211',
    'CONTRACT',
    '销售审批',
    '销售合同',
    '华东经销商框架协议',
    6,
    [],
    { amount: 520000, fields: { 客户: '上海恒通机电', 合同金额: 520000, 账期: '60 天' } },
  ],
];

/** An approver's word in the samples: "!" refuses, "?" returns, anything else agrees. */
const outcomes = { '!': 'REJECTED', '?': 'RETURNED' } as const;

export const samples = (company: Company): ApprovalDocument[] =>
  list.map(([number, businessType, category, businessTypeText, title, hoursAgo, done, more = {}], index) => {
    const id = String(index + 1);
    const applicantId = company.guidOf(number);
    const submitted = dayjs().subtract(hoursAgo, 'hour');
    const steps = stepsFor(company, id, businessType, applicantId);
    let status: ApprovalDocument['status'] = 'IN_APPROVAL';
    // Replays the answers in order, moving the steps as a real decision would. For the
    // confidentiality agreement, the plain yes approves the first step and opens the second; then
    // "?" returns the second, and the whole document becomes RETURNED.
    for (const [place, said] of done.entries()) {
      const step = steps[place]!;
      // An empty answer has no first character, so no outcome is found and it counts as agreement.
      // The mark itself is cut off before the opinion is stored.
      const outcome = outcomes[said[0] as '!' | '?'];
      step.status = outcome ?? 'APPROVED';
      step.opinion = outcome ? said.slice(1) : said;
      // Answers are spaced two hours apart: the first comes 2 hours after filing, the second 4.
      step.handledTime = submitted.add((place + 1) * 2, 'hour').format('YYYY-MM-DD HH:mm:ss');
      const next = steps[place + 1];
      // A refusal or return settles the document and leaves later steps unstarted. A yes opens the
      // next step, and only a yes to the last one approves the document.
      if (outcome) status = outcome;
      else if (next) next.status = 'PENDING';
      else status = 'APPROVED';
    }
    // `fields` is taken out because the rest is spread last in the result, where the plain record
    // would replace the converted list. The same spread lets a row override defaults such as the
    // source system or the attachments.
    const { fields, ...rest } = more;
    return {
      id,
      sourceSystem: 'MASTER',
      applicationNo: applicationNo({ id, businessType }, submitted),
      category,
      businessType,
      businessTypeText,
      title,
      applicantId,
      reason: title,
      submittedTime: submitted.format('YYYY-MM-DD HH:mm:ss'),
      status,
      fields: Object.entries(fields ?? {}).map(([label, value]) => ({ label, value })),
      attachmentIds: [],
      steps,
      ...rest,
    };
  });
