/*
 * Lays out one full application as cards: the applicant with date and facts, then the approval
 * steps, then colleagues and copied people where there are any. It loads nothing and keeps no
 * state; everything is derived from the application it is given, with hoursWords, states and
 * stepsOf supplying the words. The two small converters are exported because the form for changing
 * an application builds its draft with them.
 */
import { ConciergeBell } from 'lucide-react';
import { ApprovalSteps } from '@/components/ApprovalSteps';
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { People } from '@/components/People';
import { PersonLine } from '@/components/PersonLine';
import { Status } from '@/components/Status';
import { Tile } from '@/components/Tile';
import { DateUtils } from '@/utils/DateUtils';
import type { FullApplication } from '../api';
import { hoursWords, states, stepsOf } from './words';

/** The colleagues of an application, as the pickers know people. */
export const companionsOf = ({ accompanyOperatorInfos }: FullApplication) =>
  (accompanyOperatorInfos ?? []).map(({ operatorId, operatorName, operatorImgUrl }) => ({
    id: operatorId,
    realName: operatorName,
    image: operatorImgUrl,
  }));
/**
 * A missing list gives an empty array, so callers can read its length without a check. The draft
 * of a changed application counts the stored photos this way.
 */
export const photosOf = ({ imageList }: FullApplication) =>
  (imageList ?? []).map(({ filePath }) => ({ url: filePath }));

/** An application with its approval, for whoever filed it or decides about it. */
export const ApplicationView = ({ application }: { application: FullApplication }) => {
  const { operatorName, operatorImgUrl, dinnerDate, status } = application;
  // A status code without an entry leaves state undefined, and the badge is then left out.
  const state = states[status];
  const companions = companionsOf(application);
  const photos = photosOf(application);
  // The list is just shown, so its people get their place as id further down: 0, 1, 2. A missing
  // list counts as empty and hides the whole card.
  const copied = application.cafeteriaApplicationCopyPersonList ?? [];
  return (
    <>
      <Card>
        <div className="mb-3">
          <PersonLine
            name={operatorName}
            url={operatorImgUrl}
            sign={<Tile icon={ConciergeBell} hue="food" size={20} />}
          >
            {state && <Status tone={state[0]}>{state[1]}</Status>}
          </PersonLine>
        </div>
        <h2 className="type-28 mb-3 font-semibold">
          {DateUtils.dayWords(dinnerDate)}
          <span className="type-15 ml-2 font-normal text-soft">{DateUtils.weekday(dinnerDate)}</span>
        </h2>
        <Facts
          rows={[
            ['用餐时间', hoursWords(application)],
            ['用餐人数', application.dinnerNumber],
            ['招待事由', application.useReason],
            ['申请角色', application.cafeteriaApprovalRuleTitle],
            ['申请单号', application.code],
          ]}
        />
        {photos.length > 0 && (
          <div className="mt-3">
            <PhotoStrip photos={photos} />
          </div>
        )}
      </Card>
      <Card title="审批进度">
        <ApprovalSteps steps={stepsOf(application)} />
      </Card>
      {companions.length > 0 && (
        <Card title="陪同人员">
          <People people={companions} />
        </Card>
      )}
      {copied.length > 0 && (
        <Card title="抄送人">
          <People
            people={copied.map(({ operatorName, imgUrl }, place) => ({
              id: String(place),
              realName: operatorName,
              image: imgUrl,
            }))}
          />
        </Card>
      )}
    </>
  );
};
