import dayjs from 'dayjs';
import { Check, Clock, type LucideIcon, X } from 'lucide-react';
import type { AuditStep, GuarantorEntry, StoredFile } from '@/api/kqRecords';
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { Facts } from '@/components/FormRow';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { People } from '@/components/People';
import { Status } from '@/components/Status';
import { Tile } from '@/components/Tile';
import { translate } from '@/translations';
import {
  type Application,
  asPeople,
  headline,
  kinds,
  lengthWords,
  overtimeKinds,
  periodWords,
  signWords,
  states,
} from './application';

/**
 * All that an application says, for whoever looks at it: the applicant, an approver, a guarantor. What it doesn't have
 * stays away.
 */
export const ApplicationBody = ({ application }: { application: Application }) => {
  const {
    kind,
    operatorName,
    image,
    state,
    detail,
    signs = [],
    copied = [],
    together = [],
    pictures = [],
  } = application;
  const stamp = state && states[state];
  const steps = withApplicant(application);
  const guarantors = application.guarantors ?? [];
  return (
    <>
      <Card>
        {operatorName && (
          <div className="mb-3 flex flex-wrap items-center gap-3">
            <Face name={operatorName} url={image}>
              <Tile icon={kinds[kind].icon} hue="time" size={20} />
            </Face>
            <span className="type-15 flex-1 font-semibold">{operatorName}</span>
            {stamp && <Status tone={stamp[1]}>{translate(stamp[0])}</Status>}
          </div>
        )}
        <h2 className="type-28 mb-3 font-semibold break-words">{headline(application)}</h2>
        <Facts
          rows={[
            kind === 'OverWork' && ['类型', translate(overtimeKinds[detail ?? ''] ?? '') || detail],
            !['Proposal', 'OverWork'].includes(kind) && ['地点', detail],
            ...momentRows(application),
            ['时长', kind === 'DayRecord' ? undefined : lengthWords(kind, application.timeLength)],
            ['事由', application.reason],
            ['备注', application.memo],
            ['审批意见', state === 'Nopass' ? application.auditReason : undefined],
            ['作废原因', state === 'WaitingInvalid' ? application.auditReason : undefined],
          ]}
        />
        {pictures.length > 0 && (
          <div className="mt-3">
            <Files files={pictures} label="图片" />
          </div>
        )}
      </Card>
      {signs.length > 0 && (
        <Card title="关联签到">
          <SignList signs={signs} />
        </Card>
      )}
      {guarantors.length > 0 && (
        <Card title="担保人">
          <ul className="flex flex-col gap-4">
            {guarantors.map((guarantor, place) => (
              <Guarantor key={guarantor.operatorGuid ?? place} {...guarantor} />
            ))}
          </ul>
        </Card>
      )}
      {steps.length > 0 && (
        <Card title="审批进度">
          <ol>
            {steps.map((step, place) => (
              <Step
                key={place}
                {...step}
                isFirst={!place}
                isLast={place === steps.length - 1}
                isLater={
                  place > 0 &&
                  (state === 'Guarantee' || steps.slice(0, place).some(({ auditStatus }) => auditStatus === 'Waiting'))
                }
              />
            ))}
          </ol>
        </Card>
      )}
      {together.length > 0 && (
        <Card title={kind === 'OverWork' ? '加班人员' : '同行人员'}>
          <People people={asPeople(together)} />
        </Card>
      )}
      {copied.length > 0 && (
        <Card title="抄送人">
          <People people={asPeople(copied)} />
        </Card>
      )}
    </>
  );
};

function momentRows(application: Application): (readonly [string, string])[] {
  const { kind, startTime, endTime } = application;
  if (kind !== 'DayRecord') return [['时间', periodWords(application)]];
  const clock = (time?: string | null) => (time ? dayjs(time).format('HH:mm') : '');
  return [
    ['日期', startTime ? dayjs(startTime).format('YYYY-MM-DD') : ''],
    ['上班', clock(startTime)],
    ['下班', clock(endTime)],
  ];
}

