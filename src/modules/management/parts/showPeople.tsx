/*
 * Opens a sheet with a list of people. The caller passes a `load` function rather than the people,
 * so `Loaded` can deal with the request and show 暂无人员 for an empty list. The rows then go through
 * `VirtualRows`.
 */
import type { ReactNode } from 'react';
import { Loaded } from '@/components/Loaded';
import { VirtualRows } from '@/components/list/VirtualRows';
import { show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { PersonLine } from '@/components/PersonLine';
import { getAvatarUrl } from './avatar';

/**
 * Callers bring their own records into this shape, as `showLevel` does. A missing name shows as
 * "--", and `avatar` may be a bare path, since `getAvatarUrl` completes it.
 */
export interface ShownPerson {
  personName?: string;
  avatar?: string;
  note?: string;
  /** At the right end. */
  side?: ReactNode;
}

/** Lays the people behind a figure over the screen. */
export const showPeople = (title: string, load: () => Promise<ShownPerson[]>) =>
  show<void>(({ visible, answer }) => (
    <Sheet visible={visible} title={title} onClose={answer}>
      <div className="px-4 pb-5">
        <Loaded place="card" empty="暂无人员" load={load}>
          {(people) => (
            <VirtualRows rows={people}>
              {({ personName = '--', avatar, note, side }) => (
                <div className="py-3">
                  <PersonLine name={personName} url={getAvatarUrl(avatar)} note={note}>
                    {side}
                  </PersonLine>
                </div>
              )}
            </VirtualRows>
          )}
        </Loaded>
      </div>
    </Sheet>
  ));
