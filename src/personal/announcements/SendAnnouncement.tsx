/*
 * Uses one form for two jobs: without an item it publishes a new announcement, with one it changes
 * that announcement under its id. A change starts from the record looked up in the list, not from
 * the copy in the params. The switch for pinning is translated from sortNo on the way in and back
 * to it on the way out.
 */
import { taken } from '@/api/ApiException';
import { type Announcement, BaseApiService } from '@/api/BaseApiService';
import { findRow } from '@/api/findRow';
import { RecordForm } from '@/components/form/RecordForm';
import { AppEventNames } from '@/events/app';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { object2FormData } from '@/utils/ComUtils';

interface Draft {
  title: string;
  message: string;
  /**
   * True for a sortNo of 0 and false for any other or none. It is sent back as 0 or 1, so a sortNo
   * of 5 loads as false and is saved as 1.
   */
  pinned: boolean;
}

/** What is missing, by field. */
const announcementFault = ({ title, message }: Draft) => ({
  ...(!title.trim() && { title: '请填写公告标题' }),
  ...(!message.trim() && { message: '请填写公告正文' }),
});

/**
 * Searches the paged list by id, because the item in the params may be older than the server's
 * record. A row that isn't found ends in the message that it has been deleted, instead of an empty
 * form.
 */
const asItStands = async ({ id }: Announcement): Promise<Partial<Announcement>> =>
  taken(
    await findRow(
      (page, size) => BaseApiService.GetAttendanceNoticeList({}, page, size),
      (each) => each.id === id,
    ),
    '这条公告已被删除',
  );

/** Publishes an announcement, or saves the changes to one. */
export default function SendAnnouncement() {
  const { item } = useScreen<'SendAnnouncement'>().params;
  return (
    <RecordForm<Draft>
      changes
      initial={async () => {
        // Without an item the defaults give two empty texts, and sortNo stays undefined, so a new
        // announcement starts unpinned.
        const { title = '', message = '', sortNo } = item ? await asItStands(item) : {};
        return { title, message, pinned: sortNo === 0 };
      }}
      groups={[
        {
          fields: [
            {
              name: 'title',
              label: '标题',
              kind: 'memo',
              placeholder: translate('management.announcement_title_limit_tips'),
            },
            {
              name: 'message',
              label: '正文',
              kind: 'memo',
              placeholder: translate('management.notice_the_body_tips'),
            },
            { name: 'pinned', label: 'management.place_top_announcement_list_switch', kind: 'switch' },
          ],
        },
      ]}
      check={announcementFault}
      submitText="发布"
      send={({ title, message, pinned }) =>
        BaseApiService.CreatOrUpdateAttendanceNotice(
          object2FormData({ Id: item?.id, Title: title, Status: 'Used', Message: message, SortNo: pinned ? 0 : 1 }),
        )
      }
      done={{
        toast: item ? '公告已更新' : '公告已发布',
        emit: AppEventNames.CREATE_ATTENDANCE_NOTICE_REFRESH,
        // The flag has to go along: the list shows its publish button and row actions only when it
        // is exactly true.
        list: () => void push('AnnouncementList', { isShowPublishBtn: true }),
      }}
    />
  );
}
