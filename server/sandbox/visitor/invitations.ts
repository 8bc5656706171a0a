/*
 * Answers the calls about invitations: listing, showing, adding, changing and approving them, and
 * listing the cards sent by other companies. An invitation made here starts at state 1, is decided
 * to 2 or 3, and goes back to 1 when it is changed. Clients don't get the stored state but what
 * stateOf makes of it and the end time at that moment. Adding and changing both run the body
 * through checked before any record is touched.
 */
import type { InvitationRow } from '../../../src/modules/visitor/api';
import type { InvitationBody } from '../../../src/modules/visitor/invite/api';
import { tell } from '../attendance/applicationNews';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { allow, main, refuse } from '../base/sandbox';
import {
  addInvitation,
  attributes,
  closed,
  EXPIRED,
  type Invitation,
  interviewees,
  invitations,
  mainVisitor,
  nameOf,
  now,
  stateNames,
  stateOf,
} from './records';

const isApprover = (person: Person) => may(person, 'VisitorAuditList');
/** Who looks after an invitation: its host, or whoever keeps the list of those that registered by themselves. */
const keeps = (person: Person, { type, hostId }: Invitation) =>
  type === 1 ? hostId === person.userGuid : may(person, type === 0 ? 'PosterInvitedKanban' : 'OnSiteInvitedKanban');

const asRow = (invitation: Invitation): InvitationRow => {
  const state = stateOf(invitation);
  return {
    id: invitation.id,
    userName: mainVisitor(invitation.members)?.userName ?? '',
    totalPeople: invitation.members.length,
    imageUrl: null,
    auditStatus: state,
    auditStatusName: stateNames[state]!,
    company: invitation.company,
    memo: invitation.memo,
    createTime: invitation.createTime,
    startTime: invitation.startTime,
    endTime: invitation.endTime,
  };
};

/** The states that a list asks for. */
function passes(wanted: number, state: number) {
  if (wanted === -1) return true;
  // -2 asks for whatever has been decided. An approved invitation whose time is over counts as 4,
  // so it shows under 4 or -1 and no longer under -2.
  return wanted === -2 ? state === 2 || state === 3 : state === wanted;
}

main.get('/api/Visitor/GetInvitationRecordByPageOfAudit', 'auditStatus type page rows', ({ company, me, args }) => {
  const type = Number(args.type);
  if (type === -1) allow(isApprover(me));
  // Type -1 is the approvers' list across the channels, without those still to be completed. The
  // stored state is filtered before asRow, the wanted one after it: a waiting invitation that
  // ended yesterday is stored as 1, passes the first filter and is then found under 4, not under
  // 1.
  const rows = invitations(company)
    .all.filter((each) => (type === -1 ? each.state > 0 : each.type === type && keeps(me, each)))
    .map(asRow)
    .filter(({ auditStatus }) => passes(Number(args.auditStatus), auditStatus));
  return pageOf(rows, args);
});

main.get('/api/Visitor/GetInvitationRecordInfo', 'id', ({ company, me, args }) => {
  const invitation = invitations(company).get(args.id);
  allow(keeps(me, invitation) || isApprover(me));
  // Pulls out what must not travel with the spread below, such as the gate's code, the host and
  // the raw state. A field added to Invitation goes to the client unless it is named here.
  const { id, type, members, cars, hostId: _, code: __, state: ___, createTime: ____, ...fields } = invitation;
  return {
    invitationRecord: {
      ...fields,
      id,
      invitationType: type,
      isInvitation: type !== 1,
      auditStatus: stateOf(invitation),
      visitorsTypeName: nameOf(company, fields.visitorsTypeCode),
      receptionLevelName: nameOf(company, fields.receptionLevel),
      intervieweeName: company.person(fields.intervieweeId)?.realName ?? '',
    },
    tenantId: 1,
    invitationRecordMemberEditDtos: members,
    invitationRecordCarEditDtos: cars,
  };
});

