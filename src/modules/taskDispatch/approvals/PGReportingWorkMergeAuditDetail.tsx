/*
 * Shows one person's reports of a day as a single sheet and approves or voids the open ones
 * together. loadSheet fetches the sheet and the present state of every report, then joins them by
 * id. Both actions go through openIn, so a report that a colleague has settled stays visible with
 * its status but is left out of the count and the request. The grade waits in a ref between the
 * question and the sending.
 */
import { useRef, useState } from 'react';
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { ShareBar } from '@/components/charts/ShareBar';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { ask } from '@/components/overlay/dialogs';
import { Status } from '@/components/Status';
import { PGEventNames } from '@/events/pg';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { many } from '@/utils/many';
import { isTold } from '@/utils/money';
import { told } from '@/utils/told';
import { PGApiService } from '../api';
import { decided, toDecide } from '../events';
import { proTypes, states, unitOf, wordOf } from '../parts/codes';
import { workPhotos } from '../parts/photos';
import { unlessRefused } from '../parts/unlessRefused';
import { Amounts } from '../parts/WorkCard';
import { isOpen, readOf, type SheetReport, SPECIAL } from '../records';
import { askGrade, type Grade } from './askGrade';

/**
 * Where format yields nothing, the empty text lets the card's filter drop that end: a start of
 * 08:00 without an end reads 08:00, with no dash.
 */
const clock = (time?: string | null) => DateUtils.format(time, 'HH:mm') ?? '';

/** Where a report stands. One that is refused alone doesn't close the sheet: the server finds out when it is decided. */
const standingOf = (WorkId: string) => unlessRefused(PGApiService.GetNoAuditWorkDataByGuid({ WorkId }, quiet));

/** With where each of them stands by now: a colleague may have decided about it. */
async function loadSheet(workIdList: string[]): Promise<SheetReport[]> {
  // The states are asked for report by report, so a sheet of five reports takes six requests, all
  // under way at once. If the sheet itself fails, the whole load fails.
  const [sheet, reports] = await Promise.all([
    PGApiService.GetNewNoAuditWorkDataByGuid({ WorkIdList: workIdList }),
    Promise.all(workIdList.map(standingOf)),
  ]);
  // Promise.all keeps the order of its input, so the answer at each place belongs to the id at
  // that place.
  const standing = new Map(workIdList.map((id, place) => [id, reports[place]]));
  return many(sheet).map((report, place) => {
    // A sheet that names its reports only by their order has them as they were asked for.
    const workId = report.workId ?? workIdList[place];
    const known = standing.get(workId);
    // The order of the spread matters. A workPersonId on the sheet's report replaces the one
    // looked up, while workId and state come last and override the sheet's own. Without a known
    // standing the state is undefined, whatever the sheet said.
    return toDecide({ workPersonId: known?.workPersonId, ...report, workId, state: known?.state });
  });
}

/** Those that still wait. */
const openIn = (reports: SheetReport[]) => reports.filter(isOpen).map(({ workId }) => workId);

/**
 * With allNumber 100 and syNumber 30 the card reads 30/100 as remaining and the bar marks 70 of
 * 100 as done. If one of the two isn't told, the bar is left out. Special tasks show neither.
 */
