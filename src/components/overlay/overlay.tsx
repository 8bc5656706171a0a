import type { ComponentType, ReactNode } from 'react';
import { create } from 'zustand';
import { onSessionEnd } from '@/api/session';
import { useBackCloses } from '@/navigation/history';
import { useInFront } from '@/navigation/presses';

export interface OverlayProps<Answer> {
  /** False while it slides away. */
  visible: boolean;
  /** Closes it with what the user has chosen. */
  answer: (value?: Answer) => void;
  /** The same without a value: what a `Sheet` and a `Question` do when they are closed. */
  onClose: () => void;
}

interface Entry {
  key: number;
  visible: boolean;
  draw: (props: OverlayProps<never>) => ReactNode;
  answer: (value?: unknown) => void;
}

/** What lies over the screens now. */
export const useEntries = create<Entry[]>(() => []);
const FADING = 300;
let lastKey = 0;

/**
 * Lays something over the screens and resolves with what the user answered:
 *
 *     const colour = await show<string>(({ visible, answer }) => <Colours visible={visible} onPick={answer} />);
 */
export const show = <Answer,>(draw: (props: OverlayProps<Answer>) => ReactNode) =>
  new Promise<Answer | undefined>((resolve) => {
    const key = ++lastKey;
    const answer = (value?: unknown) => {
      resolve(value as Answer | undefined);
      useEntries.setState(
        (open) => open.map((entry) => (entry.key === key ? { ...entry, visible: false } : entry)),
        true,
      );
      setTimeout(() => useEntries.setState((open) => open.filter((entry) => entry.key !== key), true), FADING);
    };
    useEntries.setState((open) => [...open, { key, visible: true, draw: draw as Entry['draw'], answer }], true);
  });

onSessionEnd(() => {
  for (const entry of useEntries.getState()) entry.answer();
});

const useFloating = create<ComponentType[]>(() => []);
/** Keeps something small over all screens, such as a recording that goes on. It draws itself only while there is one. */
export const float = (Floating: ComponentType) => useFloating.setState((all) => [...new Set([...all, Floating])], true);

const Overlay = ({ draw, visible, answer }: Omit<Entry, 'key'>) => {
  const onClose = () => answer();
  useBackCloses(visible, onClose);
  useInFront(visible);
  return draw({ visible, answer, onClose });
};

/** Draws what is laid over the screens; placed once, at the root. */
export const Overlays = () => (
  <>
    {useFloating().map((Floating, place) => (
      <Floating key={place} />
    ))}
    {useEntries().map(({ key, ...entry }) => (
      <Overlay key={key} {...entry} />
    ))}
  </>
);
