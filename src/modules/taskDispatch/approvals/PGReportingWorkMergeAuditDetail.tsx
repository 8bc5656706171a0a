import { useRef } from 'react';
import { Card } from '@/components/Card';
import { ShareBar } from '@/components/charts/ShareBar';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { AppEventNames } from '@/events/app';
import { PGEventNames } from '@/events/pg';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { PGApiService } from '../api';
import { decided } from '../events';
import { proTypes, unitOf, wordOf } from '../parts/codes';
import { workPhotos } from '../parts/photos';
import { Amounts } from '../parts/WorkCard';
import { type SheetReport, SPECIAL } from '../records';
import { askGrade, type Grade } from './askGrade';

const clock = (time?: string | null) => (time ? dayjs(time).format('HH:mm') : '');

const ReportCard = ({ report }: { report: SheetReport }) => {
  const { proType, syNumber, allNumber, memo, workAtts, beginWorkDate, endWorkDate } = report;
  const unit = unitOf(proType);
  const hours = [clock(beginWorkDate), clock(endWorkDate)].filter(Boolean).join(' – ');
  return (
    <Card
      title={report.jobName}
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
          <ShareBar
            className="mt-2 h-1.5"
            whole={allNumber}
            shares={[{ label: '已完成', value: allNumber - syNumber, colour: 'text-select' }]}
          />
        </>
      )}
      {memo && <p className="type-15 mt-3 rounded-m bg-page px-3 py-2 break-words whitespace-pre-line">{memo}</p>}
      {!!workAtts?.length && (
        <div className="mt-3">
          <PhotoStrip photos={workPhotos(workAtts)} label={`${report.jobName}照片`} />
        </div>
      )}
    </Card>
  );
};

/** All that somebody has reported of a day, approved with a grade or voided as one. */
export default function PGReportingWorkMergeAuditDetail() {
  const { workIdList, workPersonId, workPersonName, workDate } =
    useScreen<'PGReportingWorkMergeAuditDetail'>().params.item;
  const grade = useRef<Grade>({ checkLevel: 3 });
  useHeader({
    title: `${workPersonName} ${DateUtils.dayWords(workDate)}`,
    right: {
      label: '行程轨迹',
      onPress: () =>
        void push('TripPathInfoList', {
          isHiddenBtn: true,
          operatorGuid: workPersonId,
          selected: dayjs(workDate).format('YYYY-MM-DD'),
          title: `${DateUtils.dayWords(workDate)}行程轨迹`,
        }),
    },
  });
  const count = `${workIdList.length} 份报工`;
  return (
    <RecordDetail<SheetReport[]>
      load={() => PGApiService.GetNewNoAuditWorkDataByGuid({ WorkIdList: workIdList })}
      events={[AppEventNames.CATCH_UP]}
      actions={[
        {
          text: '作废',
          look: 'danger',
          question: `作废这 ${count}`,
          fact: '报的数量会还给各项任务。',
          run: () => decided(PGApiService.BcCancelWorkData({ WorkIdList: workIdList })),
          toast: '作废成功',
          emit: PGEventNames.RETRACT_AUDIT_WORK_DATA_FINISH_REFRESH,
          close: 1,
        },
        {
          text: '确认审核',
          run: async () => {
            const given = await askGrade(`审批这 ${count}`, grade.current, (next) => {
              grade.current = next;
            });
            if (!given) return false;
            const { checkLevel, checkMemo = null } = given;
            return decided(
              PGApiService.NewAuditWorkData({ workIdList, checkLevel, checkMemo }, { showLoading: false }),
            );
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
