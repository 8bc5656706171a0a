/*
 * Gathers the CRM calls for plans, clocking in and out, invitations, special missions and customer
 * visits in one typed object. The helpers taken from `crm` turn a path into a function, with the
 * type of the query or body given first and that of the answer after it. Only the month's plans go
 * through a function written here, because their answer has to be made into rows. Refusals that
 * arrive as an answer, such as false, are left for the caller to check.
 */
import { crm } from '@/api/CrmApiService';
import { toRows } from '@/api/client';
import type { FilesRoot } from '@/api/fileGroups';
import type { RequestOptions } from '@/api/Request';
import { optional } from './planState';
import type {
  CalendarPlan,
  DayGroup,
  FollowPlanDetailInfo,
  FollowPlanRow,
  Invitation,
  NearbyCustomer,
  PlanChangeBody,
  PlanCustomer,
  PlanCustomerCounts,
  SpecialMission,
  SpecialMissionBody,
  WorkPlanBody,
} from './records';

/**
 * Taken off the object, these run without `crm` as their `this`, so they must not depend on it.
 */
const { get, post, list, all } = crm;
/**
 * `plan('taskBegin')` gives `/api/CRM/workPlan/taskBegin`. The action goes in exactly as written,
 * capitals included.
 */
const plan = (action: string) => `/api/CRM/workPlan/${action}`;
/**
 * The action decides the address, not the key in `PlanApi`: `specialPlanPage` calls
 * `AndroidGetSpecialPlanPage`.
 */
const follow = (action: string) => `/api/CRM/androidFollowPlan/${action}`;

/**
 * Both `planId` and `dispatchId` may be missing, so the type lets a visit be reported without a
 * plan. The times, the day, the people and the reminder switch are required.
 */
interface VisitRecord {
  beginTime: string;
  finishTime: string;
  velkorBeginTime?: string;
  velkorFinishTime?: string;
  planId?: string;
  dispatchId?: string;
  content?: string;
  visitResult?: number;
  /**
   * May be empty but not left out, and whoever is in it needs an id and a name.
   */
  operList: {
    contactId: string;
    contactName: string;
    contactPhone?: string;
    positionDictCode?: string;
    positionDictName?: string;
  }[];
  hours?: string;
  reporterDate: string;
  filesRoot?: FilesRoot;
  /**
   * The reminder fields match what `remindBody` returns: when this is false, the time and content
   * are undefined.
   */
  isNextRemind: boolean;
  nextRemindTime?: string;
  nextRemindContent?: string;
}
/**
 * Picked from `VisitRecord`, so a changed type of a shared field reaches both reports. The people
 * visited, the result and the reminder have no place in it.
 */
type DeskReport = Pick<
  VisitRecord,
  | 'beginTime'
  | 'finishTime'
  | 'velkorBeginTime'
  | 'velkorFinishTime'
  | 'dispatchId'
  | 'content'
  | 'hours'
  | 'reporterDate'
  | 'filesRoot'
> & { operId?: string; operName?: string };

/**
 * Limits shared by both nearby searches, whether they start from a customer or from coordinates.
 */
interface Around {
  radiusKm: number;
  maxCount: number;
  onlySameArea: boolean;
}

interface MonthQuery {
  Date: string;
  Filter?: string;
  /**
   * As a literal type it must be given, and as true; `followPlanPage` demands false in the same
   * way.
   */
  PagingSearchClose: true;
}
/**
 * Gives the answer as it comes, so that `cALGetMonthPlanList` can check it for null before making
 * rows of it.
 */
const monthPlans = get<MonthQuery, object | null>(plan('cALGetMonthPlanList'));

