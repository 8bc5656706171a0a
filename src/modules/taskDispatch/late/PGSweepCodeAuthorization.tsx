/*
 * Grants one person after another the right to report the work of a span of days late. The top of
 * the form shows the code reader until a code resolves to a person, then that person's card.
 * Submitting sends the code with both dates, notes the grant in a ref and clears only the person,
 * which brings the reader back for the next one. The reader's handler compares each person it
 * finds with that ref, so the ref has to be set before the reader returns.
 */
import { useRef } from 'react';
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { CodeReader } from '@/components/scanner/CodeReader';
import { companyToday } from '@/utils/companyTime';
import { having } from '@/utils/having';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { PGApiService } from '../api';
import { refuseCode } from '../parts/refuseCode';

interface Operator {
  /** What their pass says. */
  hashid: string;
  realName: string;
  departmentName: string;
  position?: string | null;
  image?: string | null;
}

interface Draft {
  /**
   * While this is undefined the reader shows and the form's check refuses to submit.
   */
  operatorModel?: Operator;
  StartTime: string;
  EndTime?: string;
}

const groups: FieldGroup<Draft>[] = [
  {
    title: '可补报工日期',
    fields: [
      { name: 'StartTime', label: '开始日期', kind: 'date', required: true, max: ({ EndTime }) => EndTime },
      {
        name: 'EndTime',
        label: '截止日期',
        kind: 'date',
        required: '请选择截止日期',
        // The two dates bound each other: with a start on the 10th the end can't be the 9th, and
        // once an end is chosen the start can't pass it.
        min: ({ StartTime }) => StartTime,
      },
    ],
  },
];

const OperatorCard = ({ person, onAgain }: { person: Operator; onAgain: () => void }) => (
  <Card>
    <div className="flex flex-wrap items-center gap-3">
      <Face name={person.realName} url={person.image} size={64} />
      <div className="min-w-0 flex-1 basis-[8em]">
        <p className="type-22 font-semibold">{person.realName}</p>
        <p className="type-15 text-soft">{[person.departmentName, person.position].filter(Boolean).join(' - ')}</p>
      </div>
      <button type="button" onClick={onAgain} className="type-15 min-h-11 px-1 text-link">
        重新扫码
      </button>
    </div>
  </Card>
);

/** Whom is allowed to report which days. A pass changes its code, so people are told apart by what is known of them. */
const grantOf = ({ operatorModel, StartTime, EndTime }: Draft) => {
  const { realName, departmentName, position, image } = operatorModel ?? {};
  // Undefined entries become null in the JSON, so a position that is missing and one that is null
  // compare equal. The picture's query is cut off, so "a.jpg?x=1" and "a.jpg?x=2" count as the
  // same picture.
  return JSON.stringify([realName, departmentName, position, image?.split('?')[0], StartTime, EndTime]);
};

/** Allowing somebody to report the work of some days late: their pass says who they are. */
export default function PGSweepCodeAuthorization() {
  /** What was allowed last: that pass may still be before the camera. */
  const last = useRef<string>(undefined);
  return (
    <RecordForm<Draft>
      initial={{ StartTime: companyToday() }}
      top={(draft, patch) =>
        draft.operatorModel ? (
          <OperatorCard person={draft.operatorModel} onAgain={() => patch({ operatorModel: undefined })} />
        ) : (
          <CodeReader
            once="showing"
            hint="扫描员工码授权"
            className="min-h-80"
            onCode={async (hashid) => {
              const asked = PGApiService.AppGetOperatorInfoByQRCode({ hashid });
              // refuseCode throws, so without a person nothing below runs and the draft stays as
              // it was.
              const found = (await having(asked, 'realName')) ?? refuseCode('没有找到这个员工码');
              // The scanned code goes last, so it wins over a hashid in the answer; submitting
              // sends this one.
              const operatorModel = { ...found, hashid };
              // The dates are part of the comparison: the same person is taken again once the span
              // has been changed.
              if (grantOf({ ...draft, operatorModel }) === last.current)
                return void ToastUtils.show(told`刚授权过${found.realName}，请下一位`);
              patch({ operatorModel });
            }}
          />
        )
      }
      groups={groups}
      check={({ operatorModel }) => (operatorModel ? undefined : '请先扫描员工码')}
      submitText="确认授权"
      sendParts={async (draft, patch) => {
        const { operatorModel, StartTime, EndTime = '' } = draft;
        const { hashid = '' } = operatorModel ?? {};
        await PGApiService.AuthorizeSupplement({ hashid, beginDate: StartTime, endDate: EndTime });
        // Reached only when the request succeeded, so after a failure the same person can be tried
        // again. The draft still holds the person here.
        last.current = grantOf(draft);
        // The next one holds out their pass.
        patch({ operatorModel: undefined });
      }}
      done={{ toast: ({ operatorModel }) => told`已授权${operatorModel?.realName}补报`, close: 0, list: 'nowhere' }}
    />
  );
}