/** What is sent of an invitation, as far as it makes sense. */
function checked(company: Company, body: Omit<InvitationBody, 'tenantId'>) {
  const {
    company: from,
    startTime,
    endTime,
    visitorsTypeCode,
    receptionLevel,
    intervieweeId,
    memo,
  } = body.invitationRecord;
  const members = body.invitationRecordMemberEditDtos ?? [];
  const known = attributes(company).all.map(({ code }) => code);
  if (!known.includes(visitorsTypeCode ?? '')) refuse('访客类别不存在');
  if (!known.includes(receptionLevel ?? '')) refuse('接待等级不存在');
  if (!members.length || members.some(({ userName, phoneNumber }) => !userName || !phoneNumber))
    refuse('请填写来访人员的姓名和手机');
  if (!interviewees(company).all.some(({ operatorId }) => operatorId === intervieweeId)) refuse('被访人不在名单上');
  // Times compare as text, which works while both are written 'YYYY-MM-DD HH:mm'. Equal times are
  // refused too. Empty ones pass, so a caller that needs times has to ask for them itself.
  if (startTime && endTime && endTime <= startTime) refuse('结束时间不能早于开始时间');
  // now() carries seconds, so an end at 16:00 already counts as past at 16:00:00, the shorter text
  // being the smaller.
  if (endTime && endTime < now()) refuse('来访时间已经过去');
  // No id, code, type, host or state comes from the body, so assigning this result to a stored
  // invitation leaves those alone.
  return {
    company: from ?? '',
    startTime: startTime ?? '',
    endTime: endTime ?? '',
    visitorsTypeCode: visitorsTypeCode!,
    receptionLevel: receptionLevel!,
    intervieweeId: intervieweeId!,
    memo: memo ?? '',
    members,
    cars: body.invitationRecordCarEditDtos ?? [],
  };
}

main.post('/api/Visitor/AddInvitationRecordWX', 'invitationRecord', ({ company, me, args }) => {
  allow(may(me, 'WeChatInvitedKanban'));
  const off = closed(company, 1);
  if (off) refuse(off);
  const { startTime, endTime } = args.invitationRecord;
  if (!startTime || !endTime) refuse('请选择拜访时间');
  const fields = checked(company, args as InvitationBody);
  addInvitation(company, { ...fields, type: 1, hostId: me.userGuid, state: 1 });
});

/** A changed invitation has to be approved once more; its pass opens no gate until then. */
main.post('/api/Visitor/EditInvitationRecord', 'invitationRecord', ({ company, me, args }) => {
  const invitation = invitations(company).get(args.invitationRecord.id);
  allow(keeps(me, invitation));
  if (stateOf(invitation) === EXPIRED) refuse('邀请已过期，不能再修改');
  // checked runs before anything is assigned, so a refused body changes nothing. Id and code stay,
  // so the same pass works again after approval. A registration at state 0 is completed this way
  // too.
  Object.assign(invitation, checked(company, args as InvitationBody), { state: 1 });
});

main.post('/api/Visitor/AuditInvitationRecord', 'id isPass', ({ company, me, args }) => {
  allow(isApprover(me));
  const invitation = invitations(company).get(args.id);
  const state = stateOf(invitation);
  // Goes by the derived state, so a waiting invitation whose time has run out can't be approved
  // any more.
  if (state !== 1) refuse(`这份邀请${stateNames[state]}，不能再审批`);
  invitation.state = args.isPass ? 2 : 3;
  const { hostId, members, company: from } = invitation;
  const name = mainVisitor(members)?.userName ?? '访客';
  // Those who registered by themselves have no host, so there is nobody to tell.
  if (hostId) tell(company, hostId, `${name}的来访${args.isPass ? '已通过' : '没有通过'}审批`, from);
});

main.post(
  '/api/Visitor/UploadIDCard',
  '',
  ({ files }) => files.find(({ field }) => field === 'file')?.path ?? refuse('没有收到照片'),
);

/** A card by which another company has invited somebody of this one. */
interface Card {
  id: string;
  invitationRecordId: string;
  owner: string;
  companyName: string;
  /**
   * 0 while the card can be used; any other value closes it, and registering with the card sets 1.
   */
  status: number;
}
const senders: [companyName: string, status: number][] = [
  ['恒越机电有限公司', 0],
  ['天衡电子科技', 0],
  ['远岸模具有限公司', 1],
  ['华阳模具', 2],
];
export const cards = collection<Card>('invitationCard', (company) =>
  ['20418', '20107', '10001'].flatMap((number) =>
    senders.map(([companyName, status], index) => ({
      id: crypto.randomUUID(),
      invitationRecordId: `${number}${index + 1}`,
      owner: company.guidOf(number),
      companyName,
      status,
    })),
  ),
);

main.get('/api/Visitor/GetInvitationCard', 'status page rows', ({ company, me, args }) => {
  const { rows, total } = cards(company).page(
    args,
    ({ owner, status }) => owner === me.userGuid && status === Number(args.status),
  );
  return { rows: rows.map(({ owner: _, ...card }) => card), total };
});
