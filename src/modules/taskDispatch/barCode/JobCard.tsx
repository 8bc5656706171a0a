import { ScanBarcode } from 'lucide-react';
import { type ReactNode, useRef, useState } from 'react';
import { Card } from '@/components/Card';
import { Figure } from '@/components/Figure';
import { CodeReader } from '@/components/scanner/CodeReader';
import { lookUp } from './lookUp';
import type { BarCodeInfo } from './records';

interface JobCardProps {
  job?: BarCodeInfo;
  /** Gets the job behind a code that was read; it fails where there is none, or nobody wants it any more. */
  onJob: (job: Promise<BarCodeInfo>, code: string) => void;
  children?: ReactNode;
}

/** The camera until a job's code was read, then the job. Another code replaces it only once its own job has come. */
export function JobCard({ job, onJob, children }: JobCardProps) {
  const [again, setAgain] = useState(false);
  const giveUp = useRef(() => {});
  const read = async (code: string) => {
    const givenUp = new Promise<never>((_, reject) => {
      giveUp.current = reject;
    });
    const found = Promise.race([lookUp(code), givenUp]);
    onJob(found, code);
    await found;
    setAgain(false);
  };
  return (
    <>
      {(!job || again) && (
        <CodeReader hint="扫描任务条码" className={job ? 'min-h-56' : 'min-h-80'} onCode={read} once="showing" />
      )}
      {job && (
        <Card>
          <div className="flex flex-wrap items-start gap-x-3">
            <h2 className="type-22 min-w-0 flex-1 basis-[8em] font-semibold wrap-anywhere">{job.stepName}</h2>
            <button
              type="button"
              onClick={() => {
                giveUp.current();
                setAgain(!again);
              }}
              className="type-15 -my-2 flex min-h-11 items-center gap-1 text-link active:opacity-60"
            >
              <ScanBarcode aria-hidden className="box-20" />
              {again ? '先不扫码' : '重新扫码'}
            </button>
          </div>
          <p className="type-13 text-soft">条码 {job.barCode}</p>
          <div className="mt-3 flex flex-wrap items-center gap-x-6 gap-y-2">
            <Figure label="条码数量" value={job.maxNumber} />
            {children}
          </div>
        </Card>
      )}
    </>
  );
}
