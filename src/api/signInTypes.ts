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
