import { client } from '@/api/client';
import { FKApiService as shared } from '@/api/FKApiService';

/** One of a list that the company keeps itself: its reception levels, its kinds of visitors. Records carry the `code`. */
export interface AttributeValue {
  id: string;
  text: string;
  code: string;
  memo?: string | null;
  sort?: number;
}

export interface Visitor {
  userName: string;
  phoneNumber: string;
  /** Their post. */
  role?: string | null;
  idCard?: string | null;
  /** The path of the stored photo of their identity card. */
  idCardImg?: string | null;
  /** 0 for the main visitor, 1 for the others. */
  sort: number;
}
/** A visitor of a visit that was registered at the gate. */
export interface VisitorRecordMember extends Visitor {
  id: string;
  visitorRecordGuid: string;
  memberId: string;
  tenantId: number;
}
export interface Car {
  carLicense: string;
}

/** How an invitation came about: 0 by the poster, 1 by WeChat, 2 at the gate. */
export type Channel = 0 | 1 | 2;

export interface InvitationRow {
  id: string;
  userName: string;
  totalPeople: number;
  imageUrl?: string | null;
  auditStatus: number;
  auditStatusName: string;
  company?: string | null;
  memo?: string | null;
  createTime?: string;
}

interface InvitationFields {
  invitationType: Channel;
  company?: string | null;
  startTime?: string | null;
  endTime?: string | null;
  visitorsTypeCode?: string | null;
  receptionLevel?: string | null;
  intervieweeId?: string | null;
  memo?: string | null;
  auditStatus: number;
  isInvitation?: boolean;
}
interface InvitationParts {
  tenantId: number;
  invitationRecordMemberEditDtos: Visitor[];
  invitationRecordCarEditDtos: Car[];
}
export interface Invitation extends InvitationParts {
  invitationRecord: InvitationFields & {
    id: string;
    intervieweeName?: string | null;
    visitorsTypeName?: string | null;
    receptionLevelName?: string | null;
  };
}
export interface InvitationBody extends InvitationParts {
  invitationRecord: InvitationFields & { id?: string };
}

/** What every list of visits tells of one. */
export interface VisitRow {
  visitorRecordGuid: string;
  userName: string;
  peopleTotal: number;
  imageUrl?: string | null;
  createTime: string;
}
export interface GateRecord extends VisitRow {
  autoPassed?: boolean;
  /** Identity cards of its visitors are still missing. */
  isORC?: boolean;
  intervieweeOrgName?: string | null;
}
export interface BookEntry extends VisitRow {
  companyName?: string | null;
  isRead?: boolean;
}
export interface BusinessRow extends VisitRow {
  companyName?: string | null;
  /** False while the visit has no business receipt. */
  isBusiness?: boolean;
}
export interface ReceptionRow extends VisitRow {
  id: string;
  /** 0 before it has begun. */
  status: number;
  statusName: string;
  intervieweeOrgName?: string | null;
}

/** What the gate says to a visitor's code. */
export interface GateVerdict {
  receptionLevelName?: string | null;
  /** Null when no identity card is missing. */
  visitorRecordMembers?: Visitor[] | null;
  isPass?: boolean;
}

/** A visit as its host and the visitor book see it. */
export interface VisitFacts {
  intervieweeOrgName?: string | null;
  interviewee?: string | null;
  visitTimeStart?: string | null;
  visitTimeEnd?: string | null;
  memo?: string | null;
  visitorsTypeName?: string | null;
  receptionLevelName?: string | null;
}
export interface StoredFile {
  filePath: string;
}
export interface Reception extends VisitFacts {
  receptionLevel?: string | null;
  /** When it began. */
  receptionTime?: string | null;
  /** When it was over. */
  finishTime?: string | null;
  tenantId: number;
  visitorRecordMembers: VisitorRecordMember[] | null;
  visitorRecordCars: Car[] | null;
}
export interface BusinessReceipt {
  progressContext?: string | null;
  /** In yuan. */
  claimingExpenses?: number | string | null;
  files?: StoredFile[] | null;
}
export interface ReceptionReceipt {
  context?: string | null;
  receptionTime?: string | null;
  finishTime?: string | null;
  files?: StoredFile[] | null;
}
export interface BookRecord {
  visitorRecord: VisitFacts;
  visitorRecordMemberDtos: VisitorRecordMember[] | null;
  visitorRecordCarDtos: Car[] | null;
  visitorRecordReception?: ReceptionReceipt | null;
  visitorRecordBusiness?: BusinessReceipt | null;
}

/** A card by which another company invites the signed-in person. */
export interface InvitationCard {
  id: string;
  invitationRecordId: string;
  companyName: string;
  /** 0 still to be used, 1 used, 2 expired. */
  status: number;
}

/** How the company receives visitors; one record for all. */
export interface VisitorConfig {
  id: string;
  isWeiXinInvitation: boolean;
  isPosterInvitation: boolean;
  isOnSiteRegistration: boolean;
  /** The hours in which a pass opens the gate, "08:00". */
  startTime?: string | null;
  endTime?: string | null;
}

/** Somebody whom visitors may come to see. */
export interface Interviewee {
  id: string;
  operatorId: string;
  operatorName: string;
  imageUrl?: string | null;
}

