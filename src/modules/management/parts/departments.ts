/*
 * Lets the user pick a department from the personnel filters. `pickDepartment` loads the raw
 * records, `normalizeDepartments` brings them into one shape, and the id that the dialog returns
 * is turned back into the whole `Option`.
 */
import { bossKanban } from '@/api/BossKanbanService';
import { quiet } from '@/api/Request';
import { choose } from '@/components/overlay/dialogs';
import { at } from './api';
import { listOf, numberOf, pickText, type Raw } from './values';

export interface Option {
  id: string;
  label: string;
  /** How many people it holds. */
  count?: number;
}

/**
 * Each field is read under several names, and the first that holds a value wins. A record with
 * neither id nor name is dropped; one with only an id is labelled 未命名部门. A missing count becomes
 * 0.
 */
export const normalizeDepartments = (list: unknown): Option[] =>
  listOf<Raw>(list).flatMap((department) => {
    const id = pickText(department, 'deptId id departmentId');
    const label = pickText(department, 'departmentName deptName name');
    const count = numberOf(pickText(department, 'personCount count'));
    return id || label ? [{ id, label: label || '未命名部门', count }] : [];
  });

const getFilters = bossKanban.load<{ departments?: unknown } | null>(at('GetPersonnelFilters'));

/** Lets the user choose a department; `counted` says how many of its people the personnel calendar knows. */
export async function pickDepartment(chosen?: Option, { counted = false } = {}) {
  // Filled by the loader inside the dialog and kept out here, because `choose` gives back only an
  // id. If no option has that id, the result is undefined.
  let options: Option[] = [];
  const id = await choose(
    async () => {
      options = normalizeDepartments((await getFilters(quiet))?.departments);
      return options.map(({ id, label, count }) => ({
        value: id,
        text: label,
        note: counted && count ? `${count}人` : undefined,
      }));
    },
    '选择部门',
    { value: chosen?.id },
  );
  return options.find((option) => option.id === id);
}
