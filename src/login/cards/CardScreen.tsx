/*
 * Runs the photographing of a card's sides, each with its own photo, reading and progress. Every
 * side is kept by its place in `sides`, and `initial`, `load` and `submit` use the same order. A
 * photo the user takes outranks both a loaded record and a slower reading of an earlier photo. The
 * button waits until no side is being read, then the check has its say before the sides are
 * submitted.
 */
import { useEffect, useRef, useState } from 'react';
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { askPhoto } from '@/components/form/askFiles';
import { CardPhoto } from '@/components/form/CardPhoto';
import { Marked } from '@/components/form/Marked';
import { sayUnread } from '@/components/form/sayUnread';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useStillOpen } from '@/components/useStillOpen';
import { useUnsavedChanges } from '@/components/useUnsavedChanges';
import { translate } from '@/translations';
import { base64Of } from '@/utils/base64';
import { type Fault, useFault } from '../useFault';
import type { CardSide, SideKind } from './sides';

interface CardScreenProps {
  guide: string;
  note?: string | false;
  sides: SideKind[];
  /** What stands on the sides at first. */
  initial?: CardSide[];
  /** Fetches what is known of them; it fills only the sides that the user hasn't photographed meanwhile. */
  load?: () => Promise<CardSide[]>;
  /** What is still wrong, by the name of the side. */
  check?: (sides: CardSide[]) => Fault<string> | undefined;
  submitText: string;
  submit: (sides: CardSide[]) => unknown;
}

/** Has the sides of a card photographed, shows what the recognition reads on them, and hands both on. */
export function CardScreen({ guide, note, sides, initial, load, check, submitText, submit }: CardScreenProps) {
  // One entry for each side; a side missing from `initial` starts as an empty object, so the later
  // lookups find something.
  const [cards, setCards] = useState<(CardSide & { reading?: boolean })[]>(
    sides.map((_, side) => initial?.[side] ?? {}),
  );
  /** The newest photo of each side: only its own reading may stand under it. */
  const taken = useRef<File[]>([]);
  const isOpen = useStillOpen();
  // Merges into the state as it is at that moment, so two sides read at once don't undo each
  // other's change.
  const put = (side: number, change: (typeof cards)[number]) =>
    setCards((before) => before.map((card, place) => (place === side ? { ...card, ...change } : card)));

  const fill = async () => {
    const known = (await load?.()) ?? [];
    // Asks `taken` after the wait, not before it, so that a photo taken during the loading keeps
    // its place.
    for (const [side, card] of known.entries()) if (!taken.current[side]) put(side, card);
  };
  // A failed first load is swallowed and leaves what `initial` gave.
  useEffect(() => void fill().catch(() => {}), []);

  const take = async (side: number) => {
    const photo = await askPhoto();
    if (!photo) return;
    // Noted before anything slow starts, and in a ref, since a running `fill` or an older `take`
    // would see only the state of its own render.
    taken.current[side] = photo;
    put(side, { photo, reading: true });
    // With photo A still being read when B is taken, A's result finds B here and is dropped; B's
    // own call ends the progress.
    const isWanted = () => taken.current[side] === photo && isOpen();
    try {
      const data = await sides[side]!.recognise(await base64Of(photo));
      if (isWanted()) put(side, { data, reading: false });
    } catch (error) {
      // When `sayUnread` returns something truthy, the old reading goes; otherwise the spread adds
      // nothing and the reading stays under the new photo.
      if (isWanted()) put(side, { ...(sayUnread(error) && { data: undefined }), reading: false });
    }
  };

  // Reading the ref here works because `take` calls `put` right after writing it, which renders
  // anew.
  useUnsavedChanges(taken.current.some(Boolean));
  const { refused, faultAt } = useFault(check?.(cards));
  const reading = cards.some((card) => card.reading);
  return (
    <Page
      onRefresh={load && fill}
      footer={
        <NorBtn
          text={reading ? '识别中…' : submitText}
          btnDisabled={reading}
          onPress={() => !refused() && submit(cards)}
        />
      }
    >
      <div className="px-1 py-2">
        <h2 className="type-17 font-semibold">{guide}</h2>
        {note && <p className="type-13 text-soft">{note}</p>}
      </div>
      {sides.map((kind, side) => (
        <Card key={kind.name} className="p-3">
          <Marked fault={faultAt(kind.name)}>
            <CardPhoto {...kind} photo={cards[side]?.photo} onPress={() => take(side)} />
          </Marked>
          {cards[side]?.data && (
            <div className={`divide-y divide-line px-1 ${cards[side].reading ? 'opacity-40' : ''}`}>
              {kind.rows(cards[side].data).map(([label, value]) => (
                <FormRow key={label} label={translate(label)}>
                  {value || <span className="text-mute">暂无</span>}
                </FormRow>
              ))}
            </div>
          )}
        </Card>
      ))}
    </Page>
  );
}
