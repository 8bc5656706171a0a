import { AppConfig } from '@/config/AppConfig';

/** A day and hour at the company, "2027-03-09 07:30:00", as an instant, wherever the phone is. */
export const instant = (moment: string) =>
  new Date(`${moment.replace(' ', 'T')}${AppConfig.COMPANY_UTC_OFFSET}`).toISOString();