const { get, post, postGet, list, load } = client();
const { list: listByPage } = client({ pageFields: ['Page', 'Rows'] });
const at = (action: string) => `/api/Visitor/${action}`;

/** The visitor operations of the main back end, with those that the pickers call as well. */
export const FKApiService = {
  ...shared,

  // Invitations
  GetInvitationRecordByPageOfAudit: list<{ auditStatus: number; type: number }, InvitationRow>(
    at('GetInvitationRecordByPageOfAudit'),
  ),
  GetInvitationRecordInfo: get<{ id: string }, Invitation | null>(at('GetInvitationRecordInfo')),
  AddInvitationRecordWX: post<InvitationBody>(at('AddInvitationRecordWX')),
  EditInvitationRecord: post<InvitationBody>(at('EditInvitationRecord')),
  AuditInvitationRecord: post<{ id: string; isPass: boolean }>(at('AuditInvitationRecord')),
  /** Stores the photo of an identity card, the form's `file`, and answers its path. */
  UploadIDCard: post<FormData, string>(at('UploadIDCard')),
  GetInvitationCard: list<{ status: number }, InvitationCard>(at('GetInvitationCard')),

  // At the gate
  CheckVisitorRecordDoorer: post<{ code: string }, GateVerdict | null>(at('CheckVisitorRecordDoorer')),
  /** `times` counts the days back. */
  GetVisitorRecordScanListByPage: list<{ isAll: boolean; times?: number }, GateRecord>(
    at('GetVisitorRecordScanListByPage'),
  ),
  GetVisitorRecordScanAutoListByPage: list<{ type: 2; visitorsTypeCode: string | null }, BookEntry>(
    at('GetVisitorRecordScanAutoListByPage'),
  ),
  GetVisitorRecordMemberList: get<{ id: string }, VisitorRecordMember[] | null>(at('GetVisitorRecordMemberList')),
  EditVisitorRecordMember: post<VisitorRecordMember & { isOCR: boolean }>(at('EditVisitorRecordMember')),

  // Receiving visitors
  GetVisitorRecordReceptionList: get<{ receptionLevel: string | null }, ReceptionRow[] | null>(
    at('GetVisitorRecordReceptionList'),
  ),
  GetVisitorRecordReception: get<{ id: string }, Reception | null>(at('GetVisitorRecordReception')),
  BeginReceive: post<{ id: string }>(at('BeginReceive')),
  EditReceptionLevel: post<{ id: string; receptionLevel: string | null }>(at('EditReceptionLevel')),
  FinishReceive: post<FormData>(at('FinishReceive')),
  /** `status`: 1 those that wait for a receipt, 2 those that have one, 0 both. */
  GetVisitorRecordBusinessList: list<{ status: number }, BusinessRow>(at('GetVisitorRecordBusinessList')),
  GetVisitorRecordBusiness: get<{ id: string }, BusinessReceipt | null>(at('GetVisitorRecordBusiness')),
  AddVisitorRecordBusiness: post<FormData>(at('AddVisitorRecordBusiness')),

  // The visitor book
  GetVisitorRecordAccountPaged: list<{ type: 2; visitorsTypeCode: string | null }, BookEntry>(
    at('GetVisitorRecordAccountPaged'),
  ),
  GetVisitorRecordAccountDetail: get<{ id: string }, BookRecord | null>(at('GetVisitorRecordAccountDetail')),

  // Settings
  GetSysConfig: load<VisitorConfig | null>(at('GetSysConfig')),
  /** Changes only what is given. */
  EditSysConfig: post<Partial<VisitorConfig>>(at('EditSysConfig')),
  GetAttrValueTenantList: get<{ code: string }, AttributeValue[] | null>(at('GetAttrValueTenantList')),
  AddAttrValueTenant: post<{ text: string; attrDefCode: string }>(at('AddAttrValueTenant')),
  EditAttrValueTenant: post<AttributeValue & { attrDefCode: string }>(at('EditAttrValueTenant')),
  SortAttrValueTenant: post<{ attrValueTenantEditDtos: AttributeValue[] }>(at('SortAttrValueTenant')),
  DelteAttrValueTenant: post<{ id: string }>(at('DelteAttrValueTenant')),
  GetOperatorIntervieweeList: listByPage<{ filter?: string }, Interviewee>(at('GetOperatorIntervieweeList')),
  AddOperatorIntervieweeList: post<{ operatorIntervieweeEditDtos: { operatorId: string }[] }>(
    at('AddOperatorIntervieweeList'),
  ),
  /** Puts these in this order, in the places that they have among all. */
  SortOperatorInterviewee: post<{ list: Interviewee[] }>(at('SortOperatorInterviewee')),
  DeleteOperatorIntervieweeList: post<{ list: string[] }>(at('DeleteOperatorIntervieweeList')),

  // The standing codes of the poster and of the gate
  GetCompanyName: load<string | null>(at('GetCompanyName')),
  /** The channel's code, the same until it is replaced. */
  AddInvitationTemplate: postGet<{ type: Channel }, string>(at('AddInvitationTemplate')),
  AfreshInvitationTemplate: post<{ type: Channel }>(at('AfreshInvitationTemplate')),
};

/** The lists that the company keeps itself, by their codes. */
export const RECEPTION_LEVELS = '00001';
export const VISITOR_CATEGORIES = '00002';
