/*
 * Lays out one report by bar code as a card of figures and facts, with its photos below. With
 * `figures` on, the defects stand among the figures and the dispatched amount among the facts.
 * With it off, the dispatched amount moves up to the figures, and defects, deduction and kind of
 * work are left out. Photo addresses join the configured base and the file's path and are resolved
 * against the page's origin, so the base may be relative or absolute.
 */
import { Card } from '@/components/Card';
import { Figure, Figures } from '@/components/Figure';
import { Facts } from '@/components/FormRow';
import { Status } from '@/components/Status';
import { yuan } from '@/components/Yuan';
import { AppConfig } from '@/config/AppConfig';
import { DateUtils } from '@/utils/DateUtils';
import { wordOf, workTimeTypes } from '../parts/codes';
import { Words } from '../parts/Words';
import { statusOf } from './CodeReportCard';
import type { CodeReport } from './records';

/** A report by bar code as a record. With `figures` off its quantities stand elsewhere, such as in a form. */
export const CodeReportBody = ({ report, figures = true }: { report: CodeReport; figures?: boolean }) => {
  // An empty or missing personList, and an aveNumber or badPrice of 0, turn their row into
  // `false`. Without the `!!` a bare 0 would land among the rows.
  const { personList, aveNumber, badPrice, workAtts } = report;
  // A status that `states` doesn't know still shows: it comes back as the server's own word with
  // the tone 'withdrawn'.
  const [tone, word] = statusOf(report.status);
  return (
    <>
      <Card title={report.stepName} extra={<Status tone={tone}>{word}</Status>}>
        <Figures>
          <Figure label="报工" value={report.workNumber} />
          {figures && <Figure label="不良数" value={report.badNumber} />}
          <Figure label="剩余量" value={report.syNumber} />
          {!figures && <Figure label="派工量" value={report.allNumber} />}
        </Figures>
        <div className="mt-4">
          <Facts
            rows={[
              ['产品', report.jobName],
              ['报工人', report.workPersonName],
              ['岗位', report.stationName],
              !!personList?.length && ['工作人员', personList.map(({ realName }) => realName).join('、')],
              !!aveNumber && ['均分人数', `${aveNumber} 人`],
              figures && ['派工量', report.allNumber],
              figures && !!badPrice && ['不良扣款', yuan(badPrice)],
              figures && ['报工性质', wordOf(workTimeTypes, report.workTimeType)],
              ['报工时间', DateUtils.timeWords(report.workDate)],
              ['审批人', report.checkPersonName],
            ]}
          />
        </div>
      </Card>
      <Words
        photos={(workAtts ?? []).map(({ fileUrl }) => ({
          url: new URL(AppConfig.TASK_DISPATCH_BASE_URL + fileUrl, location.origin).href,
        }))}
      />
    </>
  );
};
