/*
 * Lets somebody choose one or several options, from a sheet that opens on a press or from boxes
 * that stand open. The options come from the field, from a function of the draft or from a load; a
 * load is waited for in LoadingChoice, and then all three ways end in Choice. There, chosen values
 * that are no longer offered are put back in front of the list before anything is drawn.
 */
import { translate } from '@/translations';
import { isEmpty } from '@/utils/isEmpty';
import { someId } from '@/utils/someId';
import { RetryRow } from '../EmptyView';
import { FormRow } from '../FormRow';
import { choose, chooseMany } from '../overlay/dialogs';
import { useLoad } from '../useLoad';
import { Boxes } from './Boxes';
import type { Option } from './fields';
import { Block, type FieldProps, labelOf, PickRow } from './parts';

/** One or several of some options. */
export function ChoiceField(props: FieldProps<'choice'>) {
  const { field, draft } = props;
  if ('load' in field) return <LoadingChoice {...props} about={field.about?.(draft)} load={() => field.load(draft)} />;
  return <Choice {...props} options={typeof field.options === 'function' ? field.options(draft) : field.options} />;
}

/** Options that come from the server. What was chosen before can be read only with them. */
function LoadingChoice({
  about,
  load,
  ...props
}: FieldProps<'choice'> & { about: unknown; load: () => Promise<Option[]> }) {
  // `about` is the only dep, because `load` is a new function each time ChoiceField renders.
  const { data, loading, failed, reload } = useLoad(load, { deps: [about] });
  // Comes before the other states, so options that are there stay in use whatever `loading` and
  // `failed` say.
  if (data) return <Choice {...props} options={data} />;
  const isWaiting = !failed || loading;
  const bone = (look: string) => (
    <div role="status" aria-label={translate('platform.loading')} className={`bone ${look}`} />
  );
  // It takes as much room as what follows.
  if (isWaiting && props.field.look === 'sheet')
    return <FormRow {...labelOf(props)}>{bone('h-5 w-24 rounded-s')}</FormRow>;
  return <Block {...props}>{isWaiting ? bone('h-12 rounded-m') : <RetryRow error={failed} onRetry={reload} />}</Block>;
}

function Choice({ options: offered, ...props }: FieldProps<'choice'> & { options: Option[] }) {
  const { field, value, draft, fixed, onChange } = props;
  // One value and a list are handled alike: 3 becomes [3], and [3, 5] stays as it is. Nothing
  // chosen gives [undefined], hence the isEmpty checks below.
  const codes = [value].flat();
  // What isn't offered any more still goes out with the form: it shows by its name, or else by its code.
  const gone = codes.filter(
    (code) => !isEmpty(code) && someId(String(code)) && !offered.some((option) => option.value === code),
  );
  const options = [
    ...gone.map((code): Option => ({ value: code, label: field.called?.(draft) || String(code) })),
    ...offered.map((option) => ({ ...option, label: translate(option.label) })),
  ];
  const chosen = codes.filter((each) => !isEmpty(each));
  const words = options
    .filter((option) => chosen.includes(option.value))
    .map((option) => option.label)
    .join('、');
  // Looks among the offered options only, so a value that is gone reports no option. Neither does
  // a list from `chooseMany`, which equals no single option's value.
  const pick = (picked: unknown) => onChange(picked, { option: offered.find((option) => option.value === picked) });
  const { label } = labelOf(props);

  if (fixed) return <FormRow label={label}>{words}</FormRow>;
  if (!options.length) return <FormRow {...labelOf(props)}>没有可选的内容</FormRow>;
  if (field.look === 'sheet') {
    // The sheet leaves disabled options out, while Boxes shows them greyed.
    const choices = options.filter((option) => !option.disabled).map((option) => ({ ...option, text: option.label }));
    const open = async () => {
      const picked = await (field.many
        ? chooseMany(choices, label, { value: chosen })
        : choose(choices, label, { value }));
      // Only undefined leaves the field as it was; an empty list is passed on as a choice.
      if (picked !== undefined) pick(picked);
    };
    return <PickRow {...props} words={words} open={open} />;
  }
  return (
    <Block {...props}>
      <Boxes
        options={options}
        chosen={chosen}
        onPick={({ value: picked }) => {
          // Pressing the chosen box again clears a single choice to null, unless the field is
          // required. With `many` a press toggles: from [1, 2], pressing 2 gives [1] and pressing
          // 3 gives [1, 2, 3].
          if (!field.many) pick(field.required || !chosen.includes(picked) ? picked : null);
          else onChange(chosen.includes(picked) ? chosen.filter((each) => each !== picked) : [...chosen, picked]);
        }}
      />
    </Block>
  );
}
