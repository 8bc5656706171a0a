/*
 * Lists the announcements page by page and opens one by a press on its card. For somebody who
 * manages them, each card also sits in a swipeable row with edit and delete, and the footer gets
 * the publish button. Edit and publish lead to the same form, with or without an item. Deleting is
 * described once in `remove` and bound to a row by deed().
 */
import { Pin } from 'lucide-react';
import { type Announcement, BaseApiService } from '@/api/BaseApiService';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { SwipeableRow } from '@/components/SwipeableRow';
import type { Deed } from '@/components/useDeed';
import { AppEventNames } from '@/events/app';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { useMay } from '@/session/AuthContext';
import { translate } from '@/translations';
import { momentWords } from '@/utils/momentWords';

/**
 * Only describes the deletion; the row's deed(remove) makes the press handler out of it. The event
 * is the one that SendAnnouncement emits too, so a listener treats a deletion and a save alike.
 */
const remove: Deed<Announcement> = {
  // A no has to leave the announcement where it is, which the test beside this screen checks.
  asks: () =>
    ask('删除这条公告？', {
      fact: '删除后，所有人都不能再看到。',
      yes: '删除公告',
      no: '先不删除',
      danger: true,
    }),
  send: ({ id }) => BaseApiService.DeleteAttendanceNotice({ guid: id }),
  toast: '公告已删除',
  emit: AppEventNames.CREATE_ATTENDANCE_NOTICE_REFRESH,
};

/** The company's announcements. Whoever may publish them changes them here too, but only coming from a home. */
export default function AnnouncementList() {
  const { params } = useScreen<'AnnouncementList'>();
  // useMay() is the hook and returns a function; the second call asks it about this route.
  const mayPublish = useMay()('AnnouncementList');
  // Both are needed, and the param must be exactly true. An administrator who comes without it has
  // undefined here and gets the plain list.
  const manages = mayPublish && params.isShowPublishBtn === true;
  // `manages` is settled once for the whole screen, so the publish button and the row actions
  // appear or stay away together.
  return (
    <ListScreen<Announcement>
      load={(_, page, size) => BaseApiService.GetAttendanceNoticeList({}, page, size)}
      empty="还没有公告"
      rowKey={({ id }) => id}
      footer={
        manages && (
          <NorBtn text={translate('management.send_announcement_title')} opens={() => push('SendAnnouncement')} />
        )
      }
      row={(item, deed) =>
        manages ? (
          <SwipeableRow
            actions={[
              { text: translate('platform.edit'), onPress: () => push('SendAnnouncement', { item }) },
              { text: translate('platform.delete'), danger: true, onPress: deed(remove) },
            ]}
          >
            <AnnouncementCard item={item} />
          </SwipeableRow>
        ) : (
          <AnnouncementCard item={item} />
        )
      }
    />
  );
}

/**
 * An empty title lets the message take its place in bold, and the second line then stays away, so
 * the message isn't shown twice. With the title '停电检修' both lines appear.
 */
const AnnouncementCard = ({ item }: { item: Announcement }) => (
  <button
    type="button"
    onClick={() => push('AnnouncementDetail', { item })}
    className="block w-full rounded-l bg-card p-3 text-left shadow-card active:opacity-60"
  >
    <span className="type-15 block font-semibold break-words">{item.title || item.message}</span>
    {item.title && <span className="type-13 mt-1 line-clamp-2 break-words text-soft">{item.message}</span>}
    <span className="type-13 mt-2 flex flex-wrap items-center gap-x-3 text-mute">
      {momentWords(item.createTime)}
      {item.sortNo === 0 && (
        <span className="flex items-center gap-1 text-warm">
          <Pin aria-hidden className="box-16" />
          {translate('management.has_been_placed_at_the_top')}
        </span>
      )}
    </span>
  </button>
);
