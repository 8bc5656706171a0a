/*
 * Runs liaison sheets between a customer and a developer, from creation to signature. A sheet
 * moves through the states in after: raised, then rejected or answered, then passed or failed; a
 * failed one can be answered again and a passed one signed once. Handlers that act on an existing
 * sheet check the caller's permission, fetch the sheet through sheetIn, which refuses a state that
 * doesn't fit, and change the stored object in place. Reads differ by side: the customer's go
 * through forCustomer, the others show the whole sheet.
 */
import dayjs from 'dayjs';
import type { LiaisonReply, LiaisonSheet } from '../../src/modules/contactList/api';
import { collection } from './base/collection';
import { may } from './base/permissions';
import { samplePicture } from './base/pictures';
import { allow, backEnd, type Call, refuse } from './base/sandbox';

/** Liaison sheets. 启衡物流 is the customer, 启衡精密 does the work. */
const contact = backEnd('contact');

const CUSTOMER = '启衡物流';
const DEVELOPER = { companyName: '启衡精密', tenantId: 1 };
const projects = [
  { projectId: '1', projectName: '仓库扫码出入库' },
  { projectId: '2', projectName: '运输看板二期' },
];
/**
 * The place in the list becomes the typeValue, from 0 for 功能优化 to 3 for 数据处理, and replies store
 * that number. The check of a reply uses it as an index, so value and place must stay equal, and a
 * new type belongs at the end.
 */
const demandTypes = ['功能优化', '程序缺陷', '新增需求', '数据处理'].map((typeName, typeValue) => ({
  typeName,
  typeValue,
}));

/** How a sheet stands for development and for the customer after each step. */
const after = {
  raised: { status: 0, customerStatus: 0 },
  rejected: { status: 1, customerStatus: 2 },
  answered: { status: 3, customerStatus: 1 },
  failed: { status: 2, customerStatus: 1 },
  passed: { status: 4, customerStatus: 3 },
};

type Sheet = LiaisonSheet & { id: string };

const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');
/**
 * With an empty path this gives the bare prefix, which stored uses to strip it off again.
 */
const kept = (path: string) => `/files/${path}`;
/**
 * Adds whole hundredths, so that fractions don't drift: '16' and '4.5' become 1600 and 450, and
 * 2050 / 100 gives 20.5. No replies give 0.
 */
const total = (replies: LiaisonReply[]) =>
  replies.reduce((sum, { workTime }) => sum + Math.round(Number(workTime) * 100), 0) / 100;

/**
 * What a sheet gains when it is answered. The lookup of the type name asserts a match, so
 * demandType must have been checked before. Somebody with several replies is named once.
 */
const answered = (replies: LiaisonReply[]) => ({
  ...after.answered,
  workTime: total(replies),
  assignToNameList: [...new Set(replies.map(({ assignToName }) => assignToName))],
  liaisonDemandHandleList: replies.map((reply) => ({
    ...reply,
    demandTypeValue: reply.demandType,
    demandTypeName: demandTypes.find(({ typeValue }) => typeValue === reply.demandType)!.typeName,
  })),
});

export const sheets = collection<Sheet>('liaison', (company) => {
  // The number must belong to somebody, since destructuring a missing person throws. The two
  // fields are named as a reply has them, ready to be spread into one.
  const person = (number: string) => {
    const { userGuid: assignToId, realName: assignToName } = company.person(company.guidOf(number))!;
    return { assignToId, assignToName };
  };
  const sample = (
    id: string,
    days: number,
    title: string,
    [project, pictures]: [place: number, pictures: string[]],
    state: Partial<Sheet>,
  ): Sheet => {
    const time = dayjs().subtract(days, 'day').hour(9).minute(38).second(0).format('YYYY-MM-DD HH:mm:ss');
    // The state comes last and so overrides the raised one that each sample starts from. The code
    // ends in three digits: id '1' is padded to '01' behind a fixed 0, which gives 001.
    return {
      id,
      liaisonId: id,
      title,
      code: `LL-${dayjs(time).format('YYMMDD')}-0${id.padStart(2, '0')}`,
      companyName: CUSTOMER,
      implementCompanyName: DEVELOPER.companyName,
      ...projects[project]!,
      createTime: time,
      submitTime: time,
      isSign: false,
      demandPictureList: pictures.map((words) => ({ url: kept(samplePicture(words)) })),
      ...after.raised,
      ...state,
    };
  };
  const reports: LiaisonReply[] = [
    {
      demandName: '导出报表缺少班组列',
      demandType: 0,
      replyComments: '报表模板增加班组和班次两列，历史数据一起补齐。',
      workTimeString: '3 个工作日',
      workTime: '16',
      ...person('20419'),
    },
    {
      demandName: '扫码后页面偶尔停住',
      demandType: 1,
      replyComments: '扫码枪连续触发两次所致，改为只认第一次。',
      workTimeString: '1 个工作日',
      workTime: '4.5',
      ...person('20420'),
    },
  ];
  // Digits and colons are no dayjs tokens, so 15:20:00 comes out as written.
  const review = { auditTime: dayjs().subtract(2, 'day').format('YYYY-MM-DD 15:20:00'), demandAuditTime: now() };
  // The first sample stands at answered and yet carries a failed audit, as a sheet does that was
  // failed and answered again: a new answer leaves the audit fields in place. In the third,
  // after.passed must follow answered, which sets a status of its own.
  return [
    sample('1', 3, '报工报表和扫码的两处改进', [0, ['报表截图', '扫码枪']], {
      ...answered(reports),
      ...review,
      auditOpinion: 1,
      auditRemarks: '第二条请写明什么时候上线。',
    }),
    sample('2', 1, '出库单要能按车牌筛选', [1, ['出库单']], {}),
    sample('3', 9, '看板夜班数据晚一天', [1, ['夜班看板']], {
      ...answered(reports.slice(1)),
      ...review,
      ...after.passed,
      auditOpinion: 2,
      auditRemarks: '',
    }),
    sample('4', 14, '把旧系统的照片也搬过来', [0, ['旧系统']], { ...after.rejected, demandAuditTime: now() }),
  ];
});

