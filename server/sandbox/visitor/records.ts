import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import type {
  AttributeValue,
  Car,
  Channel,
  Interviewee,
  Visitor,
  VisitorConfig,
  VisitorRecordMember,
} from '../../../src/modules/visitor/api';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { newCode } from './newCode';
import { sampleInvitations, sampleVisits } from './samples';

/** Somebody is invited, or has registered by themselves. */
export interface Invitation {
  /** Nobody can guess it: whoever knows it sees the pass. */
  id: string;
  /** What the gate reads. */
  code: string;
  type: Channel;
  /** Who invited; nobody where the visitors registered by themselves. */
  hostId?: string;
  company: string;
  startTime: string;
  endTime: string;
  visitorsTypeCode: string;
  receptionLevel: string;
  intervieweeId: string;
  memo: string;
  /** 0 to be completed, 1 waiting, 2 approved, 3 refused. */
  state: number;
  createTime: string;
  members: Visitor[];
  cars: Car[];
}

/** Visitors at the gate, and what followed. */
export interface Visit extends Omit<Invitation, 'code' | 'type' | 'hostId' | 'state' | 'members'> {
  invitationId?: string;
  receptionId: string;
  /** Whom the invitation named when the members were taken from it. */
  invited?: Visitor[];
  members: VisitorRecordMember[];
  passed: boolean;
  /** They let themselves in by a machine. */
  isSelfService?: boolean;
  isRead: boolean;
  begun?: string;
  finished?: string;
  receipt?: { context: string; files: { filePath: string }[] };
  business?: { progressContext: string; claimingExpenses: number; files: { filePath: string }[] };
}

export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');

export const invitations = collection<Invitation>('visitorInvitation', sampleInvitations, (company, day) =>
  sampleInvitations(company).flatMap((each) =>
    each.startTime.startsWith(day) ? { ...each, id: `${day}-${each.id}` } : [],
  ),
);
export const visits = collection<Visit>('visit', sampleVisits);

/** The collection numbers its records; these need ids of their own. */
export function addInvitation(company: Company, fields: Omit<Invitation, 'id' | 'code' | 'createTime'>) {
  const invitation = { ...fields, id: randomUUID(), code: newCode(), createTime: now() };
  invitations(company).all.unshift(invitation);
  return invitation;
}

export const EXPIRED = 4;
/** Where an invitation stands: one whose time is over has expired, unless it was refused before. */
export const stateOf = ({ state, endTime }: Pick<Invitation, 'state' | 'endTime'>, moment = now()) =>
  state !== 3 && endTime && endTime < moment ? EXPIRED : state;
export const stateNames = ['待完善', '待审批', '已审批', '已拒绝', '已过期'];

/** The reception levels and the kinds of visitors, each list by its own code. */
type Stored = AttributeValue & { attrDefCode: string };
const values = (attrDefCode: string, texts: string[]): Stored[] =>
  texts.map((text, index) => ({
    id: `${attrDefCode}-${index + 1}`,
    code: `${attrDefCode}${String(index + 1).padStart(3, '0')}`,
    text,
    memo: '',
    sort: index,
    attrDefCode,
  }));
export const attributes = collection<Stored>('visitorAttribute', () => [
  ...values('00001', ['普通接待', '部门接待', '公司接待', '贵宾接待']),
  ...values('00002', ['客户', '供应商', '审核老师', '面试', '施工维修']),
]);
export const nameOf = (company: Company, code?: string) =>
  attributes(company).all.find((each) => each.code === code)?.text ?? '';

export const asInterviewee = (company: Company, person: Person) => ({
  operatorId: person.userGuid,
  operatorName: person.realName,
  imageUrl: person.image ?? null,
  position: person.position,
  departmentName: company.departmentName(person),
});

/** Whom visitors may come to see: some managers, everybody of the offices, some masters of the workshops. */
export const interviewees = collection<Interviewee>('interviewee', (company) =>
  ['10001', '20107', '30101', '30211', '30212', '30213', '20108', '20420', '20421', '40310', '50417']
    .concat(Array.from({ length: 14 }, (_, index) => String(21000 + index * 30)))
    .map((number, index) => {
      const person = company.people.find((each) => each.number === number)!;
      return { id: `I${index + 1}`, ...asInterviewee(company, person) };
    }),
);

export const config = (company: Company) =>
  company.state<VisitorConfig>('visitorConfig', () => ({
    id: '1',
    isWeiXinInvitation: true,
    isPosterInvitation: true,
    isOnSiteRegistration: true,
    startTime: '00:00',
    endTime: '23:59',
  }));

/** The standing codes of the poster and of the gate. */
export const channelCodes = (company: Company) =>
  company.state<Record<string, string>>('visitorChannelCodes', () => ({ 0: randomUUID(), 2: randomUUID() }));

const switches = { 0: 'isPosterInvitation', 1: 'isWeiXinInvitation', 2: 'isOnSiteRegistration' } as const;
const names = { 0: '海报邀请', 1: '微信邀请', 2: '现场登记' };
/** Why a channel takes no invitation now. */
export const closed = (company: Company, type: Channel) =>
  config(company)[switches[type]] ? undefined : `${names[type]}已停用，请联系访客管理员`;

export const mainVisitor = (members: Visitor[]) => members.find(({ sort }) => sort === 0) ?? members[0];
/** A person is known when their card's number and its photo are there. */
export const isKnown = ({ idCard, idCardImg }: Visitor) => !!idCard && !!idCardImg;
