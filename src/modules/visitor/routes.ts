/*
 * Registers the visitor screens under the names that `push` and `useScreen` use. The first type
 * argument of `route` says what a screen has to be given, the second what it answers, so a change
 * here is checked wherever the screen is opened or read. Each screen is imported by a function,
 * which puts off loading its code until that is called. Routes whose parameters can't be left out
 * carry an `example` that fits the type.
 */
import { route } from '@/navigation/route';
import type { DepartmentNode, PickedPerson } from '@/utils/people';
import type {
  BookEntry,
  BusinessRow,
  Car,
  Channel,
  GateRecord,
  GateVerdict,
  Interviewee,
  InvitationKey,
  InvitationRow,
  ReceptionRow,
  Visitor,
  VisitorRecordMember,
} from './api';
import type { InvitationListParams } from './invite/InvitationList';
import type { AttributeFormParams } from './settings/Attributes';

/**
 * Shared sample data for the examples below, made up to satisfy the types.
 */
const invitation: InvitationRow = {
  id: '1',
  userName: '顾明远',
  totalPeople: 3,
  auditStatus: 1,
  auditStatusName: '待审批',
};
/**
 * Has no declared type because it stands in for several: a gate record, a business row and a book
 * entry.
 */
const visit = { visitorRecordGuid: '1', userName: '顾明远', peopleTotal: 2, createTime: '2027-03-09 09:36:10' };
/**
 * Carries the same `visitorRecordGuid` as `visit`, so the two samples belong together.
 */
const member: VisitorRecordMember = {
  id: '1-1',
  visitorRecordGuid: '1',
  memberId: '1',
  tenantId: 1,
  userName: '顾明远',
  phoneNumber: '13915628034',
  sort: 0,
};

