/*
 * Opens the shared task editor for a new instruction, adding a priority switch and a choice of
 * several people to copy in.
 */
import { BossTaskEditor } from './BossTaskEditor';

export default function WriteBossTask() {
  return (
    <BossTaskEditor
      text="下发"
      placeholder="写下批示内容…"
      more={[
        { name: 'isTopPriority', label: '最高优先级处理', kind: 'switch' },
        { name: 'copyTo', label: '抄送给', kind: 'people', many: true, from: 'SelectPersonnelRoles' },
      ]}
    />
  );
}
