/*
 * Registers the routes by which people file requests for vehicles, seals and supplies, record
 * attachments and follow what they have filed. Each filing route checks its own form and builds
 * the labelled fields, then passes them to `file`, which stores the document, gives it a number
 * and steps, and tells the first approver. A file has to be recorded as an attachment before a
 * request can name it. The back end itself, the path helper and the list of colleagues are
 * exported, so that other routes can be hung on the same back end.
 */
import dayjs from 'dayjs';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { samplePicture } from '../base/pictures';
import { allow, backEnd, bearer, type Call, refuse } from '../base/sandbox';
import {
  type ApprovalDocument,
  currentStep,
  documents,
  mayRead,
  now,
  type SupplyLine,
  tellApprover,
} from './documents';
import { applicationNo, stepsFor } from './samples';

/** Filing requests for cars, seals and supplies, and following one's own. Its answers have no envelope. */
export const kanban = backEnd('kanban', {
  // Either the person's own token of this back end, or the main one's.
  token: (headers) => bearer(headers) ?? headers.get('token'),
  // A handler without a result answers null, since undefined has no form in JSON.
  wrap: (data) => data ?? null,
  // The text stands both at the top and under `error`, so a caller that reads either place finds
  // it.
  refusal: (message) => ({ message, error: { message } }),
  refusalStatus: 400,
});
export const at = (path: string) => `/mobilemasterapi/approval/${path}`;

/** Whom the approvals know beside the person themselves. */
export const colleagues = (company: Company, me: Person) =>
  company.people.filter((each) => each !== me && (each.role !== 'employee' || each.position !== '操作工'));

/**
 * A code counts only within its group, so the same code could stand in two groups with different
 * texts.
 */
const options: [group: string, code: string, text: string][] = [
  ['vehicleType', 'BUSINESS', '公务出行'],
  ['vehicleType', 'RECEPTION', '接待用车'],
  ['vehicleType', 'GOODS', '送货取货'],
  ['vehiclePreference', 'DRIVER', '安排司机'],
  ['vehiclePreference', 'SELF', '自驾'],
  ['sealType', 'COMPANY', '公章'],
  ['sealType', 'CONTRACT', '合同章'],
  ['sealType', 'FINANCE', '财务章'],
  ['archivePolicy', 'PAPER', '纸质归档'],
  ['archivePolicy', 'SCAN', '扫描归档'],
  ['requestKind', 'OFFICE', '办公用品'],
  ['requestKind', 'SAFETY', '劳保用品'],
  ['requestKind', 'GIFT', '礼品'],
];
/**
 * The filing routes call this while they build the fields, before `file` runs, so an unknown code
 * refuses the request with nothing stored. For example, `sealType` with COMPANY gives 公章, while
 * `vehicleType` with COMPANY is refused.
 */
const textOf = (group: string, code: string) =>
  options.find(([name, value]) => name === group && value === code)?.[2] ?? refuse('不认识的选项');

interface SupplyItem {
  id: string;
  itemName: string;
  itemCode: string;
  specification: string;
  unitPrice: number;
  availableQuantity: number;
}
/**
 * Ids follow the position in the list: the paper is 1 and the gloves are 4. The sample requests
 * name their items by these numbers, so put new items at the end.
 */
const supplies = collection<SupplyItem>('supply', () =>
  (
    [
      ['A4 打印纸', 'BG-001', '70g，8 包一箱', 118, 41],
      ['签字笔', 'BG-014', '0.5 黑，12 支', 18, 120],
      ['文件夹', 'BG-020', 'A4 双夹', 9.9, 65],
      ['防护手套', 'LB-011', 'L 码', 6.5, 320],
      ['防噪耳塞', 'LB-018', '50 对', 32, 3],
      ['茶叶礼盒', 'LP-003', '碧螺春 250g', 268, 12],
    ] as const
  ).map(([itemName, itemCode, specification, unitPrice, availableQuantity], index) => ({
    id: String(index + 1),
    itemName,
    itemCode,
    specification,
    unitPrice,
    availableQuantity,
  })),
);

interface Attachment {
  id: string;
  fileName: string;
  fileSize: number;
  fileSuffix: string;
  contentType: string;
  /** Where the file service hands it out. */
  url: string;
  /**
   * Decides who may attach the file and, until a document carries it, who may preview it.
   */
  uploaderId: string;
}
const attachments = collection<Attachment>('approvalAttachment', (company) => [
  {
    id: '1',
    fileName: '审核日程.svg',
    fileSize: 1204,
    fileSuffix: '.svg',
    contentType: 'image/svg+xml',
    url: `/pictures/${samplePicture('审核日程')}`,
    uploaderId: company.guidOf('20418'),
  },
]);
/**
 * Leaves out the address and the uploader. The address is handed out by the preview route, which
 * first checks who is asking.
 */