/** Plans and visits. Whatever is done about a plan on one of its days names the `dispatchId` of that day. */
export const PlanApi = {
  // The calendar
  /** Nothing where the server says nothing of the month: no visit begins on the strength of that. */
  async cALGetMonthPlanList(query: MonthQuery, options?: RequestOptions) {
    // Null passes through the `&&` below without reaching `toRows`. Callers have to tell it from a
    // list, and an empty list is not the same answer.
    const answer = await monthPlans(query, options);
    return answer && toRows<DayGroup>(answer);
  },
  cALMainPagePlanInfo: get<{ Date: string }, { planList?: CalendarPlan[] } | null>(plan('cALMainPagePlanInfo')),
  cALGetPlanDetailInfo: get<{ dispatchId: string; date: string }, CalendarPlan | null>(plan('cALGetPlanDetailInfo'), {
    nulls: optional,
  }),

  // Carrying a plan out
  /** False means refused. */
  TaskClockBegin: post<
    { id: string; date: string; address: string; lastSignTime?: string; filesRoot?: FilesRoot },
    boolean | null
  >(plan('taskClockBegin')),
  /** Only true means done. */
  taskClockFinish: post<{ id: string; date: string; signOutTime: string; signOutAddress: string }, unknown>(
    plan('taskClockFinish'),
  ),
  taskBegin: post<{ dispatchId: string }>(plan('taskBegin')),
  taskFinish: post<{ dispatchId: string }, boolean | null>(plan('taskFinish')),
  planClockTimes: get<{ planId: string; day: string }, { beginTime?: string; signOutTime?: string } | null>(
    plan('planClockTimes'),
  ),
  /** When work begins (上班时间) and ends (下班时间), "8:30". */
  getClockInOutTime: crm.loadAll<{ text: string; memo?: string }>(plan('getClockInOutTime')),
  androidVisitRecord: post<VisitRecord>(plan('androidVisitRecord')),
  cALInternalReporter: post<DeskReport>(plan('cALInternalReporter')),
  cALSaveRecording: post<
    {
      dispatchId: string;
      /**
       * Required here, though optional in the visit reports: a recording can't be sent without its
       * files.
       */
      filesRoot: FilesRoot;
      recordingStartTime: string;
      recordingEndTime: string;
      duration: number;
      fileName: string;
    },
    { dispatchId?: string; fileUrl?: string; filePath?: string } | null
  >(plan('cALSaveRecording')),

  // Invitations to colleagues' plans
  cALCombineTaskList: all<{ Date: string; IsReply: boolean }, Invitation>(plan('cALCombineTaskList')),
  /** 1 declines, 2 accepts. */
  cALHandleCombineTask: post<{ id: string; handleType: 1 | 2 }>(plan('cALHandleCombineTask')),

  // Plans themselves
  androidPlanCreate: post<WorkPlanBody>(follow('androidPlanCreate')),
  androidPlanChange: post<PlanChangeBody>(follow('androidPlanChange')),
  /** What the way to a customer costs. */
  calculateDistance: get<{ customerId: string }, number | string | null>(plan('calculateDistance')),
  /** `belongType`: 1 one's own, 2 the subordinates', 4 those in which one takes part. */
  followPlanPage: list<
    {
      belongType: number;
      filter?: string;
      planStartTime?: string;
      planEndTime?: string;
      operId?: string;
      PagingSearchClose: false;
    },
    FollowPlanRow
  >(follow('followPlanPage')),
  androidGetPlanDetailInfo: get<{ id: string }, FollowPlanDetailInfo | null>(follow('androidGetPlanDetailInfo')),
  planDelete: post<{ id: string }>(follow('planDelete')),
  androidPlanRevoke: post<{ id: string }>(follow('androidPlanRevoke')),

  // Special missions
  specialPlanPage: all<
    {
      /**
       * The filters may all be left out; only the paging switch has to be there, spelled here with
       * a small first letter.
       */
      content?: string;
      customerName?: string;
      operName?: string;
      execBeginDate?: string;
      execEndDate?: string;
      pagingSearchClose: true;
    },
    SpecialMission
  >(follow('AndroidGetSpecialPlanPage')),
  androidSpecialNewly: post<SpecialMissionBody & { filesRoot?: FilesRoot }>(follow('androidSpecialNewly')),

  // Customers whom one visits
  /** `HandleType`: 1 planned, 2 not visited yet, 3 visited. */
  androidPlanCustomerPage: list<
    {
      filter?: string;
      name?: string;
      /**
       * This and `industryCodes` are required, so choosing none means sending an empty list.
       */
      categoryIds: string[];
      industryCodes: string[];
      area?: string;
      HandleType: number;
    },
    PlanCustomer,
    PlanCustomerCounts
  >(follow('androidPlanCustomerPage')),
  getNearbyCustomers: all<{ customerId: string } & Around, NearbyCustomer>('/api/CRM/customer/getNearbyCustomers'),
  getNearbyCustomersByLocation: all<{ latitude: number; longitude: number } & Around, NearbyCustomer>(
    '/api/CRM/customer/getNearbyCustomersByLocation',
  ),
};
