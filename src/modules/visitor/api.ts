import { client } from '@/api/client';
import { StaffApi } from '@/api/StaffApi';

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
  tenantId: string | number;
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
  /** When they come. */
  startTime?: string | null;
  endTime?: string | null;
}

/** As a list hands it on; its id alone is enough to open it. */
export type InvitationKey = Pick<InvitationRow, 'id'> & Partial<InvitationRow>;

export interface InvitationFields {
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

export interface InvitationParts {
  tenantId: string | number;
  invitationRecordMemberEditDtos: Visitor[] | null;
  invitationRecordCarEditDtos: Car[] | null;
}

export interface Invitation extends InvitationParts {
  invitationRecord: InvitationFields & {
    id: string;
    intervieweeName?: string | null;
    visitorsTypeName?: string | null;
    receptionLevelName?: string | null;
  };
}

/** What every list of visits tells of one. */
interface VisitRow {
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
  visitorRecordMembers?: (Visitor & Partial<VisitorRecordMember>)[] | null;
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

/** How the company receives visitors; one record for all. */
export interface VisitorConfig {
  /** Nothing before anybody has set something. */
  id: string | null;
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
  position?: string;
  departmentName?: string;
}

const { get, post, list, load, all } = client();
const { list: listByPage } = client({ pageFields: ['Page', 'Rows'] });

/** The visitor operations of the main back end, with those that the pickers call as well. */
export const FKApiService = {
  ...StaffApi,
  GetInvitationRecordByPageOfAudit: list<{ auditStatus: number; type: number }, InvitationRow>(
    '/api/Visitor/GetInvitationRecordByPageOfAudit',
  ),
  GetInvitationRecordInfo: get<{ id: string }, Invitation | null>('/api/Visitor/GetInvitationRecordInfo', {
    // They go back with a changed invitation as they came.
    nulls: ['idCard', 'idCardImg'],
  }),
  /** Stores the photo of an identity card, the form's `file`, and answers its path. */
  UploadIDCard: post<FormData, string>('/api/Visitor/UploadIDCard', { harmless: true }),
  GetSysConfig: load<VisitorConfig | null>('/api/Visitor/GetSysConfig'),
  GetAttrValueTenantList: all<{ code: string }, AttributeValue>('/api/Visitor/GetAttrValueTenantList'),
  GetOperatorIntervieweeList: listByPage<{ filter?: string }, Interviewee>('/api/Visitor/GetOperatorIntervieweeList'),
};

/** The lists that the company keeps itself, by their codes. */
export const RECEPTION_LEVELS = '00001';

export const VISITOR_CATEGORIES = '00002';