/**
 * These four are guards and not tests: the handlers call them first, as statements, and ignore
 * what they return.
 */
const isCustomer = ({ me }: Call) => allow(may(me, 'CustomerContactList'));
const isDeveloper = ({ me }: Call) => allow(may(me, 'DevContactList'));
const isBusiness = ({ me }: Call) => allow(may(me, 'BusinessContactList'));
const seesAll = ({ me }: Call) => allow(may(me, 'DevContactList') || may(me, 'BusinessContactList'));

/** The sheet that is acted on, as long as that fits where it stands. */
function sheetIn({ company, args }: Call, ...states: number[]) {
  const sheet = sheets(company).get(args.liaisonId);
  // Relies on refuse not returning; otherwise the sheet would be handed out in spite of its state.
  if (!states.includes(sheet.status!)) refuse('这份联络单的状态已经改变，请重新打开');
  return sheet;
}

/** A picture that was uploaded here before. */
const stored = ({ company }: Call, path: unknown) => {
  // Takes the prefix off, because the company knows its files by the bare path, while the sheet
  // keeps the path as it was given.
  if (!company.file(String(path).replace(kept(''), ''))) refuse('图片没有上传成功，请重新添加');
  return String(path);
};

/** What the company says to itself about an answer isn't the customer's, nor is an answer that hasn't passed. */
function forCustomer(sheet: Sheet) {
  // Names what is held back, and everything else lands in open. A new internal field has to be
  // added here, or the customer will see it. The customer still gets customerStatus in place of
  // status.
  const { status, workTime, assignToNameList, auditOpinion, auditRemarks, auditTime, ...open } = sheet;
  return status === after.passed.status ? open : { ...open, liaisonDemandHandleList: [] };
}

contact.get('/api/Liaison/GetAllPagingBasicToCustomer', 'Page Rows', (call) => {
  isCustomer(call);
  const { rows, total } = sheets(call.company).page(call.args);
  return { rows: rows.map(forCustomer), total };
});
/**
 * Stands for no filter. The states in after run from 0 to 4, so 5 is free.
 */
const EVERY_STATE = 5;
contact.get('/api/Liaison/GetAllPagingBasicToDev', 'Status Page Rows', (call) => {
  seesAll(call);
  const wanted = Number(call.args.Status);
  return sheets(call.company).page(call.args, ({ status }) => wanted === EVERY_STATE || status === wanted);
});
contact.get('/api/Liaison/GetDetailedToCustomer', 'LiaisonId', (call) => {
  isCustomer(call);
  return forCustomer(sheets(call.company).get(call.args.LiaisonId));
});
contact.get('/api/Liaison/GetDetailedToDev', 'LiaisonId', (call) => {
  seesAll(call);
  return sheets(call.company).get(call.args.LiaisonId);
});
contact.get('/api/Customer/GetBasicInfo', '', (call) => {
  isCustomer(call);
  return {
    companyName: CUSTOMER,
    implementCompanyName: DEVELOPER.companyName,
    implementCompanyTenantId: DEVELOPER.tenantId,
    customerProjects: projects,
  };
});
contact.get('/api/Liaison/GetDemandTpye', '', () => demandTypes);

