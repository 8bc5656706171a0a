import { writtenBy } from '@/api/ids';
import { AppConfig } from '@/config/AppConfig';

/** What visitors open outside the application: whole addresses. Without a page for it there is none. */
const whole = (page: string, end: string) => (page ? new URL(page + end, location.origin).href : undefined);
/** Ids as the company's back end writes them; codes are its own words already. */
const written = (ids: string) => writtenBy(AppConfig.BASE_URL, ids);

/** Where the visitors of an invitation find their pass. */
export const passAddress = (invitationId: string) => whole(AppConfig.VISITOR_DETAIL_URL, written(invitationId));
/** Where a visitor registers whom the poster, or the code at the gate, has brought. */
export const posterAddress = (code: string) => whole(AppConfig.POSTER_CHECK_IN_URL, code);
export const siteAddress = (code: string) => whole(AppConfig.SITE_CHECK_IN_URL, code);
/** The invitation behind a card of another company. */
export const cardAddress = (card: { id: string; invitationRecordId: string }) =>
  whole(AppConfig.SELF_VISIT_RECORD_URL, written(`visitId=${card.id}&invitId=${card.invitationRecordId}`));