const ReportCard = ({ report }: { report: SheetReport }) => {
  const { proType, syNumber, allNumber, memo, workAtts, beginWorkDate, endWorkDate } = report;
  const unit = unitOf(proType);
  const status = !isOpen(report) && states[report.state ?? -1];
  const hours = [clock(beginWorkDate), clock(endWorkDate)].filter(Boolean).join(' – ');
  return (
    <Card
      title={report.jobName}
      extra={status && <Status tone={status[0]}>{status[1]}</Status>}
      more={{ label: '详情', onPress: () => void push('PGReportingWorkAuditDetail', { type: 1, item: report }) }}
    >
      <p className="type-13 text-soft">{[wordOf(proTypes, proType), hours].filter(Boolean).join(' · ')}</p>
      {proType !== SPECIAL && (
        <>
          <Amounts
            amounts={[
              ['报工', `${report.number ?? '--'} ${unit}`],
              ['剩余', `${syNumber ?? '--'}/${allNumber ?? '--'}`],
            ]}
          />
          {isTold(allNumber) && isTold(syNumber) && (
            <ShareBar
              className="mt-2 h-1.5"
              whole={allNumber}
              shares={[{ label: '已完成', value: allNumber - syNumber, colour: 'text-select' }]}
            />
          )}
        </>
      )}
      {memo && <p className="type-15 mt-3 rounded-m bg-page px-3 py-2 break-words whitespace-pre-line">{memo}</p>}
      {!!workAtts?.length && (
        <div className="mt-3">
          <PhotoStrip photos={workPhotos(workAtts)} label={told`${report.jobName}照片`} />
        </div>
      )}
    </Card>
  );
};

/** All that somebody has reported of a day, approved with a grade or voided as one. */
export default function PGReportingWorkMergeAuditDetail() {
  const { workIdList, workPersonId, workPersonName, workDate } =
    useScreen<'PGReportingWorkMergeAuditDetail'>().params.item;
  // A ref and not state, because nothing on the sheet draws the grade and send has to read the
  // newest one. It starts at 3, the middle of askGrade's five choices.
  const grade = useRef<Grade>({ checkLevel: 3 });
  // Used for the trip screen only. It is state because the item may name no person, and the header
  // must follow once the loaded reports do.
  const [worker, setWorker] = useState(workPersonId);
  useHeader({
    title: told`${workPersonName} ${DateUtils.dayWords(workDate)}`,
    right: {
      label: '行程轨迹',
      onPress: () =>
        void push('TripPathInfoList', {
          isHiddenBtn: true,
          operatorGuid: worker,
          selected: DateUtils.format(workDate),
          title: `${DateUtils.dayWords(workDate)}行程轨迹`,
        }),
    },
  });
  return (
    <RecordDetail<SheetReport[]>
      load={async () => {
        const reports = await loadSheet(workIdList);
        // The first report can speak for the sheet, which belongs to one person; an empty sheet
        // leaves the worker undefined.
        setWorker(workPersonId ?? reports[0]?.workPersonId);
        return reports;
      }}
      reads={(reports) => reports.map(readOf)}
      actions={[
        {
          text: '作废',
          look: 'danger',
          // A count of zero is falsy, so a sheet with nothing left open offers no voiding.
          when: (reports) => openIn(reports).length,
          asks: (reports) =>
            ask(`作废这 ${openIn(reports).length} 份报工`, {
              fact: '报的数量会还给各项任务。',
              yes: '作废',
              danger: true,
            }),
          send: (reports) => decided(PGApiService.BcCancelWorkData({ WorkIdList: openIn(reports) })),
          toast: '作废成功',
          emit: PGEventNames.RETRACT_AUDIT_WORK_DATA_FINISH_REFRESH,
          close: 1,
        },
        {
          text: '确认审核',
          when: (reports) => openIn(reports).length,
          // Passes on only a yes or no. The grade itself travels through the callback, which
          // stores every change even if the question is then closed, so the next try begins with
          // what was entered.
          asks: async (reports) =>
            !!(await askGrade(`审批这 ${openIn(reports).length} 份报工`, grade.current, (next) => {
              grade.current = next;
            })),
          send: (reports) => {
            // Read from the ref because the question handed on no grade. A remark never entered is
            // sent as null. With three reports of which one is settled, the decision names the two
            // open ones.
            const { checkLevel, checkMemo = null } = grade.current;
            const decision = { workIdList: openIn(reports), checkLevel, checkMemo };
            return decided(PGApiService.NewAuditWorkData(decision, { showLoading: false }));
          },
          toast: '报工审批成功',
          emit: PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH,
          close: 1,
        },
      ]}
    >
      {(reports) => reports.map((report) => <ReportCard key={report.workId} report={report} />)}
    </RecordDetail>
  );
}
