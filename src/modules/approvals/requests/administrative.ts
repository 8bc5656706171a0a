import { codeIn } from '../parts/status';

/** The kinds of administrative requests, in the order shown. */
export const APPROVAL_APPLICATION_KINDS = [
  { title: '用车', businessType: 'VEHICLE', form: 'AdministrativeVehicleRequest' },
  { title: '用章', businessType: 'SEAL', form: 'AdministrativeSealRequest' },
  { title: '用品', businessType: 'OFFICE_SUPPLY', form: 'AdministrativeOfficeSupplyRequest' },
] as const;

/** The form for requests of a type, if there is one. */
const getApprovalRequestPage = (businessType?: string | null) =>
  APPROVAL_APPLICATION_KINDS.find((kind) => kind.businessType === codeIn(businessType))?.form;

/** The form in which a rejected request starts anew, if its kind has one. */
export const formOfRejected = (request: { status?: string; applicationId?: string; businessType?: string }) =>
  request.applicationId && codeIn(request.status) === 'REJECTED'
    ? getApprovalRequestPage(request.businessType)
    : undefined;