contact.post('/api/Liaison/Upload', '', ({ company, files }) => {
  const pictures = files.filter(({ field }) => field === 'ImgFiles');
  if (!pictures.length) refuse('请选择图片');
  // One file that isn't an image refuses the whole upload. A path without a stored file gives
  // undefined here and is refused as well.
  if (pictures.some(({ path }) => !company.file(path)?.type.startsWith('image/'))) refuse('只能上传图片');
  return pictures.map(({ path }) => ({ filePath: kept(path) }));
});

// The names of both companies are among the arguments, but the sheet takes them from the
// constants.
contact.post(
  '/api/Liaison/CreateLiaison',
  'projectId implementCompanyTenantId customerProject companyName implementCompanyName title attachmentList',
  (call) => {
    isCustomer(call);
    const { projectId, title, attachmentList } = call.args;
    const project = projects.find((each) => each.projectId === projectId) ?? refuse('请选择项目名称');
    if (!title || !attachmentList.length) refuse('请填写标题并上传图片');
    const demandPictureList = (attachmentList as unknown[]).map((path) => ({ url: stored(call, path) }));
    const time = now();
    // Both liaisonId and code depend on the id that add gives out, so they start empty and are
    // filled in straight afterwards.
    const sheet = sheets(call.company).add({
      liaisonId: '',
      title,
      ...project,
      companyName: CUSTOMER,
      implementCompanyName: DEVELOPER.companyName,
      code: '',
      createTime: time,
      submitTime: time,
      isSign: false,
      demandPictureList,
      ...after.raised,
    });
    // The code takes the last three characters of the id: 1042 on 9 March 2027 would give
    // LL-270309-042.
    Object.assign(sheet, { liaisonId: sheet.id, code: `LL-${dayjs().format('YYMMDD')}-${sheet.id.slice(-3)}` });
    return null;
  },
);

contact.post('/api/Liaison/RejectDemand', 'liaisonId', (call) => {
  isDeveloper(call);
  // A rejected sheet stays so: no handler here accepts that state.
  Object.assign(sheetIn(call, after.raised.status), after.rejected, { demandAuditTime: now() });
  return null;
});

contact.post('/api/Liaison/CreateOrUpdateReplyByDev', 'liaisonId replies', (call) => {
  isDeveloper(call);
  // An answered sheet may be answered again until it is audited, and the new replies replace the
  // old ones as a whole.
  const sheet = sheetIn(call, after.raised.status, after.failed.status, after.answered.status);
  // All replies are checked before the sheet is touched, so a refusal leaves it as it was. The
  // name comes from the person found, whatever the caller sent. A workTime of '0', '' or 'abc'
  // fails, because Number gives 0 or NaN and neither is above 0.
  const replies = (call.args.replies as LiaisonReply[]).map((reply) => {
    const person = call.company.person(reply.assignToId) ?? refuse('请选择指派人员');
    if (!demandTypes[reply.demandType]) refuse('请选择问题类型');
    if (!reply.demandName || !reply.replyComments || !(Number(reply.workTime) > 0)) refuse('答复没有填完整');
    return { ...reply, assignToName: person.realName };
  });
  if (!replies.length) refuse('请输入技术答复');
  Object.assign(sheet, answered(replies), { demandAuditTime: now() });
  return null;
});

contact.post('/api/Liaison/ApproveAndCC', 'liaisonId auditOpinion', (call) => {
  isBusiness(call);
  const sheet = sheetIn(call, after.answered.status);
  const { auditOpinion, auditRemarks = '' } = call.args;
  // 1 fails the sheet and 2 passes it. The comparison is strict, so the text '2' is refused.
  if (![1, 2].includes(auditOpinion)) refuse('请选择审核意见');
  if (auditOpinion === 1 && !auditRemarks) refuse('请写明不通过的原因');
  // Failing leaves customerStatus at 1, as it was when answered, so the customer sees no change.
  Object.assign(sheet, auditOpinion === 2 ? after.passed : after.failed, {
    auditOpinion,
    auditRemarks,
    auditTime: now(),
  });
  return null;
});

contact.post('/api/Liaison/ConfirmAndSignLiaison', 'liaisonId signPictureUrl', (call) => {
  isCustomer(call);
  const sheet = sheetIn(call, after.passed.status);
  // Signing leaves the status at passed, so this flag alone stops a second signature.
  if (sheet.isSign) refuse('这份联络单已经签过字');
  // The picture is checked while the arguments are built, before anything is assigned, so a
  // refused one leaves the sheet unsigned.
  Object.assign(sheet, { isSign: true, signPictureUrl: stored(call, call.args.signPictureUrl), endTime: now() });
  return null;
});
