import { Fingerprint, ScanLine } from 'lucide-react';
import { translate } from '@/translations';
import type { PunchAction } from './api';

/** The server's names of the punches, as the phone's language says them. */
export const punchLabels: Record<PunchAction, string> = {
  上班打卡: 'attendance.punch_in',
  迟到打卡: 'attendance.punch_in_late',
  下班打卡: 'attendance.punch_out',
  早退打卡: 'attendance.punch_out_early',
};

interface WorkSignButtonProps {
  /** The punch that a press makes. */
  InOrOutAction?: PunchAction;
  /** Stands in place of the punch's name. */
  label?: string;
  byScan?: boolean;
  busy?: boolean;
  onPress: () => unknown;
}

/** The big key that clocks in and out. */
export const WorkSignButton = ({ InOrOutAction, label, byScan, busy, onPress }: WorkSignButtonProps) => {
  const Icon = byScan ? ScanLine : Fingerprint;
  return (
    <button
      type="button"
      aria-busy={busy}
      onClick={() => void onPress()}
      className={`type-22 flex min-h-18 w-full items-center justify-center gap-3 rounded-l bg-action px-4 py-3 font-semibold max-[359px]:gap-2 max-[359px]:px-2 text-on-action shadow-[inset_0_-4px_0_rgb(20_33_46/.14),0_12px_16px_-12px_var(--color-action)] active:translate-y-0.5 ${busy ? 'opacity-60' : ''}`}
    >
      <Icon className="box-32" />
      {label ?? translate(InOrOutAction ? punchLabels[InOrOutAction] : '')}
    </button>
  );
};
