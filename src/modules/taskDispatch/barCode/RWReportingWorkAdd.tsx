/*
 * Reports work on a scanned job through a form that keeps everything in one draft. Reading a code,
 * or choosing another lot, patches the draft with a promise of the job; until there is one, the
 * field groups stay hidden and the check asks for a scan. The way of reporting then decides which
 * fields appear: numbers per person, one number for the team, or a total split over the stations
 * of a shift. Changes to total, group or people carry the shares along, and `codeReportOf` turns
 * the draft into what is sent.
 */
import { ChevronRight } from 'lucide-react';
import { userUtil } from '@/api/session';
import type { Field, FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { useAsk } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { companyNow } from '@/utils/companyTime';
import { noteTime } from '../parts/filled';
import { quantityFields } from '../parts/quantity';
import { headCountFault, isShared, teamGroup } from '../parts/team';
import { natureField } from '../reports/reportFields';
import { PGApiService2 } from './api';
import {
  AVERAGE,
  codeReportOf,
  type CodeReportDraft as Draft,
  EACH,
  emptyCodeReport,
  faultOf,
  fromJob,
  hasParts,
  isShift,
  SHIFT,
  sharedOut,
  sharesWithout,
  withShares,
} from './codeReport';
import { JobCard } from './JobCard';
import { hasJob, stepTypeOf, tablesOf } from './job';
import { lookUp } from './lookUp';
import type { BarCodeInfo, BarCodeItem } from './records';

/** The stations with their shares. */
const stationsField = (kind: 'count' | 'number'): Field<Draft> => ({
  name: 'groupTeamList',
  label: '岗位',
  kind: 'rows',
  // Two fields are made with this same name, one per kind, and `hasParts` decides between them, so
  // they don't show together. An empty list hides both.
  when: (draft) => isShift(draft) && draft.groupTeamList.length && hasParts(draft) === (kind === 'number'),
  fixed: true,
  // With a rate of 40 and nobody chosen yet the note reads 40% · 请选择员工.
  line: ({ stationName, rate, realName }) => ({
    title: stationName,
    note: `${rate}% · ${realName ?? '请选择员工'}`,
  }),
  add: { by: 'lineScreen', on: pickedOn('RWDeptTree', { params: (station) => ({ station: station! }) }) },
  columns: [{ name: 'workNumberOrTime', label: '报工', kind }],
});

/**
 * In the team group `when` follows the spread, so that it holds whatever `teamGroup` brings along.
 */
const groups: FieldGroup<Draft>[] = [
  { when: hasJob, fields: [natureField()] },
  {
    ...teamGroup<Draft>({
      mode: {
        name: 'workTimeDistributionPattern',
        label: '报工方式',
        required: true,
        kind: 'choice',
        options: [
          { value: EACH, label: '各自报工' },
          { value: AVERAGE, label: '团队均分' },
          { value: SHIFT, label: '班制分配' },
        ],
        // Keeps `isAve` in step with the pattern: AVERAGE sets it, EACH and SHIFT clear it.
        also: (pattern) => ({ isAve: pattern === AVERAGE }),
      },
      over: [
        ...quantityFields<Draft>({
          name: 'workNumberOrTime',
          label: '团队报工数',
          required: '输入报工数',
          units: [],
          typeOf: stepTypeOf,
          when: isShared,
        }),
        {
          name: 'selectedGroupItem',
          label: '班制',
          required: '请选择班制',
          when: isShift,
          // The stations come with the chosen group. Choosing the group and entering the total
          // both call `sharedOut`, so the two can be filled in either order.
          also: ({ stations }, { workTotalNumber }) => ({ groupTeamList: sharedOut(stations, workTotalNumber) }),
          ...pickedOn('RWWorkGroupSelect', {
            params: ({ selectedGroupItem }: Draft) => ({ selectedGroupItem }),
            text: ({ groupName }) => groupName,
          }),
        },
        ...quantityFields<Draft>({
          name: 'workTotalNumber',
          label: '本次报工总量',
          required: '请输入本次报工总量',
          units: [],
          typeOf: stepTypeOf,
          when: isShift,
          // Splits over the stations in the draft and not over the group's own list, so people
          // already put on them are passed along too.
          also: (total, { groupTeamList }) => ({ groupTeamList: sharedOut(groupTeamList, total) }),
        }),
        ...(['count', 'number'] as const).map(stationsField),
      ],
      tables: tablesOf<Draft>({ when: (draft) => !isShift(draft) }),
      people: {
        also: (people, { taskInfo, ...draft }) => {
          const groupPropleList = taskInfo && sharesWithout(people, draft.groupPropleList, taskInfo);
          // Without a job, or when `sharesWithout` yields nothing, the patch stays empty instead
          // of carrying an undefined list.
          return groupPropleList ? { groupPropleList } : {};
        },
        // The head count follows the choice: three people chosen give an `aveNumber` of 3. Shares
        // depend on the job, so without one the people are taken as they come.
        onChosen: (people, { taskInfo }: Draft) => ({
          aveNumber: people.length,
          groupPropleList: taskInfo ? withShares(people, taskInfo) : people,
        }),
      },
    }),
    when: hasJob,
  },
];

interface LotKeyProps {
  /**
   * Goes to the picker as its whole list; the picker searches in it without asking the server.
   */
  lots: BarCodeItem[];
  /** The one that was read or chosen. */
  selectedBdCodeItem?: BarCodeItem;
  /**
   * The form looks up the bar code of the lot it gets here, just as it does with a code from the
   * camera.
   */
  onPick: (lot: BarCodeItem) => void;
}

/** Which lot the job belongs to; a press chooses another one of those that came with the code. */
const LotKey = ({ lots, selectedBdCodeItem, onPick }: LotKeyProps) => {
  const ask = useAsk('RWBdCodeSelect', onPick);
  return (
    <button
      type="button"
      onClick={() => ask({ selectedBdCodeItem, barCodeList: lots })}
      className="flex min-h-11 items-center gap-1 text-left leading-tight active:opacity-60"
    >
      <span>
        <span className="type-17 block font-semibold">{selectedBdCodeItem?.bdCode ?? '请选择'}</span>
        <span className="type-13 block text-soft">版单号</span>
      </span>
      <ChevronRight aria-hidden className="box-20 text-mute" />
    </button>
  );
};

/** Reporting the work on the job whose bar code the camera reads. */
export default function RWReportingWorkAdd() {
  // Without a job the check gives one message; with one it merges two sets of faults, and
  // `faultOf` wins where both name the same field. The time sent is `filledAt`, or else the
  // present company time, cut to 16 characters, that is to the minute.
  return (
    <RecordForm<Draft>
      initial={emptyCodeReport}
      top={(draft, patch) => {
        const { taskInfo, barCode, barCodeList } = draft;
        // Serves both the camera and the lot picker. The camera passes no lots, so they come from
        // the job; the picker passes the present ones, which then stay whatever the new job
        // brings.
        const take = (found: Promise<BarCodeInfo>, barCode: string, lots?: BarCodeItem[]) => {
          // The code and the lots stand after the spread, so they win over what `fromJob` returns
          // under the same names.
          const filled = found.then((job) => ({
            ...fromJob(draft, job, userUtil.getUser()),
            barCode,
            barCodeList: lots ?? job.barCodeList ?? [],
          }));
          // The promise itself is handed over. If the look-up fails, `filled` fails with it and
          // yields nothing to put into the draft.
          patch(filled, 'toRead');
        };
        // Lots are matched by the code that was read first, then by the job's own: if A was read,
        // no lot has A and the job calls itself B, lot B is shown.
        return (
          <JobCard job={taskInfo} onJob={take}>
            {barCodeList.length > 0 && (
              <LotKey
                lots={barCodeList}
                // The server may name a job's code otherwise than its lot.
                selectedBdCodeItem={
                  barCodeList.find((lot) => lot.barCode === barCode) ??
                  barCodeList.find((lot) => lot.barCode === taskInfo?.barCode)
                }
                onPick={({ barCode }) => take(lookUp(barCode), barCode, barCodeList)}
              />
            )}
          </JobCard>
        );
      }}
      groups={groups}
      onChange={noteTime}
      check={(draft) => (hasJob(draft) ? { ...headCountFault(draft), ...faultOf(draft) } : '请条码扫描')}
      submitText="提交报工"
      send={(draft) => PGApiService2.AddWorkData(codeReportOf(draft, (draft.filledAt ?? companyNow()).slice(0, 16)))}
      done={{ toast: '报工成功', list: () => void push('RWReportingWorkMyRecordsList') }}
    />
  );
}
