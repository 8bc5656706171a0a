import { client } from '@/api/client';

/** A field sign-in as its own list tells it. */
export interface FieldSignRecord {
  guid?: string;
  billDate?: string | null;
  signInPlace: string;
  leavePlace?: string | null;
  signInTime?: string | null;
  leaveTime?: string | null;
}

/** What signing in outside the works is made of, named as the attendance server names it. Positions are GCJ-02. */

/** The place of a person's last field sign-in today. */
export interface LastSign {
  place: string;
  longitude: number | string;
  latitude: number | string;
  signTime: string;
}

/** A way to travel to a field sign-in; public transport can be combined. */
export interface TravelMode {
  id: string;
  title: string;
  allowMultipleSelection?: boolean;
  disabled?: boolean;
}

export interface Car {
  id: string;
  carLicense: string;
  /** Only of the company's cars. */
  isInUse?: boolean;
}

export interface AttendanceCustomer {
  id: string;
  companyName: string;
  contactName?: string | null;
  contactPhoneNumber?: string | null;
}

/** A visit that the CRM has planned. */
export interface CrmPlan {
  id: string;
  title: string;
  customerName?: string;
  /** "2027-03-09". */
  date?: string;
}

/** A job of the after-sales service. */
export interface AfterSalesJob {
  jobId: string;
  projectName: string;
}

/** An application that an outing belongs to. */
export interface RelatedBill {
  guid: string;
  type: string;
}

export interface OutingBill {
  billGuid: string | null;
  billType: string | null;
}

/** The last outing, and whether the next thing is to sign out of it. */
export interface LastOuting {
  sign?: { guid: string; signInTime?: string | null; relationSignList?: RelatedBill[] | null } | null;
  dtTime: string;
  isEdit: boolean;
}

const { get, list, post, all, loadAll } = client();
const at = (action: string) => `/api/Attendance/${action}`;

type Guid = { operatorGuid: string };

/** Signing in outside the works. */
export const FieldSignApi = {
  /** Today's last field sign-in; `date` is the current moment. */
  GetTheLastSignlocationInfo: get<{ date: string }, LastSign | null>(at('GetTheLastSignlocationInfo')),
  /** The tenant's travel modes. */
  GetTravelModeListByMobile: all<{ tenantId: string }, TravelMode>(at('GetTravelModeListByMobile')),
  GetCurrentOperatorCarList: loadAll<Car>(at('GetCurrentOperatorCarList')),
  GetCompanyCarList: loadAll<Car>(at('GetCompanyCarList')),
  AddAttendanceSignV2: post<FormData>(at('AddAttendanceSignV2')),
  GetLastAttendanceSign: get<{ OperatorGuid: string; BillGuid: string | null }, LastOuting | null>(
    at('GetLastAttendanceSign'),
  ),
  /** "Dimension" is the latitude. */
  AddAttendanceSign: post<Guid & OutingBill & { signInPlace?: string; signLongitude: number; signDimension: number }>(
    at('AddAttendanceSign'),
  ),
  EditAttendanceSign: post<
    Guid &
      OutingBill & {
        id: string;
        signInTime: string | null;
        leavePlace?: string;
        leaveLongitude: number;
        leaveDimension: number;
      }
  >(at('EditAttendanceSign')),
  ListAttendanceCustomerInfos: all<{ Search: string }, AttendanceCustomer>(at('ListAttendanceCustomerInfos')),
  /** The days are "2027-03-09". */
  ListCRMCustomerTaskInfos: all<{ search: string; startDate: string; endDate: string }, CrmPlan>(
    at('ListCRMCustomerTaskInfos'),
  ),
  ListERPCustomerTaskInfos: all<{ search: string }, AfterSalesJob>(at('ListERPCustomerTaskInfos')),
  AddOrEditCustomerInfo: post<object>(at('AddOrEditCustomerInfo')),
  AttendanceSignList: list<Guid, FieldSignRecord>(at('AttendanceSignList')),
};
