/*
 * Shows one announcement in full, taken from the route's params without a request, so it is as old
 * as the list it was opened from. Line breaks in the message are kept, and a sortNo of exactly 0
 * brings the pinned mark.
 */
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { momentWords } from '@/utils/momentWords';

export default function AnnouncementDetail() {
  const { item } = useScreen<'AnnouncementDetail'>().params;
  // The params are the one source, so without an item there is nothing to look up.
  if (!item) return <EmptyView />;
  return (
    <Page>
      <Card>
        <div className="flex flex-wrap items-start gap-2">
          <h2 className="type-22 flex-1 basis-[9em] font-semibold break-words">{item.title}</h2>
          {item.sortNo === 0 && <Status tone="waiting">{translate('management.has_been_placed_at_the_top')}</Status>}
        </div>
        <p className="type-13 mt-1 text-mute">
          {translate('management.release_people_title')}
          {momentWords(item.createTime)}
        </p>
        <p className="type-17 mt-4 leading-relaxed break-words whitespace-pre-line">{item.message}</p>
      </Card>
    </Page>
  );
}
