/*
 * Draws the card with a plan's sign-in and sign-out, its reports and its photos, or nothing if
 * there is nothing to tell. Reports and photo addresses both pass through textsOf, which turns
 * whatever arrives into a plain list of non-blank texts. Desk plans use the same card without the
 * clock facts and with other headings.
 */
import type { ReactNode } from 'react';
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
  // One text becomes a list of one, null an empty list, and ['a', ' '] just ['a'].
  const reports = textsOf(visitContents);
  // Whatever their addresses end with.
  const photos = textsOf(clockPhotoUrls).map((filePath) => ({ id: filePath, filePath, fileName: '', suffix: '.png' }));
  // Desk plans get the card even when it is empty. Other plans need some sign of a visit, a
  // clocking or a photo; reports alone do not bring it up.
  const isTold =
    isDesk(plan) ||
    plan.isVisit ||
    plan.isClocked ||
    plan.isSignedOut ||
    [clockTime, clockAddress, signOutTime, signOutAddress].some(Boolean) ||
    photos.length > 0;
  if (!isTold) return null;
  // The same words head the section and label the pictures, so the two cannot drift apart.
  const label = isDesk(plan) ? '图片附件' : '打卡照片';
  return (
    <Card title={isDesk(plan) ? undefined : '打卡记录'}>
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
      <Section title="报工记录">
        {(reports.length ? reports : ['--']).map((text, index) => (
          <p key={index} className="type-15 rounded-m bg-page p-3 whitespace-pre-line">
            {text}
          </p>
        ))}
      </Section>
      <Section title={label}>
        {photos.length ? (
          <Pictures files={photos} label={label} />
        ) : (
          <p className="type-13 text-mute">{isDesk(plan) ? '暂无图片附件' : '暂无照片'}</p>
        )}
      </Section>
    </Card>
  );
};

/**
 * The first section in its parent drops the top margin; in this card that matters for desk plans,
 * where no facts stand above it.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="mt-3 flex flex-col gap-2 first:mt-0">
    <h3 className="type-15 font-semibold">{title}</h3>
    {children}
  </section>
);