export const attachmentsOf = (company: Company, ids: string[]) =>
  ids.map((each) => {
    const { id, fileName, fileSize, fileSuffix, contentType } = attachments(company).get(each);
    return { attachmentId: id, fileName, fileSize, fileSuffix, contentType };
  });

kanban.get(at('applications/init'), 'businessType applicantId', ({ company, me, args }) => {
  allow(args.applicantId === me.userGuid, '只能为自己申请');
  // The catalogue goes out only with the supply form. Its ids are numbers here and text in the
  // store; filing turns them back into text before it looks an item up.
  return {
    options: options.map(([group, code, text]) => ({ group, code, text })),
    supplyItems:
      args.businessType === 'OFFICE_SUPPLY'
        ? supplies(company).all.map((item) => ({ ...item, id: Number(item.id) }))
        : [],
    departmentName: company.departmentName(me),
  };
});

kanban.post(at('attachments'), 'fileRecordId fileName uploaderId', ({ company, me, args }) => {
  allow(args.uploaderId === me.userGuid, '只能登记自己上传的文件');
  const { fileRecordId, fileName, fileSize = 0, contentType = '' } = args;
  // The suffix is the last dot with the word characters after it: "plan.v2.pdf" gives ".pdf", and
  // a name without such an ending gives an empty text. Only the link to the stored file is kept
  // here, not its content.
  const { id } = attachments(company).add({
    fileName,
    fileSize,
    fileSuffix: /\.\w+$/.exec(fileName)?.[0] ?? '',
    contentType,
    url: `/files/dbfile/allowAnyBase/GetBlobByName?fileRecordId=${encodeURIComponent(fileRecordId)}`,
    uploaderId: me.userGuid,
  });
  return { attachmentId: id };
});

kanban.get(at('attachments/preview'), 'attachmentId', ({ company, me, args }) => {
  const { id, url, uploaderId } = attachments(company).get(args.attachmentId);
  // A file that a document carries follows that document's reading rule, which is how approvers
  // get to open it. One that is not attached yet can be seen by its uploader alone.
  const document = documents(company).all.find(({ attachmentIds }) => attachmentIds.includes(id));
  if (document) mayRead(company, me, document);
  else allow(uploaderId === me.userGuid);
  return { previewUrl: url };
});

/**
 * The four picked fields differ with each kind of request and must be given. Whatever else a route
 * passes replaces the defaults in `file`, because it is spread last.
 */
type Filed = Pick<ApprovalDocument, 'businessType' | 'businessTypeText' | 'title' | 'fields'> &
  Partial<ApprovalDocument>;

/** Files a request. One that arrives again is the same one. */
function file({ company, me, args }: Call, filed: Filed) {
  allow(args.applicantId === me.userGuid, '只能为自己申请');
  // A repeated request gets the earlier id back, without a second document or a second message to
  // the approver. The checks of the filing route have already run by then, so a repeat has to pass
  // them again.
  const known = documents(company).all.find(({ clientRequestId }) => clientRequestId === args.clientRequestId);
  if (known) return { applicationId: known.id };
  // What is left after these are taken out is kept as the form's own data. `items` is dropped
  // because the supply route stores its checked lines as `supplyItems` instead.
  const { clientRequestId, applicantId, attachmentIds, items: _, ...businessData } = args;
  if (!args.reason.trim()) refuse('请填写申请事由');
  // Ids may arrive as numbers, while the store knows them as text. An empty list passes, as
  // attachments are not required.
  const isOwn = (id: unknown) => attachments(company).get(String(id)).uploaderId === me.userGuid;
  allow(attachmentIds.every(isOwn), '只能附上自己上传的文件');
  const document = documents(company).add({
    sourceSystem: 'MASTER',
    applicationNo: '',
    category: '行政审批',
    applicantId,
    reason: args.reason,
    submittedTime: now(),
    status: 'IN_APPROVAL',
    businessData: { ...businessData },
    attachmentIds: attachmentIds.map(String),
    clientRequestId,
    steps: [],
    ...filed,
  });
  // Number and steps are both made from the id, which exists only once the document has been
  // added, so they start empty and are filled in here. The approver is told last, because
  // `tellApprover` looks for the pending step and would find none before.
  document.applicationNo = applicationNo(document, dayjs());
  document.steps = stepsFor(company, document.id, document.businessType, applicantId);
  tellApprover(company, document);
  return { applicationId: document.id };
}

const common = 'clientRequestId applicantId relatedName reason attachmentIds';
/**
 * Shortens a time to the minute for reading: "2027-03-09T08:30:00" becomes "2027-03-09 08:30".
 */
const clock = (time: string) => time.replace('T', ' ').slice(0, 16);

