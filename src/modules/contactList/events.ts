import { event } from '@/events/bus';

/** After what the lists and sheets of each side load again. */
export const LiaisonEvents = {
  REFRESH_CONTOMER_CONTACT_LIST: event('RefreshCustomerContactList'),
  REFRESH_DEV_CONTACT_LIST: event('RefreshDevContactList'),
  REFRESH_BUSINESS_CONTACT_LIST: event('RefreshBusinessContactList'),
};
