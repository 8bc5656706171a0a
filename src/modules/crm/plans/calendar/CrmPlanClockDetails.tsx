import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { DateUtils } from '@/utils/DateUtils';
import { Pictures } from '../../parts/Pictures';
import { isDesk } from '../planState';
import type { CalendarPlan } from '../records';

/** One text, several or none, however the back end tells them. */
const textsOf = (said: unknown) =>
  [said].flat().filter((text): text is string => typeof text === 'string' && !!text.trim());

/** When and where somebody signed in and out for a plan, what they reported, and the photos. */
export const CrmPlanClockDetails = ({ plan }: { plan: CalendarPlan }) => {
  const { clockTime, clockAddress, signOutTime, signOutAddress, visitContents, clockPhotoUrls } = plan;
  const reports = textsOf(visitContents);
  // Whatever their addresses end with.
  const photos = textsOf(clockPhotoUrls).map((filePath) => ({ id: filePath, filePath, fileName: '', suffix: '.png' }));
  const isTold =
    isDesk(plan) ||
    plan.isVisit ||
    plan.isClocked ||
    plan.isSignedOut ||
    [clockTime, clockAddress, signOutTime, signOutAddress].some(Boolean) ||
    photos.length > 0;
  if (!isTold) return null;
  return (
    <Card title={isDesk(plan) ? '报工记录' : '打卡记录'}>
      {!isDesk(plan) && (
        <Facts
          rows={[
            ['签到时间', DateUtils.timeWords(clockTime) ?? '--'],
            ['签到地点', clockAddress?.trim() || '--'],
            ['签退时间', DateUtils.timeWords(signOutTime) ?? '--'],
            ['签退地点', signOutAddress?.trim() || '--'],
          ]}
        />
      )}
      {reports.map((text, index) => (
        <p key={index} className="type-15 mt-2 rounded-m bg-page p-3 whitespace-pre-line">
          {text}
        </p>
      ))}
      {isDesk(plan) && !reports.length && <p className="type-15 text-soft">还没有报工</p>}
      <div className="mt-3">
        {photos.length ? (
          <Pictures files={photos} />
        ) : (
          <p className="type-13 text-mute">{isDesk(plan) ? '暂无图片附件' : '暂无照片'}</p>
        )}
      </div>
    </Card>
  );
};
