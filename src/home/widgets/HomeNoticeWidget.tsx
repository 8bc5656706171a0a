/*
 * Shows the message of the cached notice, cut to two lines, as one button that opens the list of
 * announcements. A failed load looks the same as no notice.
 */
import { Card } from '@/components/Card';
import { push } from '@/navigation/NavigationService';
import { may } from '@/session/AuthContext';
import { notice, useCached } from '../kept';
import { CardBones, Cards } from './parts';

/** The company's latest notice; nothing while there is none. */
export const HomeNoticeWidget = ({ fresh }: { fresh?: boolean }) => {
  const { data: latest, loading } = useCached(notice, fresh);
  // The empty `Cards` matters: it keeps an empty list of heights, so the next bones for `notice`
  // take no room.
  if (!latest?.message) return loading ? <CardBones of="notice" heights={[74]} /> : <Cards of="notice">{null}</Cards>;
  // The right is looked up at the press, not when drawing.
  const open = () => void push('AnnouncementList', { isShowPublishBtn: may('AnnouncementList') });
  return (
    <Cards of="notice">
      <Card className="">
        <button type="button" onClick={open} className="flex w-full items-center gap-3 p-4 text-left active:opacity-60">
          <span className="type-15 flex-none leading-tight font-semibold text-warm">
            通知
            <br />
            公告
          </span>
          <span className="w-px flex-none self-stretch bg-line" />
          <span className="type-15 line-clamp-2 min-w-0 flex-1">{latest.message}</span>
        </button>
      </Card>
    </Cards>
  );
};
