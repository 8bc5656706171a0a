import { getCurrentBossUser } from '@/api/BossKanbanService';
import { ApprovalApi } from '../api';
import type { ApprovalSettingChange, ApprovalThreshold, Person } from './rules';

/** Whose limits there may be: the person's own, and those of whom they have ever set one. */
export function thresholdApproverIds(
  changes: readonly ApprovalSettingChange[],
  ownerId: string,
  persons: readonly Person[],
): string[] {
  const known = new Set([ownerId, ...persons.map(({ id }) => String(id))]);
  const named = changes.flatMap(({ settingType, afterJson, beforeJson }) => {
    if (settingType !== 'THRESHOLD') return [];
    try {
      const { approverId } = JSON.parse(afterJson || beforeJson || '{}') ?? {};
      return approverId ? [String(approverId)] : [];
    } catch {
      return [];
    }
  });
  return [...new Set([ownerId, ...named].filter((id) => id && known.has(id)))];
}

/** The limits of all these people, the newest first. One list that doesn't come leaves the others alone. */
export async function loadAllThresholds(approverIds: readonly string[]): Promise<ApprovalThreshold[]> {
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

export const nameIn = (options: readonly { code: string; name: string }[] | null | undefined, code = '') =>
  options?.find((option) => option.code === code)?.name ?? (code || '—');
