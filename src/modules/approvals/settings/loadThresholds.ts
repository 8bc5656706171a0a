import { getCurrentBossUser } from '@/api/BossKanbanService';
import { ApprovalApi } from '../api';
import type { ApprovalSettingChange, ApprovalThreshold, Person } from './rules';

/** Read as a text: an id that is written as a number may be longer than a number holds here. */
const APPROVER = /"approverId"\s*:\s*"?([\w-]+)/;

/** Whose limits there may be: the person's own, and those of whom they have ever set one. */
export function thresholdApproverIds(
  changes: readonly ApprovalSettingChange[],
  ownerId: string,
  persons: readonly Person[],
): string[] {
  const known = new Map([ownerId, ...persons.map(({ id }) => String(id))].map((id) => [id.toLowerCase(), id]));
  const named = changes
    .filter(({ settingType }) => settingType === 'THRESHOLD')
    .map(({ afterJson, beforeJson }) => APPROVER.exec(afterJson || beforeJson || '')?.[1]);
  return [...new Set([ownerId, ...named].flatMap((id) => known.get(id?.toLowerCase() ?? '') || []))];
}

/** The limits of all these people, the newest first. One list that doesn't come leaves the others alone. */
async function loadAllThresholds(approverIds: readonly string[]): Promise<ApprovalThreshold[]> {
  const lists = await Promise.all(
    approverIds.map((approverId) =>
      ApprovalApi.GetApprovalThresholdList({ approverId }, { showError: false }).catch(() => []),
    ),
  );
  const rules = new Map(lists.flatMap((list) => list ?? []).map((rule) => [String(rule.id), rule]));
  return [...rules.values()].sort((one, other) => Number(other.id) - Number(one.id));
}

/** The person who keeps the rules, as every change names them. */
export async function operator() {
  const { personId: operatorId, personName: operatorName } = await getCurrentBossUser();
  return { operatorId, operatorName };
}

export const loadChanges = async () =>
  (await ApprovalApi.GetApprovalSettingChanges({ operatorId: (await operator()).operatorId })) ?? [];
export const loadOptions = async () => (await ApprovalApi.GetApprovalSettingsOptions()) ?? {};

/** All limits that the person keeps. */
export async function loadThresholds() {
  const [changes, { persons }, { operatorId }] = await Promise.all([loadChanges(), loadOptions(), operator()]);
  return loadAllThresholds(thresholdApproverIds(changes, operatorId, persons ?? []));
}

export const nameIn = (options: readonly { code: string; name: string }[] | null | undefined, code = '') =>
  options?.find((option) => option.code === code)?.name ?? (code || '—');
