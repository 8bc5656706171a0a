/*
 * Shows the catalogue as large preview cards and, in edit mode, lets the user tick some of them
 * and confirm. The choice is held as bare ids, started from the params and changed by `toggle`,
 * which also guards the upper limit. Confirming looks the ids up in the loaded catalogue and
 * answers with full widgets. Until there is a catalogue with something in it, neither cards nor
 * the confirm button are drawn.
 */
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { Missing } from '@/components/Missing';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Tick } from '@/components/Tick';
import { useLoad } from '@/components/useLoad';
import { useAnswer } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { QGApiService } from '../api';
import { WidgetPicture } from './WidgetRows';
import { toggled } from './workbench';

/** The catalogue of widgets with their previews; the chosen ones are handed back in its order. */
export default function QGWidgetList() {
  const { params, back } = useScreen<'QGWidgetList'>();
  const answer = useAnswer<'QGWidgetList'>();
  const { isEditMode } = params;
  // A maximum of 0 counts as none given, just like a missing one, because of `||`.
  const maxSelect = params.maxSelect || 999;
  const catalogue = useLoad(() => QGApiService.GetComponentInfoList({}));
  const { data } = catalogue;
  // The params are read once, for the first render; afterwards the choice belongs to this screen.
  // Dropping all but the id means that names and pictures in the answer come from the catalogue
  // and not from the caller.
  const [chosen, setChosen] = useState(() => (params.selectedComponents ?? []).map(({ id }) => ({ id })));
  useHeader({ left: { label: translate('platform.cancel'), onPress: back } });

  const toggle = (id: string) => {
    const next = toggled(chosen, { id });
    // Only growth beyond the limit is refused. With a limit of 3 and 5 widgets brought along,
    // unticking one gives 4, which is above 3 but not above 5, so it passes; ticking another gives
    // 6 and is stopped.
    if (next.length > maxSelect && next.length > chosen.length)
      return void ToastUtils.show(`最多只能选择${maxSelect}个小组件`);
    setChosen(next);
  };
  // Filtering the catalogue rather than the choice gives the answer the catalogue's order and
  // leaves out ids that the catalogue doesn't hold.
  const confirm = () => answer((data ?? []).filter((widget) => chosen.some(({ id }) => id === widget.id)));
  // An empty catalogue would hand back an empty choice.
  if (!data?.length) return <Missing of={catalogue} empty="还没有组件" />;
  return (
    <Page
      top={
        <p className="type-13 px-4 pb-2 text-soft">
          已选择 {chosen.length}/{maxSelect}
        </p>
      }
      footer={
        isEditMode && (
          <NorBtn text={`确定 (${chosen.length}/${maxSelect})`} btnDisabled={!chosen.length} onPress={confirm} />
        )
      }
    >
      {data.map((widget) => {
        const checked = !!isEditMode && chosen.some(({ id }) => id === widget.id);
        return (
          <button
            key={widget.id}
            type="button"
            role="checkbox"
            aria-checked={checked}
            onClick={() => toggle(widget.id)}
            className={`relative flex-none overflow-hidden rounded-l bg-card text-left shadow-card ${checked ? 'ring-2 ring-select' : ''}`}
          >
            <span className="block" style={{ aspectRatio: widget.aspectRatio || 16 / 9 }}>
              <WidgetPicture widget={widget} className="size-full" />
            </span>
            <span className="block border-t border-line p-3">
              <strong className="type-15 block font-semibold">{widget.name}</strong>
              <span className="type-13 text-soft">{widget.description}</span>
            </span>
            {isEditMode && (
              <span className="absolute top-3 right-3">
                {checked ? (
                  <Tick checked />
                ) : (
                  <span className="box-22 grid place-items-center rounded-full bg-fill text-soft">
                    <Plus className="box-16" />
                  </span>
                )}
              </span>
            )}
          </button>
        );
      })}
    </Page>
  );
}