kanban.post(
  at('applications/vehicle'),
  `${common} startTime endTime departure destination vehicleType participantIds estimatedMileage vehiclePreference`,
  (call) => {
    const { company, me, args } = call;
    // Both times are compared as text, which gives the right order as long as they share one
    // format with the year first. Equal times are refused too.
    if (args.endTime <= args.startTime) refuse('预计结束时间必须晚于用车时间');
    // `colleagues` leaves the person out, so they are added back here; otherwise applicants could
    // not name themselves among the travellers.
    const known = [me, ...colleagues(company, me)];
    const people = args.participantIds.map(
      (id: string) => known.find(({ userGuid }) => userGuid === id)?.realName ?? refuse('同行人不存在'),
    );
    return file(call, {
      businessType: 'VEHICLE',
      businessTypeText: '用车申请',
      title: `${args.departure} 到 ${args.destination}`,
      fields: [
        { label: '用车时间', value: clock(args.startTime) },
        { label: '预计结束时间', value: clock(args.endTime) },
        { label: '出发地点', value: args.departure },
        { label: '目的地点', value: args.destination },
        { label: '关联项目', value: args.relatedName },
        { label: '行程参与人', value: people.join('、') },
        { label: '预计里程', value: `${args.estimatedMileage} 公里` },
        { label: '用车类型', value: textOf('vehicleType', args.vehicleType) },
        { label: '车辆安排偏好', value: textOf('vehiclePreference', args.vehiclePreference) },
      ],
    });
  },
);

kanban.post(
  at('applications/seal'),
  `${common} useTime documentName sealType copyCount crossPageSeal archivePolicy`,
  (call) => {
    const { args } = call;
    // Written as a negation so that a missing or unreadable count is refused along with 0 and
    // negative ones; `<= 0` would let those through.
    if (!(args.copyCount > 0)) refuse('用章份数必须大于 0');
    return file(call, {
      businessType: 'SEAL',
      businessTypeText: '用章申请',
      title: args.documentName,
      fields: [
        { label: '计划用章时间', value: args.useTime },
        { label: '关联合同/项目', value: args.relatedName },
        { label: '文件名称', value: args.documentName },
        { label: '印章类型', value: textOf('sealType', args.sealType) },
        { label: '用章份数', value: args.copyCount },
        { label: '骑缝章', value: args.crossPageSeal ? '需要骑缝章' : '不需要' },
        { label: '文件归档', value: textOf('archivePolicy', args.archivePolicy) },
      ],
    });
  },
);

kanban.post(at('applications/office-supply'), `${common} requestKind requestedTime items`, (call) => {
  const { company, args } = call;
  const items = (args.items as { catalogItemId: number; quantity: number }[]).map(
    ({ catalogItemId, quantity }, place): SupplyLine => {
      // Name, code and price come from the catalogue, not from the phone, and the stock of this
      // moment is kept with the line. With 3 boxes of earplugs available, 3 may be requested and 4
      // are refused.
      const item = supplies(company).get(String(catalogItemId));
      if (!(quantity > 0)) refuse(`第 ${place + 1} 项申请数量必须大于 0`);
      if (quantity > item.availableQuantity) refuse(`第 ${place + 1} 项申请数量不能超过可用库存`);
      const { itemName, itemCode, specification, unitPrice, availableQuantity } = item;
      const sort = { catalogItemId, itemCode, itemName, specification, unitPrice };
      return { ...sort, quantity, inventorySnapshot: availableQuantity };
    },
  );
  // An empty list passes the checks above, as there is no line to fail them, so it needs its own
  // refusal.
  if (!items.length) refuse('请选择第 1 项领用物品');
  return file(call, {
    businessType: 'OFFICE_SUPPLY',
    businessTypeText: '用品申请',
    title: items.map(({ itemName, quantity }) => `${itemName} ${quantity} 件`).join('、'),
    supplyItems: items,
    fields: [
      { label: '申请类型', value: textOf('requestKind', args.requestKind) },
      { label: '计划领用时间', value: clock(args.requestedTime) },
      { label: '关联客户/项目', value: args.relatedName },
    ],
  });
});

kanban.get(at('applications/mine'), 'applicantId businessType pageNum pageSize', ({ company, me, args }) => {
  allow(args.applicantId === me.userGuid);
  const { rows, total } = documents(company).page(
    args,
    ({ applicantId, businessType }) => applicantId === me.userGuid && businessType === args.businessType,
  );
  return {
    records: rows.map((document) => {
      const { id, applicationNo, title, businessType, businessTypeText, status, submittedTime, steps } = document;
      // While a step is pending, that is the node shown. A decided document shows the last step
      // that somebody handled: a request rejected by the first of two approvers stays at the first
      // node, though the second never started. The first step is the last resort.
      const { nodeCode } = currentStep(document) ?? steps.findLast(({ handledTime }) => handledTime) ?? steps[0]!;
      const what = { applicationId: id, applicationNo, title, businessType, businessTypeText };
      return { ...what, status, submittedTime, currentNode: nodeCode };
    }),
    current: Number(args.pageNum),
    pages: Math.ceil(total / Number(args.pageSize)),
    total,
  };
});