/** Visitors: one folder for each thing that people do. */
export const routes = {
  // Inviting
  WeChatInvitedKanban: route({ title: '微信邀请', screen: () => import('./invite/WeChatInvitedKanban') }),
  PosterInvitedKanban: route({ title: '海报邀请', screen: () => import('./invite/PosterInvitedKanban') }),
  OnSiteInvitedKanban: route({ title: '现场登记', screen: () => import('./invite/OnSiteInvitedKanban') }),
  FKWXVisitorApplyList: route<InvitationListParams | undefined>({
    title: '微信邀请',
    // The three lists of applications share one parameter type, and each can be opened without
    // any.
    screen: () => import('./invite/FKWXVisitorApplyList'),
  }),
  FKPosterVisitorApplyList: route<InvitationListParams | undefined>({
    title: '海报邀请',
    screen: () => import('./invite/FKPosterVisitorApplyList'),
  }),
  FKSceneVisitorApplyList: route<InvitationListParams | undefined>({
    title: '现场登记',
    screen: () => import('./invite/FKSceneVisitorApplyList'),
  }),
  FKAddInvitationRecordWX: route<{ item?: Pick<InvitationRow, 'id'>; title?: string; type?: Channel } | undefined>({
    title: '新建邀请',
    // An `id` is enough of an invitation to open this screen, so callers needn't hold a whole row.
    screen: () => import('./invite/FKAddInvitationRecordWX'),
  }),
  FKAddInfoVisitor: route<{ item?: Visitor } | undefined, Visitor>({
    title: '新增访客人员',
    // Answers with a `Visitor`; with an `item` it is given one to start from.
    screen: () => import('./invite/FKAddInfoVisitor'),
  }),
  FKAddInfoVisitingVehicles: route<{ item?: Car; title?: string } | undefined, Car>({
    title: '新增车辆',
    screen: () => import('./invite/FKAddInfoVisitingVehicles'),
  }),
  FKWriteLargeWords: route<{ memo?: string } | undefined, string>({
    title: '事由及备注',
    // The answer is the bare text, not an object like the `memo` that goes in.
    screen: () => import('./invite/FKWriteLargeWords'),
  }),
  FKInvitationCardBoxList: route({ title: '请柬盒', screen: () => import('./invite/FKInvitationCardBoxList') }),

  // Deciding about invitations
  FKVisitorAuditList: route<{ tabIndex?: number } | undefined>({
    title: '访客审批',
    // Names its tab by number, whereas the list of business receipts takes the tab's label.
    screen: () => import('./approve/FKVisitorAuditList'),
  }),
  FKWXInvitationRecordDetail: route<{ item: InvitationKey; isAudit?: boolean; title?: string }>({
    title: '邀请详情',
    screen: () => import('./approve/FKWXInvitationRecordDetail'),
    example: { item: invitation, isAudit: true },
  }),

  // The standing codes of the poster and of the gate
  FKDisplayInviteQRCode: route({ title: '邀请海报', screen: () => import('./poster/FKDisplayInviteQRCode') }),
  FKDisplayCheckInQRCode: route({ title: '现场登记码', screen: () => import('./poster/FKDisplayCheckInQRCode') }),
  FKResetQRCode: route({ title: '重置邀请二维码', screen: () => import('./poster/FKResetQRCode') }),

  // At the gate
  FKSecurityGuardValidationScan: route({
    title: '扫码',
    header: false,
    // The one route here that turns the header off.
    screen: () => import('./gate/FKSecurityGuardValidationScan'),
  }),
  FKSecurityGuardValidationResult: route<{ item?: GateVerdict | null }>({
    title: '验证结果',
    // `item` may be null as well as missing, and null is a verdict of its own: `verdictOf(null)`
    // is 'pass'.
    screen: () => import('./gate/FKSecurityGuardValidationResult'),
    example: { item: { receptionLevelName: '部门接待', visitorRecordMembers: null, isPass: true } },
  }),
  FKVisitorRecordList: route({ title: '访客记录', screen: () => import('./gate/FKVisitorRecordList') }),
  FKVisitorSelfPassRecordList: route({
    title: '自助通行',
    screen: () => import('./gate/FKVisitorSelfPassRecordList'),
  }),
  FKVisitorSupplementIdCardList: route<{ item: Pick<GateRecord, 'visitorRecordGuid'>; title?: string }>({
    title: '补录身份证',
    // Asks for the visit's guid alone, so any record that has one will do.
    screen: () => import('./gate/FKVisitorSupplementIdCardList'),
    example: { item: visit },
  }),
  FKSupplementInfoVisitor: route<{ item: VisitorRecordMember }>({
    title: '新增访客人员',
    screen: () => import('./gate/FKSupplementInfoVisitor'),
    example: { item: member },
  }),

  // Receiving visitors
  FKVisitorReceptionRoom: route({ title: '访客接待', screen: () => import('./receive/FKVisitorReceptionRoom') }),
  FKVisitorReceptionDetail: route<{ item: Pick<ReceptionRow, 'id' | 'visitorRecordGuid'> }>({
    title: '接待详情',
    // Both ids are needed: `id` loads and begins the reception, `visitorRecordGuid` saves its
    // level.
    screen: () => import('./receive/FKVisitorReceptionDetail'),
    example: { item: { id: 'R1', visitorRecordGuid: visit.visitorRecordGuid } },
  }),
  FKVisitorAddReceiveReceiptInfo: route<{ item: Pick<ReceptionRow, 'id' | 'visitorRecordGuid'> }>({
    title: '接待回执',
    // Its own request uses `id` alone, but the screen passes `item` on to the detail, which needs
    // the pair.
    screen: () => import('./receive/FKVisitorAddReceiveReceiptInfo'),
    example: { item: { id: 'R1', visitorRecordGuid: visit.visitorRecordGuid } },
  }),
  FKVisitorBusinessReceiptList: route<{ tab?: string } | undefined>({
    title: '商务回执',
    // `tab` is an unchecked string and has to equal one of that list's labels: 待填写, 已提交 or 全部.
    screen: () => import('./receive/FKVisitorBusinessReceiptList'),
  }),
  FKAddInfoBusinessReceipt: route<{ item: BusinessRow }>({
    title: '填写商务回执',
    // Typed as a whole row, though the form reads only `visitorRecordGuid` from it.
    screen: () => import('./receive/FKAddInfoBusinessReceipt'),
    example: { item: visit },
  }),
  FKBusinessReceiptInfoDetail: route<{ item: BusinessRow }>({
    title: '商务回执',
    // The guid stands after the spread, so '4' replaces the '1' of `visit` here and leaves the
    // shared sample as it is.
    screen: () => import('./receive/FKBusinessReceiptInfoDetail'),
    example: { item: { ...visit, visitorRecordGuid: '4' } },
  }),

  // The visitor book
  FKVisitorBookList: route({ title: '访客账本', screen: () => import('./book/FKVisitorBookList') }),
  FKVisitorBookDetail: route<{ item: BookEntry }>({
    title: '访客详情',
    screen: () => import('./book/FKVisitorBookDetail'),
    example: { item: { ...visit, visitorRecordGuid: '4' } },
  }),

  // Settings
  FKVisitorSetting: route({ title: '访客设置', screen: () => import('./settings/FKVisitorSetting') }),
  FKReceptionTimeInfo: route({ title: '允许接待时间段', screen: () => import('./settings/FKReceptionTimeInfo') }),
  FKReceptionLevelSetting: route({
    title: '接待等级设置',
    screen: () => import('./settings/FKReceptionLevelSetting'),
  }),
  FKVisitorCategorySetting: route({
    title: '访客类型设置',
    screen: () => import('./settings/FKVisitorCategorySetting'),
  }),
  FKAddInfoReceptionLevel: route<AttributeFormParams | undefined>({
    title: '新增接待等级',
    // Both attribute forms, this one and the one for categories, take the same parameters.
    screen: () => import('./settings/FKAddInfoReceptionLevel'),
  }),
  FKAddInfoVisitorCategory: route<AttributeFormParams | undefined>({
    title: '新增访客类型',
    screen: () => import('./settings/FKAddInfoVisitorCategory'),
  }),
  FKIntervieweeSetting: route({ title: '被访人员名单', screen: () => import('./settings/FKIntervieweeSetting') }),

  // Choosing people: `from: 'FKDeptTree'` in a form, or `useAsk`
  FKDeptTree: route<{ many?: boolean; chosen?: PickedPerson[] } | undefined, PickedPerson[]>({
    title: '选择部门',
    // The answer is an array even when `many` isn't set, so callers read it the same way in both
    // cases.
    screen: () => import('./pickers/FKDeptTree'),
  }),
  FKSettingSelectedIntervieweeList: route<
    { item: DepartmentNode; title?: string; chosen?: PickedPerson[] },
    PickedPerson[]
  >({
    title: '选择被访人',
    // Needs the department, as its id limits the people offered. The answer has the type of the
    // department tree's, so either can serve the same caller.
    screen: () => import('./pickers/FKSettingSelectedIntervieweeList'),
    example: { item: { id: 'D11', text: '装配三车间' } },
  }),
  FKSelectInterviewee: route<undefined, Interviewee>({
    title: '选择被访人',
    // Answers with one `Interviewee`, not with a list of picked people like the two routes above.
    screen: () => import('./pickers/FKSelectInterviewee'),
  }),
};
