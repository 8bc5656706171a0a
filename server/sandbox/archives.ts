/*
 * Serves an archive of documents and the loans made from it: searching, asking for a loan,
 * deciding on it and giving the document back. A loan starts as PENDING and is decided once, as
 * PASSED or REFUSED; a passed one is out until returnTime is set. One route both files and
 * decides, depending on whether the request carries a reqId. The list of documents is fixed, while
 * loans are kept per company and begin with a few samples.
 */
import dayjs from 'dayjs';
import type { ArchivesDoc, ArchivesReqRecord } from '../../src/modules/archives/api';
import { PASSED, PENDING, REFUSED } from '../../src/modules/archives/states';
import { tell } from './attendance/applicationNews';
import { collection, pageOf } from './base/collection';
import type { Company, Person } from './base/company';
import { may } from './base/permissions';
import { allow, main, refuse } from './base/sandbox';

/** The company's archive, and who has borrowed what. */
const docs: ArchivesDoc[] = [
  ['华阳模具年度采购合同', '昆山华阳模具', 'HT-2026-018'],
  ['3 号线设备说明书', null, null],
  ['注塑机验收报告', '宁波海天', 'HT-2026-031'],
  ['启衡物流仓库租赁合同', '启衡物流', 'HT-2025-007'],
  ['质量体系内审记录', null, null],
  ['消防验收文件', null, null],
].map(([docName, docCusName, docContract], place) => ({
  docId: String(place + 1),
  docName: docName!,
  docCusName,
  docContract,
}));

/**
 * The collection works with id, the client with reqId. Both hold the same value and must stay
 * equal, because loans are looked up by the reqId that a request sends.
 */
type Loan = ArchivesReqRecord & { id: string };

const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');

const loans = collection<Loan>('archiveLoan', (company) => {
  // The planned return is seven days after the loan was asked for: with days at 0 it lies a week
  // ahead, with 12 it was five days ago. The state is spread last so that it can replace PENDING.
  const sample = (id: string, who: string, doc: number, days: number, reason: string, state: Partial<Loan>): Loan => {
    const person = company.person(company.guidOf(who))!;
    return {
      id,
      reqId: id,
      ...docs[doc]!,
      createUserGuid: person.userGuid,
      createUserName: person.realName,
      createTime: dayjs().subtract(days, 'day').hour(10).minute(20).format('YYYY-MM-DD HH:mm:ss'),
      reason,
      planReturnTime: dayjs()
        .add(7 - days, 'day')
        .format('YYYY-MM-DD 17:00'),
      approvalStatus: PENDING,
      image: person.image ?? null,
      ...state,
    };
  };
  // The third argument is a place in docs and not a docId: 1 picks the second document, whose
  // docId is '2'.
  return [
    sample('1', '20419', 1, 0, '换型时核对参数', {}),
    sample('2', '20418', 4, 3, '准备班组内审', {
      approvalStatus: REFUSED,
      auditOpinion: '内审资料请到质量部当面查阅。',
    }),
    sample('3', '20418', 1, 12, '学习设备保养', { approvalStatus: PASSED, returnTime: now() }),
    sample('4', '10001', 3, 1, '核对续租条款', { approvalStatus: PASSED }),
  ];
});

/** Leaders decide for their own people, never for themselves. */
const decides = (company: Company, me: Person, { createUserGuid }: Loan) => {
  // For an applicant who has left the company this is undefined, and the answer is then false: the
  // loan is not listed for any leader and cannot be decided.
  const applicant = company.person(createUserGuid);
  return may(me, 'FileLoanApprovalList') && applicant !== me && !!applicant && company.leads(me, applicant);
};

// Without a filter the empty string is sought, which every name contains, so all documents are
// listed. A document without a customer is matched by its name alone.
main.get('/api/ArchivesDoc/AppPageArchivesDocInfos', 'page rows', ({ args }) =>
  pageOf(
    docs.filter((doc) => [doc.docName, doc.docCusName].some((text) => text?.includes(args.filter ?? ''))),
    args,
  ),
);

const at = (action: string) => `/api/ArchivesReqRecord/${action}`;

main.get(at('PageArchivesReqRecords'), 'OperatorId page rows', ({ company, me, args }) => {
  allow(args.OperatorId === me.userGuid, '只能查看自己的借阅');
  return loans(company).page(args, ({ createUserGuid }) => createUserGuid === me.userGuid);
});

main.get(at('PageArchivesReqAuditRecords'), 'ApprovalStatusList page rows', ({ company, me, args }) => {
  // The query may hold one status or several; flat makes a list of either, so '1' becomes [1] and
  // ['1', '2'] becomes [1, 2]. If it is absent the list holds only NaN, which matches no loan.
  const wanted = [args.ApprovalStatusList].flat().map(Number);
  return loans(company).page(args, (loan) => wanted.includes(loan.approvalStatus) && decides(company, me, loan));
});

main.get(at('ListArchivesReqRecords'), 'reqId', ({ company, me, args }) => {
  const loan = loans(company).get(args.reqId);
  allow(loan.createUserGuid === me.userGuid || decides(company, me, loan), '只能查看与自己有关的借阅');
  return [loan];
});

main.post(at('CreateOrUpdateReq'), 'docId reason approvalStatus', ({ company, me, args }) => {
  const { reqId, docId, reason, planReturnTime, approvalStatus, auditOpinion = '' } = args;
  // Without a reqId this is a new request, and the block returns before the rules for deciding. An
  // approvalStatus sent along is ignored here: a new loan is PENDING.
  if (!reqId) {
    const doc = docs.find((each) => each.docId === docId) ?? refuse('请选择借阅档案');
    if (!reason) refuse('请输入借阅理由');
    allow(args.createUserGuid === me.userGuid, '不能替他人申请');
    const loan = loans(company).add({
      reqId: '',
      ...doc,
      createUserGuid: me.userGuid,
      createUserName: me.realName,
      createTime: now(),
      reason,
      planReturnTime,
      approvalStatus: PENDING,
      image: me.image ?? null,
    });
    // The id is known only once the loan has been added, so reqId starts empty and is filled in
    // here. Left empty, it would make a later decision look like a new request.
    loan.reqId = loan.id;
    return null;
  }
  const loan = loans(company).get(reqId);
  allow(decides(company, me, loan));
  // A decision is final. Without this check a second leader could turn a passed loan into a
  // refused one and the applicant would be told twice.
  if (loan.approvalStatus !== PENDING) refuse('这份申请已经处理过了');
  if (approvalStatus !== PASSED && approvalStatus !== REFUSED) refuse('不认识的审批结果');
  if (approvalStatus === REFUSED && !auditOpinion) refuse('请填写不通过原因');
  const decided = { approvalStatus, auditOpinion, auditUserId: me.userGuid, auditUserName: me.realName };
  Object.assign(loan, decided, { auditTime: now() });
  tell(company, loan.createUserGuid, `借阅申请${approvalStatus === PASSED ? '已通过' : '未通过'}`, loan.docName);
  return null;
});

main.get(at('ReturnDoc'), 'reqId', ({ company, me, args }) => {
  const loan = loans(company).get(args.reqId);
  allow(loan.createUserGuid === me.userGuid, '只能归还自己借的档案');
  // A loan that is waiting or refused was never handed out, and one with a returnTime is already
  // back. The second condition also keeps the first return time from being overwritten.
  if (loan.approvalStatus !== PASSED || loan.returnTime) refuse('这份档案不在您手里');
  loan.returnTime = now();
  return null;
});
