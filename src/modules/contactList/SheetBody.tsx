import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { MyImage } from '@/components/MyImage';
import { Status } from '@/components/Status';
import { Steps } from '@/components/Steps';
import { push } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import type { LiaisonReply, LiaisonSheet } from './api';
import { pictureAt } from './pictures';
import { STEPS, stepOf, titleOf } from './states';

interface SheetBodyProps {
  sheet: LiaisonSheet;
  title: string;
  /** Whose turn it is, as a place in `STEPS`. */
  step: number;
  /** Under the names of the steps, such as when each was taken. */
  notes?: readonly (string | undefined)[];
  /** Stands beside the sheet's title. */
  state?: ReactNode;
  /** Where the customer's signature lies. */
  signature?: string | null;
  /** Under the answers. */
  children?: ReactNode;
}

const PASSED = 2;
const verdicts: Record<number, ReactNode> = {
  1: <Status tone="refused">不通过</Status>,
  [PASSED]: <Status tone="done">审核通过</Status>,
};

/** A liaison sheet as everybody reads it: how far it has come, the demand, the answers, the signature. */
export const SheetBody = ({ sheet, title, step, notes, state, signature, children }: SheetBodyProps) => {
  useHeader({ title });
  const replies = sheet.liaisonDemandHandleList ?? [];
  const pictures = sheet.demandPictureList ?? [];
  return (
    <>
      <Steps names={STEPS} now={step} notes={notes} />
      <Card>
        <div className="flex flex-wrap items-start gap-x-2">
          <h2 className="type-22 min-w-0 flex-1 basis-[9em] font-semibold wrap-anywhere">{sheet.title}</h2>
          {state}
        </div>
        <p className="type-15 text-soft">{[sheet.companyName, sheet.projectName].filter(Boolean).join(' · ')}</p>
        {pictures.length > 0 && (
          <div className="mt-3">
            <PhotoStrip photos={pictures.map(({ url }) => ({ url: pictureAt(url) }))} label="图像资料" />
          </div>
        )}
        <p className="type-13 mt-2 text-mute">
          {[sheet.code, sheet.implementCompanyName && `${sheet.implementCompanyName}实施`].filter(Boolean).join(' · ')}
        </p>
      </Card>
      {replies.length > 0 && (
        <Card title="技术答复" note={`${replies.length} 条`} className="px-4 pt-4 pb-1">
          <ul>
            {replies.map((reply, place) => (
              <Reply key={place} {...reply} />
            ))}
          </ul>
        </Card>
      )}
      {children}
      {signature && (
        <Card title="客户签字">
          <button
            type="button"
            aria-label="查看客户签字"
            onClick={() => void push('ImageViewerScreen', { images: [{ url: pictureAt(signature) }] })}
            className="block w-full"
          >
            <MyImage
              source={pictureAt(signature)}
              alt="客户签字"
              className="mx-auto max-h-40 max-w-full object-contain"
            />
          </button>
        </Card>
      )}
    </>
  );
};

/** The same for development and the business staff, with what they say to each other. */
export const StaffSheet = ({ sheet }: { sheet: LiaisonSheet }) => (
  <SheetBody
    sheet={sheet}
    title={titleOf(sheet)}
    step={stepOf(sheet)}
    signature={sheet.isSign ? sheet.signPictureUrl : undefined}
  >
    {typeof sheet.auditOpinion === 'number' && (
      <Card
        title="商务审核"
        note={sheet.auditTime && DateUtils.dayWords(sheet.auditTime)}
        extra={verdicts[sheet.auditOpinion]}
      >
        <p className="type-15 wrap-anywhere whitespace-pre-line">{sheet.auditRemarks || '没有备注'}</p>
      </Card>
    )}
  </SheetBody>
);

const Reply = ({ demandName, demandTypeName, replyComments, workTimeString }: LiaisonReply) => (
  <li className="border-line pb-3 wrap-anywhere not-first:pt-3 not-last:border-b">
    <div className="flex flex-wrap items-start gap-x-2">
      <h3 className="type-15 min-w-0 flex-1 basis-[9em] font-semibold">{demandName}</h3>
      {demandTypeName && <Status tone="withdrawn">{demandTypeName}</Status>}
    </div>
    <p className="type-15 whitespace-pre-line">{replyComments}</p>
    <p className="type-13 text-soft">预计工期 {workTimeString}</p>
  </li>
);
