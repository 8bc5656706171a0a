/*
 * Opens the shared task editor worded for a follow-up, without extra fields.
 */
import { BossTaskEditor } from './BossTaskEditor';

export default function ReplyBossTask() {
  return <BossTaskEditor text="跟进" placeholder="写下跟进内容…" />;
}
