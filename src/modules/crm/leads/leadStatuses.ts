import type { Tone } from '@/components/Status';
import { LeadApi } from './api';

export const CONVERTED = '已转商机';
/** Only the conversion makes a lead an opportunity, and only potential information is marked invalid. */
const closedStatuses = [CONVERTED, '无效'];

export const allStatuses = { title: '线索状态', load: () => LeadApi.clueStatusCombo() };
export const openStatuses = {
  title: '线索状态',
  load: async () => (await LeadApi.clueStatusCombo()).filter(({ text }) => !closedStatuses.includes(text)),
};

/** Why a lead can't become an opportunity. */
export function conversionFault(statusName?: string): string | undefined {
  if (statusName === CONVERTED) return '该线索已转为商机';
  if (statusName === '无效') return '该线索无效';
}

const tones: Record<string, Tone> = { 未处理: 'waiting', [CONVERTED]: 'done', 无效: 'withdrawn' };
export const leadTone = (statusName = ''): Tone => tones[statusName] ?? 'running';
