import { me } from '@/api/me';
import type { ListTab } from '@/components/list/ListScreen';
import { type AdministrativeApplication, ApprovalApi } from '../api';
import { AdministrativeRow } from './AdministrativeRow';
import { APPROVAL_APPLICATION_KINDS } from './administrative';

/** One's own requests for cars, seals and supplies, for the list of everything that one has applied for. */
export const administrativeTabs = APPROVAL_APPLICATION_KINDS.map(
  ({ title, businessType }): ListTab<AdministrativeApplication> => ({
    key: businessType,
    label: title,
    empty: `还没有${title}申请`,
    load: async (_, page, size) =>
      ApprovalApi.GetMyApprovalApplications({ applicantId: (await me()).personId, businessType }, page, size),
    row: (request) => <AdministrativeRow request={{ businessType, ...request }} />,
  }),
);
