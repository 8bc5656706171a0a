/*
 * Stores repair requests and lets people list, read, file and rate their own. `applyState` climbs
 * from held to finished: the form sets held or submitted, and the work orders write the later
 * states, or submitted again after a refusal. A request can be changed while it is held and rated
 * once when it is finished. Single requests are fetched through `ownRequest`, which turns away
 * anybody but the reporter.
 */
import dayjs from 'dayjs';
import {
  type Evaluation,
  HOLD,
  type RepairRequest,
  type RepairRequestEdit,
} from '../../../src/modules/afterSalesMaintenance/records';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { erp, filesOf, keepFiles } from '../base/erp';
import { allow, refuse } from '../base/sandbox';
import { grades } from './devices';
import { sampleRequests } from './samples';

/** What people report, until it is repaired and rated. */
const at = (path: string) => `/api/ERP/serviceMobile/${path}`;

export interface RequestRecord extends RepairRequest {
  creatorId: string;
  applyState: number;
  /** What the work order made of it is like. */
  priority?: number;
  appraisal?: Evaluation;
}

/**
 * The numbers must keep their order: `displayStatus` subtracts from them, and the work orders are
 * seeded from everything at or above ACCEPTED.
 */
const HELD = 1;
export const SUBMITTED = 2;
export const ACCEPTED = 3;
export const STARTED = 4;
export const FINISHED = 5;
/**
 * A value of `handleStatus`, not of `applyState`, so it doesn't clash with ACCEPTED.
 */
export const REFUSED = 3;

export const requests = collection<RequestRecord>('repairRequest', sampleRequests);

/**
 * The rating is reduced to yes or no here; `cusAppraiseByApplyId` gives its text.
 */
const shown = ({ creatorId: _, priority: __, appraisal, ...request }: RequestRecord): RepairRequest => ({
  ...request,
  isAppraised: !!appraisal,
});
const ownRequest = (company: Company, me: Person, id: string) => {
  const request = requests(company).get(id);
  allow(request.creatorId === me.userGuid, '只能查看自己的报修');
  return request;
};

/** The requests from the view of whoever reported them: held and submitted ones aren't accepted yet. */
const displayStatus = ({ applyState }: RequestRecord) => Math.max(applyState - 1, 1);

erp.post(at('getMyApply'), 'page rows', ({ company, me, args }) => {
  // The status asked for is 1 for held or submitted, 2 for accepted, 3 for started and 4 for
  // finished.
  const status = args.DisplayStatus ?? args.displaystatus;
  // Leaving out `isAppraised` finds rated and unrated requests alike, while false finds just the
  // unrated.
  const { rows, total } = requests(company).page(
    args,
    (request) =>
      request.creatorId === me.userGuid &&
      displayStatus(request) === status &&
      (args.isAppraised === undefined || !!request.appraisal === args.isAppraised),
  );
  return { rows: rows.map(shown), total };
});

erp.get(at(':id/applyById'), '', ({ company, me, args }) => {
  const request = ownRequest(company, me, args.id);
  return { ...shown(request), files: filesOf(company, request.id) };
});

erp.post(
  at('editApply'),
  'commitAndWaiting productName cusContactName cusContactPhone cusAddress',
  ({ company, me, args }) => {
    // `cusName` is taken out so that it isn't stored with the other fields.
    const { commitAndWaiting, uploadFiles, id, cusName: _, ...fields } = args as RepairRequestEdit;
    const known = id ? ownRequest(company, me, id) : undefined;
    // Once submitted, a request may already have become a work order, which has its own copy of
    // the customer and the memo and wouldn't follow an edit.
    if (known && known.applyState !== HELD) refuse('这份报修已经提交，不能再修改');
    const applyState = commitAndWaiting === HOLD ? HELD : SUBMITTED;
    // Given to new requests alone; a change passes no new date.
    const billDate = dayjs().format('YYYY-MM-DD HH:mm:ss');
    // A save without the device's id leaves the one that is known.
    const request = known
      ? requests(company).change(known.id, { ...fields, applyState })
      : requests(company).add({ ...fields, applyState, billDate, creatorId: me.userGuid });
    keepFiles(company, request.id, uploadFiles);
  },
);

erp.post(at('cusAppraise'), 'applyId gradeName gradeScore memo', ({ company, me, args }) => {
  const request = ownRequest(company, me, args.applyId);
  if (request.applyState !== FINISHED) refuse('服务还没有完成，不能评价');
  if (request.appraisal) refuse('您已经评价过这次服务');
  // Name and score must belong to the same grade: 满意 with 75 passes, 满意 with 100 doesn't.
  if (!grades.some(({ name, score }) => name === args.gradeName && score === args.gradeScore)) refuse('没有这个评价');
  request.appraisal = { gradeName: args.gradeName, memo: args.memo };
});
erp.get(at('cusAppraiseByApplyId/:id'), '', ({ company, me, args }) => ownRequest(company, me, args.id).appraisal);
