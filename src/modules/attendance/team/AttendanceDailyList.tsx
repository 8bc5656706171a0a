/*
 * Shows one department's attendance on one day: how many came of how many should, then the people
 * grouped by status. The department comes from the device's store on opening and from the
 * department picker afterwards, which also saves it for the next visit. Day and department
 * together decide the request, and Standings sorts its people into folds.
 */
import { useEffect, useState } from 'react';
import { Card } from '@/components/Card';
import { ChosenKey } from '@/components/ChosenKey';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { Fold } from '@/components/Fold';
import { PagedList, wholeList } from '@/components/list/PagedList';
import { Missing } from '@/components/Missing';
import { pickDay } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { useAsk } from '@/navigation/answers';
import { stored } from '@/platform/store';
import { companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import { isThere } from '@/utils/having';
import { many } from '@/utils/many';
import type { DepartmentNode } from '@/utils/people';
import { punchTimes } from '../statistics/dayState';
import { SectionLine } from '../statistics/SectionRow';
import { TeamDayApi, type TeamMember } from './api';

/** The department that the person looked at last at this company. */
const lastDepartment = stored<DepartmentNode>('TeamKaoQinInfoDept', 'employee');

/** What a leader wants to see first. */
const order = ['缺勤', '未打卡', '迟到', '早退', '请假', '外出', '出差', '正常', '休息'];

/** A department's day: who is there, and who isn't and why. */
export default function AttendanceDailyList() {
  const [day, setDay] = useUntilChosen(useToday());
  // Undefined means that the store hasn't answered yet, null that nothing was kept there. The two
  // must stay apart: with null the request goes out without a department, with undefined it waits.
  const [department, setDepartment] = useState<DepartmentNode | null>();
  useEffect(() => {
    void lastDepartment.load().then((node) => setDepartment(node ?? null));
  }, []);
  const depId = department?.id ?? null;
  const loaded = useLoad(
    async () => {
      // Keeps a first request without a department from going out just before the kept one is
      // known. The page passes this state to Missing as loading, so the words for an empty day
      // don't flash up meanwhile.
      if (department === undefined) return undefined;
      const team = await TeamDayApi.TeamKaoQinInfo({ date: day, depId });
      return isThere(team) ? team : undefined;
    },
    { deps: [day, department] },
  );

  const { data: team } = loaded;
  const people = many(team?.operatorList);
  const okPress = async () => {
    // The picker ends at the company's today. Closing it without a choice gives nothing, and the
    // day stays.
    const chosen = await pickDay({ value: day, max: companyToday() });
    if (chosen) setDay(chosen);
  };
  const departmentSelect = useAsk('FSDepartmentTree', (node) => {
    setDepartment(node);
    // The screen doesn't wait for the saving; the new department is already in state and triggers
    // the load.
    void lastDepartment.save(node);
  });

  return (
    <Page>
      <div className="flex flex-wrap gap-x-4">
        <ChosenKey text={DateUtils.dayWords(day)} onPress={okPress} />
        <ChosenKey text={department?.text || '部门'} onPress={departmentSelect} />
      </div>
      {team ? (
        <>
          <Card>
            <p className="type-13 text-soft">实到 / 应到</p>
            <p className="type-28 font-semibold">
              {team.actualArriveCount ?? '--'}
              <span className="type-17 font-normal text-soft"> / {team.shouldArriveCount ?? '--'} 人</span>
            </p>
          </Card>
          {people.length > 0 && <Standings people={people} />}
          {team.operatorList && !people.length && <EmptyView title="这个部门没有员工" />}
        </>
      ) : (
        <Missing
          of={{ ...loaded, loading: loaded.loading || department === undefined }}
          place="page"
          empty="这一天没有考勤记录"
        />
      )}
    </Page>
  );
}

const Standings = ({ people }: { people: TeamMember[] }) => {
  // An empty or missing status gets a name of its own, so these people form a group instead of
  // vanishing from the list.
  const stateOf = ({ status }: TeamMember) => status || '状态未知';
  // A Set keeps the order of insertion and drops repeats: the known statuses come first in their
  // fixed order, and any other follows in the order in which it first appears. So a status that
  // order doesn't know is still shown, at the end.
  const statuses = new Set([...order, ...people.map(stateOf)]);
  // Members keep the order of the answer within their group. Known statuses that nobody has give
  // empty groups here, which are filtered out before drawing.
  const groups = [...statuses].map((status) => ({
    status,
    members: people.filter((each) => stateOf(each) === status),
  }));
  return (
    <Card className="px-4 py-1">
      {groups
        .filter(({ members }) => members.length)
        .map(({ status, members }) => (
          <Fold key={status} inCard title={status} figure={members.length} unit="人">
            <PagedList
              list={wholeList(members)}
              rowKey={({ id }) => id}
              row={({ realName, image, ...person }) => (
                <SectionLine
                  left={<Face name={realName} url={image} size={32} />}
                  title={realName}
                  note={punchTimes(person)}
                />
              )}
            />
          </Fold>
        ))}
    </Card>
  );
};
