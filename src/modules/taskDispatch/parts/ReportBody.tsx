/*
 * Lays out one work report: a card with its figures and facts, then the words and photos. The kind
 * of work decides whether quantities, rate and amounts appear at all, and the facts are a list of
 * conditional rows, in which a condition that fails leaves a falsy entry in place of the row.
 */
import { Card } from '@/components/Card';
import { Figure, Figures } from '@/components/Figure';
import { Facts } from '@/components/FormRow';
import { Status } from '@/components/Status';
import { Yuan, yuan } from '@/components/Yuan';
import { DateUtils } from '@/utils/DateUtils';
import { SPECIAL, type WorkReport } from '../records';
import { rateWords, states, unitOf, wordOf, workTimeTypes } from './codes';
import { workPhotos } from './photos';
import { Words } from './Words';

/** A report as a record. With `figures` off its defects stand elsewhere, such as in a form. */
export const ReportBody = ({ report, figures = true }: { report: WorkReport; figures?: boolean }) => {
  const { state, proType, isAve, aveNumber, personList, badNumber, badPrice } = report;
  // A report without a state is looked up under -1. Where states has no entry for the code, the
  // result is undefined and the card gets no badge.
  const status = states[state ?? -1];
  // Only hours have a unit of their own; a missing kind is counted in pieces.
  const unit = unitOf(proType);
  // A special task is described in words.
  const isCounted = proType !== SPECIAL;
  // Zero is treated in two ways below: a defect count or deduction of 0 leaves its row out, while
  // a head count, rate or ordered quantity of 0 still shows, as those are compared with undefined.
  return (
    <>
      <Card title={report.jobName} extra={status && <Status tone={status[0]}>{status[1]}</Status>}>
        {isCounted && (
          <div className="mb-4">
            <Figures>
              <Figure label="报工" value={report.number} unit={unit} />
              <Figure label="金额" value={<Yuan value={report.amount} className="" />} />
              <Figure label="剩余量" value={report.syNumber} unit={unit} />
            </Figures>
          </div>
        )}
        <Facts
          rows={[
            ['报工人', report.workPersonName],
            !!personList?.length && ['工作人员', personList.map(({ workPersonName }) => workPersonName).join('、')],
            isAve && aveNumber !== undefined && ['均分人数', `${aveNumber} 人`],
            isCounted && report.proPrice !== undefined && ['工价', rateWords(report)],
            isCounted && report.allNumber !== undefined && ['派工量', `${report.allNumber} ${unit}`],
            figures && !!badNumber && ['不良数量', badNumber],
            figures && !!badPrice && ['不良扣款', yuan(badPrice)],
            typeof state === 'number' && ['报工性质', wordOf(workTimeTypes, report.workTimeType)],
            ['工作时间', DateUtils.span(report.beginWorkDate, report.endWorkDate)],
            ['报工时间', DateUtils.timeWords(report.workDate)],
            ['审批人', report.checkPerson],
          ]}
        />
      </Card>
      <Words order={report.pgMemo} report={report.memo} photos={workPhotos(report.workAtts)} />
    </>
  );
};
