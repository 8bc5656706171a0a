import { LeadApi } from './api';

/** Only the conversion makes a lead an opportunity, and only potential information is marked invalid. */
const closedStatuses = ['已转商机', '无效'];

export const allStatuses = { title: '线索状态', load: () => LeadApi.clueStatusCombo() };
export const openStatuses = {
  title: '线索状态',
  load: async () => (await LeadApi.clueStatusCombo()).filter(({ text }) => !closedStatuses.includes(text)),
};

/** Why a lead can't become an opportunity. */
export function conversionFault(statusName?: string): string | undefined {
  if (statusName === '已转商机') return '该线索已转为商机';
  if (statusName === '无效') return '该线索无效';
}
