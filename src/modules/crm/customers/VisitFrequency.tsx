/*
 * Shows a customer's visit interval and reminder lead in one row, and lets a press change them in
 * a sheet. The sheet's answer goes through askAndSend, is merged with a fresh read and posted, and
 * the row reloads once that has succeeded. While they are typed, both figures are strings of
 * digits; they become numbers only on saving.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { RetryRow } from '@/components/EmptyView';
import { FormRow } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { type OverlayProps, show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { useLoad } from '@/components/useLoad';
import { useOnePress } from '@/components/useOnePress';
import { whileHere } from '@/components/whileHere';
import { merged } from '@/utils/content';
import { askAndSend } from '../parts/askAndSend';
import { CustomerApi } from './api';

interface Frequency {
  intervalDays: number;
  remindDays: number;
}
/**
 * Serves both as placeholder and as the value saved for a blank field. The sheet's hint names 30
 * and 2 in its own words, so it has to change along with these.
 */
const usual: Frequency = { intervalDays: 30, remindDays: 2 };

/** How often the customer is to be visited. */
export const VisitFrequency = ({ customerId: id }: { customerId: string }) => {
  const load = () => CustomerApi.visitFrequency({ id });
  const { data, failed, reload } = useLoad(load, { deps: [id] });
  const { press: change } = useOnePress(async () => {
    // Held from the moment of the press, so that merged gets what the user saw. A null becomes
    // undefined, which stands for no frequency in the sheet and in the merge.
    const shown = data ?? undefined;
    // The sheet opens with what was shown unless askAndSend hands in another value to start from.
    const ask = (before = shown) => show<Frequency>((props) => <VisitModal {...props} now={before} />);
    // Reads the frequency again right before posting, so that merged has three sides: what was
    // shown, what is wanted and what is stored by now.
    const send = async (wanted: Frequency) =>
      CustomerApi.setVisitFrequency({ id, ...merged(shown, wanted, (await whileHere(load)) ?? undefined) });
    if (await askAndSend(ask, send)) await reload();
  });
  // Undefined means that nothing has loaded. Null is an answer, that no frequency is set, and goes
  // on to the row that offers to set one.
  if (data === undefined) return failed ? <RetryRow error={failed} onRetry={reload} /> : null;
  return (
    <Card className="px-4 py-1">
      <FormRow label="拜访频率" onPress={() => change()}>
        {data ? `每${data.intervalDays}天，提前${data.remindDays}天提醒` : <span className="text-mute">去设置</span>}
      </FormRow>
    </Card>
  );
};

const VisitModal = ({ visible, answer, now }: OverlayProps<Frequency> & { now?: Frequency }) => {
  // Without a frequency both fields start blank, which lets the placeholders show; a stored 0
  // stays visible as "0".
  const [interval, setInterval] = useState(String(now?.intervalDays ?? ''));
  const [remind, setRemind] = useState(String(now?.remindDays ?? ''));
  // An interval of "" or "0" is saved as 30, and "45" as 45. For the reminder only "" falls back,
  // to 2, so the text is tested before it becomes a number.
  const save = () =>
    answer({
      intervalDays: Number(interval) || usual.intervalDays,
      // 0 reminds on the day itself.
      remindDays: remind ? Number(remind) : usual.remindDays,
    });
  return (
    <Sheet
      visible={visible}
      title="拜访频率设置"
      onClose={() => answer()}
      footer={<NorBtn text="保存" onPress={save} className="min-h-12" />}
    >
      <div className="flex flex-col gap-2 px-4 pb-2">
        <p className="type-15 text-soft">要求间隔30天拜访，提前2天提醒</p>
        <Days label="设置间隔" unit="天拜访" usual={usual.intervalDays} value={interval} onChange={setInterval} />
        <Days label="设置提前" unit="天提醒" usual={usual.remindDays} value={remind} onChange={setRemind} />
      </div>
    </Sheet>
  );
};

interface DaysProps {
  label: string;
  unit: string;
  usual: number;
  value: string;
  onChange: (value: string) => void;
}
/**
 * Only digits are passed on; "12a" is dropped and the field keeps its old value. The empty string
 * passes too, or a field could not be cleared. Three characters allow 999 at most.
 */
const Days = ({ label, unit, usual, value, onChange }: DaysProps) => (
  <label className="type-15 flex min-h-12 flex-wrap items-center gap-3">
    <span className="flex-1 text-soft">{label}</span>
    <input
      inputMode="numeric"
      maxLength={3}
      placeholder={String(usual)}
      value={value}
      onChange={({ target }) => /^\d*$/.test(target.value) && onChange(target.value)}
      className="min-h-11 w-[5em] rounded-m bg-page px-3 text-right outline-none placeholder:text-mute focus:ring-2 focus:ring-select"
    />
    <span>{unit}</span>
  </label>
);
