import { Ellipsis } from 'lucide-react';
import { type ReactNode, useEffect, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';
import { Tabs } from '@/components/list/Tabs';
import { Missing } from '@/components/Missing';
import { NorBtn } from '@/components/NorBtn';
import { choose } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { type LoadOptions, useLoad } from '@/components/useLoad';
import { useOnePress } from '@/components/useOnePress';
import { useHeader, useScreen } from '@/navigation/useScreen';

/** Something that can be done with the record; an entry without `run` isn't offered. */
interface RecordAction {
  text: string;
  run?: (() => unknown) | false;
  /** The usual next step: it is the main key, whatever else there is. */
  main?: boolean;
  danger?: boolean;
}

export interface Section<Data> {
  key: string;
  label: string;
  draw: (data: Data) => ReactNode;
  /** Offered while this section shows: a single or a `main` one as the main key, the others under "more". */
  actions?: (data: Data) => RecordAction[];
}

interface SectionedRecordProps<Data> extends LoadOptions {
  load: () => Promise<Data | undefined>;
  /** Stands over the sections: what the record is. */
  head?: (data: Data) => ReactNode;
  sections: Section<Data>[];
  /** The key of the section that shows at first, in place of the first one. */
  begin?: string;
  /** Offered in every section. */
  actions?: (data: Data) => RecordAction[];
  footer?: (data: Data) => ReactNode;
}

/** The back end shows it to this person no more; without a sign-in it would only not know who asks. */
export const isClosed = (error: unknown) =>
  error instanceof ApiException && error.code === ApiException.ERROR_FORBIDDEN && !error.remedy;

/** A record too large for one page: its sections side by side, each with what can be done there. */
export function SectionedRecord<Data>({
  load,
  sections,
  begin,
  actions,
  head,
  footer,
  ...when
}: SectionedRecordProps<Data>) {
  const loaded = useLoad(load, when);
  const { data, failed } = loaded;
  const { back } = useScreen();
  // It went to somebody else while it was open: there is nothing left to do here.
  const isGone = !!data && isClosed(failed);
  useEffect(() => {
    if (!isGone) return;
    sayOnPage(failed);
    back();
  }, [isGone]);
  const [current, setCurrent] = useState(begin ?? sections[0]!.key);
  // A section loads when it is first opened and stays as it is while another one shows.
  const [opened, setOpened] = useState([current]);
  const section = sections.find(({ key }) => key === current) ?? sections[0]!;
  const offered = data ? [...(actions?.(data) ?? []), ...(section.actions?.(data) ?? [])].filter(({ run }) => run) : [];
  const mainKey = footer ? undefined : offered.length === 1 ? offered[0] : offered.find(({ main }) => main);
  const others = offered.filter((action) => action !== mainKey);
  const { press: more } = useOnePress(async () => {
    const choices = others.map((action) => ({ text: action.text, danger: action.danger, value: action }));
    const picked = await choose(choices, '更多操作');
    if (picked?.run) await picked.run();
  });
  useHeader({ right: others.length > 0 && { label: '更多操作', icon: Ellipsis, onPress: () => more() } });

  if (!data) return <Missing of={loaded} empty="记录不存在或已被删除" />;
  return (
    <Page
      footer={mainKey ? <NorBtn text={mainKey.text} onPress={mainKey.run || undefined} /> : footer?.(data)}
      top={
        <>
          {head?.(data)}
          <Tabs
            tabs={sections}
            current={section.key}
            onSelect={(key) => {
              setCurrent(key);
              setOpened((before) => (before.includes(key) ? before : [...before, key]));
            }}
          />
        </>
      }
    >
      {sections
        .filter(({ key }) => opened.includes(key))
        .map(({ key, draw }) => (
          <div key={key} className={key === section.key ? 'contents' : 'hidden'}>
            {draw(data)}
          </div>
        ))}
    </Page>
  );
}
