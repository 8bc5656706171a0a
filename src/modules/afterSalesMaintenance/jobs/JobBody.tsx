/*
 * Draws one work order from the `job` it is handed, without loading or changing anything. The
 * first card holds what is wanted and the dispatcher's note, the second whom to visit and where,
 * and a line below gives the number and date. Demand, note and customer name bring their own box
 * or heading, so each is left out altogether when it is empty.
 */
import { Card } from '@/components/Card';
import { PhoneNumber } from '@/components/PhoneNumber';
import { Status } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';
import { type ServiceJob, URGENT } from '../records';

/** A work order as everybody reads it: what is wrong, and where and whom one visits. */
export const JobBody = ({ job }: { job: ServiceJob }) => {
  // The number alone decides whether `PhoneNumber` appears; a contact without one is still shown
  // by name.
  const { cusContactPhone: phone } = job;
  // Demand and note are drawn with `whitespace-pre-line`, which keeps the line breaks in their
  // text.
  return (
    <>
      <Card>
        <div className="flex flex-wrap items-start gap-x-2">
          <h2 className="type-22 min-w-0 flex-1 basis-[8em] leading-snug font-semibold">{job.serviceType}</h2>
          {job.priority === URGENT && <Status tone="refused">紧急</Status>}
        </div>
        {job.demand && (
          <section aria-label="维修需求" className="type-15 mt-1 whitespace-pre-line text-soft">
            {job.demand}
          </section>
        )}
        {job.memoToOperator && (
          <p className="type-15 mt-3 rounded-m bg-page px-3 py-2 whitespace-pre-line">
            <span className="type-13 block text-soft">派工备注</span>
            {job.memoToOperator}
          </p>
        )}
      </Card>
      <Card className="px-4 pt-3 pb-1">
        {job.cusShortName && <h3 className="type-17 font-semibold">{job.cusShortName}</h3>}
        <p className="type-15 text-soft">{job.cusAddress}</p>
        <div className="flex min-h-11 flex-wrap items-center gap-x-5">
          <span className="type-15 flex-1 basis-[5em]">{job.cusContactName}</span>
          {phone && <PhoneNumber phone={phone} name={job.cusContactName} />}
        </div>
      </Card>
      <p className="type-13 flex flex-none flex-wrap justify-between gap-x-3 px-4 text-mute">
        <span>派工单号 {job.code}</span>
        {job.billDate && DateUtils.dayWords(job.billDate)}
      </p>
    </>
  );
};
