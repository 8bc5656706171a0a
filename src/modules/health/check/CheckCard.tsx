/*
 * Draws the entry form for one health check and holds no state of its own. A key press or typed
 * character is turned into a new Check, mostly by the pure functions of ./check, and handed to
 * onChange; the form changes only when the parent passes that Check back in. The symptom keys come
 * from a load that may have no data, and then Missing takes their place while the healthy key, the
 * temperature and the memo can still be used.
 */
import { Card } from '@/components/Card';
import { Missing } from '@/components/Missing';
import { TextInput } from '@/components/TextInput';
import { Tick } from '@/components/Tick';
import type { useLoad } from '@/components/useLoad';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import type { SymptomOption } from '../api';
import { type Check, toggleHealthy, toggleSymptom, typeTemperature } from './check';

interface CheckCardProps {
  check: Check;
  onChange: (check: Check) => void;
  /**
   * The whole load and not just its data: the keys are drawn from the data, and Missing is given
   * the load itself when there are none.
   */
  symptoms: ReturnType<typeof useLoad<SymptomOption[]>>;
}

/** How the person is: healthy, or what they suffer from. Its keys are made for a thumb in a glove. */
export const CheckCard = ({ check, onChange, symptoms }: CheckCardProps) => {
  // With an empty list typeTemperature finds no fever entry to choose: 38 then only takes the
  // healthy mark away, and missingIn asks for a symptom before saving.
  const known = symptoms.data ?? [];
  const type = (typed: string) => {
    // A second point is refused: "36.5." is no number, so onChange isn't called and the field
    // keeps "36.5". An emptied field counts as 0, which is accepted and takes a chosen fever away.
    const next = typeTemperature(check, typed, known);
    if (next) onChange(next);
    else ToastUtils.show(translate('health.check_temperature'));
  };
  return (
    <Card className="p-3">
      <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(100px*var(--grow)),1fr))] gap-2">
        <button
          type="button"
          aria-pressed={check.healthy}
          onClick={() => onChange(toggleHealthy(check))}
          className={`type-17 col-span-full flex min-h-16 items-center gap-3 rounded-m px-4 font-semibold ${check.healthy ? 'bg-good-pale text-good ring-2 ring-good ring-inset [&>span]:border-good [&>span]:bg-good' : 'bg-page'}`}
        >
          <Tick checked={check.healthy} />
          {translate('health.body_health')}
        </button>
        {known.map(({ id, value }) => (
          <button
            key={id}
            type="button"
            aria-pressed={check.chosen.includes(id)}
            onClick={() => onChange(toggleSymptom(check, id))}
            className={`type-17 min-h-16 rounded-m px-3 font-semibold ${check.chosen.includes(id) ? 'bg-alert-pale text-alert ring-2 ring-alert ring-inset' : 'bg-page'}`}
          >
            {value}
          </button>
        ))}
      </div>
      {!known.length && (
        <div className="mt-2">
          <Missing of={symptoms} place="card" empty="没有可选的症状" />
        </div>
      )}
      <div className="mt-2 flex flex-wrap gap-2">
        <label className="flex min-h-16 flex-1 basis-[8em] items-center rounded-m bg-page px-4 focus-within:bg-card focus-within:ring-2 focus-within:ring-select">
          <span className="type-15 flex-none text-soft">体温</span>
          <input
            inputMode="decimal"
            autoComplete="off"
            value={check.temperature}
            onChange={({ target }) => type(target.value)}
            className="type-28 w-0 min-w-0 flex-1 bg-transparent text-right font-semibold outline-none"
          />
          <span className="type-15 ml-0.5 text-soft">℃</span>
        </label>
        <TextInput
          label="备注"
          value={check.memo}
          onChangeText={(memo) => onChange({ ...check, memo })}
          className="type-15 min-h-16 flex-1 basis-[5em] bg-page px-4"
        />
      </div>
    </Card>
  );
};