/** The flow begins with the applicant; without an approver there is none to show. */
const withApplicant = ({ steps = [], operatorName = '', createTime, image }: Application): AuditStep[] =>
  steps.length ? [{ auditUserName: operatorName, auditDate: createTime, image, auditStatus: 'Passed' }, ...steps] : [];

/** Stored pictures and videos; files of another type are no evidence to look at. */
export const Files = ({ files, label }: { files: StoredFile[]; label: string }) => (
  <PhotoStrip
    label={label}
    photos={files
      .filter(({ memo }) => !memo || /image|video/.test(memo))
      .map(({ filePath, memo }) => ({ url: filePath, type: memo }))}
  />
);

/** The field sign-ins that belong to an application. */
export const SignList = ({
  signs,
}: {
  signs: { signInPlace: string; signInTime?: string | null; leaveTime?: string | null }[];
}) => (
  <ul className="flex flex-col gap-2">
    {signs.map((sign, place) => (
      <li key={place} className="rounded-m bg-page px-3 py-2">
        <span className="type-15 block break-words">{sign.signInPlace}</span>
        <span className="type-13 block text-soft">{signWords(sign)}</span>
      </li>
    ))}
  </ul>
);

const Guarantor = ({ operatorName, operatorHead, remark, fileList, guarantTime }: GuarantorEntry) => (
  <li className="flex gap-3">
    <Face name={operatorName} url={operatorHead} size={32} />
    <div className="min-w-0 flex-1">
      <span className="type-13 block text-soft">{operatorName}</span>
      <span className="type-15 block break-words">{remark || '尚未担保'}</span>
      {!!fileList?.length && (
        <div className="my-2">
          <Files files={fileList} label={`${operatorName}的担保材料`} />
        </div>
      )}
      {guarantTime && <time className="type-13 text-mute">{dayjs(guarantTime).format('YYYY-MM-DD HH:mm:ss')}</time>}
    </div>
  </li>
);

const marks: Partial<Record<string, { icon: LucideIcon; look: string; text: string }>> = {
  Passed: { icon: Check, look: 'bg-good text-white', text: 'attendance.have_agreed' },
  Nopass: { icon: X, look: 'bg-alert text-white', text: 'attendance.not_agreed' },
  Waiting: { icon: Clock, look: 'bg-action text-on-action', text: 'attendance.wait_approval_segment' },
  WaitingInvalid: { icon: Clock, look: 'bg-action text-on-action', text: 'attendance.invalid_pending_approval' },
};

interface StepProps extends AuditStep {
  isFirst: boolean;
  isLast: boolean;
  /** Somebody before it hasn't answered yet. */
  isLater: boolean;
}

const Step = ({ auditUserName, auditStatus, auditDate, auditIdea, image, isFirst, isLast, isLater }: StepProps) => {
  const mark = marks[auditStatus ?? ''];
  const Icon = mark?.icon;
  return (
    <li className="flex gap-3">
      <span className="flex flex-none flex-col items-center">
        <span
          className={`box-24 grid place-items-center rounded-full ${mark && !isLater ? mark.look : 'border-2 border-line text-mute'}`}
        >
          {Icon && <Icon aria-hidden className="size-3/5" strokeWidth={2.6} />}
        </span>
        {!isLast && <span className="min-h-3 w-0.5 flex-1 bg-line" />}
      </span>
      <div className={`min-w-0 flex-1 ${isLast ? '' : 'pb-4'}`}>
        <p className="type-15 flex flex-wrap items-center gap-x-2">
          <Face name={auditUserName} url={image} size={24} />
          <span className="font-semibold">{auditUserName}</span>
          <span className="flex-1 text-soft">
            {isFirst ? translate('attendance.auditUserName_apply') : mark && translate(mark.text)}
          </span>
          {auditDate && <time className="type-13 text-mute">{dayjs(auditDate).format('MM-DD HH:mm')}</time>}
        </p>
        {!isFirst && auditIdea && <p className="type-15 mt-2 rounded-m bg-page px-3 py-2 break-words">{auditIdea}</p>}
      </div>
    </li>
  );
};
