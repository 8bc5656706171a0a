/*
 * Shows the staff dashboard for one day and one department, both chosen at the top of the page.
 * Either choice makes `useLoad` ask again, and the answer is spread into `Cards`, which draws the
 * folds. The same two choices go along when the full list of anomalies is opened, so that list
 * matches the figures it was reached from.
 */
import { useState } from 'react';
import { quiet } from '@/api/Request';
import { ChosenKey } from '@/components/ChosenKey';
import { CompareTable } from '@/components/CompareTable';
import { DayChooser } from '@/components/DayChooser';
import { Fold } from '@/components/Fold';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { grouped } from '@/utils/money';
import { type Option, pickDepartment } from '../../parts/departments';
import { MoreRow } from '../../parts/MoreRow';
import { AnomalyRow } from './AnomalyRow';
import { type HrDashboard, StaffFigureApi } from './api';
import { MatchLevels } from './MatchLevels';
import { Vacancies } from './Vacancies';

/** How the company's people stand on a day: who was missing, how much there is to do, and whom it lacks. */
export default function HrDashboardPage() {
  const [date, setDate] = useUntilChosen(useToday());
  // Undefined means all departments. When the picker gives nothing back, the `??` in the handler
  // keeps the department that was set.
  const [department, setDepartment] = useState<Option>();
  const departmentId = department?.id;
  const loaded = useLoad(() => StaffFigureApi.GetHrDashboard({ date, departmentId }, quiet), {
    deps: [date, departmentId],
  });
  // The choosers sit in `top`, outside the part that depends on data, so they can still be used
  // while `Missing` stands in for the cards.
  return (
    <Page
      top={
        <>
          <div className="flex-none px-3">
            <ChosenKey
              text={department?.label ?? '全部部门'}
              onPress={async () => setDepartment((await pickDepartment(department)) ?? department)}
            />
          </div>
          <DayChooser value={date} onChange={setDate} />
        </>
      }
    >
      {loaded.data ? (
        <Cards
          {...loaded.data}
          showAnomalies={() => push('AttendanceAnomalyPage', { date, departmentId, department: department?.label })}
        />
      ) : (
        <Missing of={loaded} place="page" />
      )}
    </Page>
  );
}

/**
 * Without a count the number of listed anomalies is used; when the list is missing too, the figure
 * is "--" and there is no verdict. The row leading to the full list appears only if the count
 * exceeds what is listed: 12 with 5 listed offers "全部 12 项". The idle pages are opened without
 * parameters, so the chosen day and department don't carry over to them.
 */
const Cards = ({
  anomalies,
  anomalyCount = anomalies?.length,
  workload = [],
  vacancies,
  matchScores = [],
  showAnomalies,
}: HrDashboard & { showAnomalies: () => void }) => (
  <>
    <Fold
      title="考勤异常"
      note="近七天"
      figure={anomalyCount ?? '--'}
      unit="项"
      good={anomalyCount === undefined ? undefined : !anomalyCount}
      open
    >
      {anomalies?.map((anomaly, place) => (
        <div key={place} className="py-2">
          <AnomalyRow anomaly={anomaly} />
        </div>
      ))}
      {!!anomalyCount && anomalyCount > (anomalies?.length ?? 0) && (
        <MoreRow onPress={showAnomalies}>{`全部 ${grouped(anomalyCount)} 项`}</MoreRow>
      )}
    </Fold>
    <Fold title="工作负荷" note="当天人均计划工时" open>
      {workload.length > 0 && (
        <div className="-mx-4">
          <CompareTable
            head={['部门', '小时']}
            colour="text-sales/45"
            rows={workload.map(({ key, label, value }) => ({ key, name: label, value }))}
          />
        </div>
      )}
      <MoreRow onPress={() => push('TodayIdlePage')}>今日空闲人员</MoreRow>
      <MoreRow onPress={() => push('WeekIdlePage')}>本周空闲人员</MoreRow>
    </Fold>
    <Vacancies vacancies={vacancies} />
    <MatchLevels levels={matchScores} />
  </>
);
