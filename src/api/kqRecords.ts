import type { ApplicationKind, ApplicationState } from './KQConstants';

/** The records of attendance applications, named as the attendance server names them. */

/** A file of the picture server; `memo` is its content type. */
export interface StoredFile {
  filePath: string;
  fileName?: string;
  memo?: string;
}

/** One approver of an application, with the decision once there is one. */
export interface AuditStep {
  operatorGuid?: string;
  auditUserName: string;
  auditDate?: string | null;
  image?: string | null;
  auditStatus?: ApplicationState | null;
  auditIdea?: string | null;
}

/** Somebody whom an application names. */
export interface NamedPerson {
  operatorGuid?: string;
  operatorName: string;
  image?: string | null;
  operatorHead?: string | null;
}

/** A colleague who vouches for an application; without remark and time until they answer. */
export interface GuarantorEntry extends NamedPerson {
  remark?: string | null;
  fileList?: StoredFile[] | null;
  guarantTime?: string | null;
}

/** A field sign-in that an application may attach; an application's own list calls its `guid` `id`. */
export interface AttachedSign {
  guid: string;
  signInPlace: string;
  /** Where they signed out, if that was elsewhere. */
  leavePlace?: string | null;
  signInTime?: string | null;
  leaveTime?: string | null;
}

type Prefix = 'proposal' | 'overWork' | 'out' | 'trip' | 'dayRecord' | 'outSign';
/** A list whose name begins with the kind of its application, such as "proposalAuditDetailList". */
type KindList<Name extends string, Item> = { [Key in `${Prefix}${Name}`]?: Item[] | null };

/** An application as its lookups and lists answer it; which fields it has depends on its kind. */
export interface ApplicationRecord
  extends KindList<'AuditDetailList', AuditStep>,
    KindList<'CopyPersonList', NamedPerson>,
    KindList<'GuarantDetailList', GuarantorEntry>,
    KindList<'TogetherDetailList', NamedPerson> {
  id: string;
  operatorGuid: string;
  userName?: string;
  image?: string | null;
  createTime?: string;
  startTime?: string | null;
  endTime?: string | null;
  timeLength?: number;
  reason?: string;
  status?: ApplicationState;
  auditReason?: string | null;
  enclosureUrl?: string | null;
  imageList?: StoredFile[] | null;
  /** The leave type, or the kind of overtime. */
  type?: string;
  typeIsSubTime?: boolean;
  subTime?: number;
  place?: string;
  signGuid?: string | null;
  signList?: (Omit<AttachedSign, 'guid'> & { id: string })[] | null;
  overWorkDetails?: NamedPerson[] | null;
}

/** A make-up punch or a field sign-in supplement. */
export interface SupplementRecord extends Omit<ApplicationRecord, 'status'> {
  auditStates?: ApplicationState;
  /** Whether `remark` and `fileList` hold what was added. */
  status?: boolean;
  remark?: string | null;
  fileList?: StoredFile[] | null;
  checkInTime?: string | null;
  checkOutTime?: string | null;
  signPlace?: string;
  signTime?: string;
  memo?: string | null;
}

export interface LeaveType {
  name: string;
  /** Taken out of the overtime balance. */
  isSubTime?: boolean;
  /** Days left, where the type has a limit. */
  surplus?: number | null;
  memo?: string | null;
}

/** Who approves and who is told, and how many have to vouch. */
export interface ApplicationRule {
  ruleAuditDetailList?: { id?: string; image?: string | null; operatorName: string; name?: string }[] | null;
  ruleCopyPersonList?: { id?: string; image?: string | null; operatorName: string }[] | null;
  needSupport?: boolean;
  atLeastNumber?: number;
  /** The overtime balance, in hours. */
  countOverWorkTimes?: { times?: number | null } | null;
}

/** What the rows of an approver's and of a guarantor's list tell of an application. */
interface ApplicationSummary {
  id: string;
  type: ApplicationKind;
  typeName?: string;
  operatorName?: string;
  createTime?: string;
  startTime?: string | null;
  endTime?: string | null;
  timeLength?: number;
  reason?: string;
  /** The leave type, the kind of overtime, or the place. */
  memoName?: string;
  auditReason?: string | null;
}

/** A row of an approver's list. */
export interface AuditItem extends ApplicationSummary {
  operatorGuid?: string;
  auditStatus?: ApplicationState;
  /** The applicant has to show the code of their pass before it opens. */
  scanCodeAndSign?: boolean;
  /** Only on applications to return to work. */
  realName?: string;
  returnWorkDate?: string;
  returnWorkType?: number;
  returnTransport?: string;
  addressApp?: string;
  isFamilySymptom?: boolean;
  isOtherSymptom?: boolean;
}

/** What an approver's screen needs to find an application; a scanned code tells no more. */
export type AuditTarget = Pick<AuditItem, 'id' | 'type'> & Partial<AuditItem>;

/** A request to vouch for an application, as its guarantor sees it; some kinds bring the application's lists along. */
export interface GuaranteeRecord
  extends ApplicationSummary,
    Omit<ApplicationRecord, keyof ApplicationSummary | 'status' | 'operatorGuid'> {
  billId: string;
  /** Answered, whichever way. */
  status: boolean;
  remark?: string | null;
  fileList?: StoredFile[] | null;
}
