/*
 * Edits a draft of the chosen shortcuts, kept apart from the shared ones until the footer key
 * saves it. The available entries, the load state and `save` come from the hook in the workbench,
 * so a saved choice shows there without another load.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Bones, EmptyView, RetryRow } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Tile } from '@/components/Tile';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { MOST, type Shortcuts } from './shortcuts';

/** Lets the person choose what the workbench leads to. Leaving without the key changes nothing. */
export const ShortcutEditor = ({ shortcuts, onClose }: { shortcuts: Shortcuts; onClose: () => void }) => {
  const { available, selected, loading, failed, reload, save } = shortcuts;
  // Read once, when the editor opens; a later reload leaves the draft alone. Before any choice was
  // made it starts with the entries shown by default, and saving makes those an explicit choice.
  const [chosen, setChosen] = useState(() => selected.map(({ name = '' }) => name));
  // The order of pressing is the order kept: with a, b, c, d chosen, pressing b twice gives a, c,
  // d, b. A fifth is refused with a message, and the draft stays as it was.
  const toggle = (id: string) => {
    if (chosen.includes(id)) setChosen(chosen.filter((each) => each !== id));
    else if (chosen.length < MOST) setChosen([...chosen, id]);
    else ToastUtils.info(`最多选择 ${MOST} 个快捷入口`);
  };
  return (
    <Page
      footer={
        <NorBtn
          text="完成"
          btnDisabled={(loading && !available.length) || !!failed}
          onPress={async () => {
            // An empty draft is saved as an empty list, which shows no shortcuts; only a missing
            // list brings back the default ones. Closing waits for the save.
            await save(chosen);
            onClose();
          }}
        />
      }
    >
      {!!failed && <RetryRow error={failed} text="权限加载失败，点击重试" onRetry={reload} />}
      {available.length ? (
        <Card title="快捷入口" note={`已选 ${chosen.length}/${MOST}`}>
          <div className="grid grid-cols-[repeat(auto-fill,minmax(calc(76px*var(--font-scale)),1fr))] gap-2">
            {available.map(({ name = '', text, icon, hue }) => {
              const on = chosen.includes(name);
              return (
                <button
                  key={name}
                  type="button"
                  role="checkbox"
                  aria-checked={on}
                  onClick={() => toggle(name)}
                  className={`flex flex-col items-center gap-1.5 rounded-m px-1 py-3 ${on ? 'bg-picked font-semibold text-link ring-2 ring-select ring-inset' : 'bg-page'}`}
                >
                  <Tile icon={icon} hue={hue} size={44} />
                  <span className="type-13 text-center leading-tight text-balance">{translate(text)}</span>
                </button>
              );
            })}
          </div>
        </Card>
      ) : loading ? (
        <Bones count={2} />
      ) : (
        !failed && <EmptyView title="暂无可用入口" text="有权使用的销售功能会出现在这里" />
      )}
    </Page>
  );
};
