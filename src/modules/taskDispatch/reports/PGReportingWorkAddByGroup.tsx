/*
 * Loads the members of a group's task as rows, takes a quantity and deductions for each and sends
 * all rows back in one request. The task's type decides which field holds the quantity, and that
 * one choice has to serve the column, the running sum, the count of filled rows and the list
 * opened at the end. The card above only shows figures that came with the screen's item.
 */
import { Card } from '@/components/Card';
import { Figure, Figures } from '@/components/Figure';
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { total } from '@/components/form/rows';
import { Status } from '@/components/Status';
import { PGEventNames } from '@/events/pg';
import { useScreen } from '@/navigation/useScreen';
import { isTold } from '@/utils/money';
import { PGApiService } from '../api';
import { unitOf } from '../parts/codes';
import { type Filled, noteTime, workDateOf } from '../parts/filled';
import { quantityKind } from '../parts/quantity';
import { type GroupMember, HOURS } from '../records';
import { openReports } from './openReports';
import { natureField } from './reportFields';

interface Draft extends Filled {
  workTimeType: number;
  data: GroupMember[];
}

/**
 * Built for each task, because the quantity's field, unit and keyboard depend on its type. The
 * field has to be the same as `done` in the screen below, or the sum would add up one that nobody
 * fills in.
 */
const groupsFor = (proType: number): FieldGroup<Draft>[] => [
  { fields: [natureField()] },
  {
    fields: [
      {
        name: 'data',
        label: '姓名',
        kind: 'rows',
        fixed: true,
        line: ({ personName }) => ({ title: personName, face: true }),
        columns: [
          {
            name: proType === HOURS ? 'workTime' : 'workNumber',
            label: '报工',
            unit: unitOf(proType),
            kind: quantityKind(proType),
          },
          { name: 'badNumber', label: '不良数量', kind: 'count' },
          { name: 'badPrice', label: '扣款', unit: '元', kind: 'amount' },
        ],
      },
    ],
  },
];

/** Reporting for a whole group: a line for each member. */
export default function PGReportingWorkAddByGroup() {
  const { item } = useScreen<'PGReportingWorkAddByGroup'>().params;
  const { jobId, jobName, proType } = item;
  const unit = unitOf(proType);
  // Any type but hours goes to `workNumber`. A row counts as filled when this field is a number
  // other than 0: of `8`, an empty text and `0`, only the first does, and a missing figure doesn't
  // either.
  const done = proType === HOURS ? 'workTime' : 'workNumber';
  return (
    <RecordForm<Draft>
      changes
      initial={async () => ({ workTimeType: 0, data: await PGApiService.GetGroupWorkData({ JobId: jobId }) })}
      top={
        <Card title={jobName} extra={<Status tone="withdrawn">{item.proTypeName}</Status>}>
          <Figures>
            <Figure label="报工" value={isTold(item.todayNumber) ? `+${item.todayNumber}` : undefined} />
            <Figure label="剩余量" value={item.syNumber} />
            <Figure label="派工量" value={item.allNumber} />
          </Figures>
        </Card>
      }
      groups={groupsFor(proType)}
      onChange={noteTime}
      sum={({ data }) => ({
        value: total(data, done),
        unit,
        note: `${data.filter((member) => Number(member[done])).length} 人已填，共 ${data.length} 人`,
      })}
      submitText="提交报工"
      send={({ data, workTimeType, filledAt }) =>
        PGApiService.AuditGroupWorkData({ jobId, workTimeType, personList: data, workDate: workDateOf({ filledAt }) })
      }
      done={{
        toast: '小组报工成功',
        emit: PGEventNames.GROUP_AUDIT_WORK_DATA_FINISH_REFRESH,
        // Rows without a quantity are sent along with the others, but their people are left out of
        // the list that opens.
        list: ({ data, filledAt }) =>
          openReports(
            data.filter((member) => Number(member[done])).map(({ personId }) => personId),
            filledAt,
          ),
      }}
    />
  );
}
