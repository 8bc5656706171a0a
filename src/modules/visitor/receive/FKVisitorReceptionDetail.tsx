/*
 * Shows one reception and moves it on: begin, then finish by way of the receipt screen. The two
 * times in the loaded visit decide which action is offered and what `Lasting` shows. A newly
 * chosen reception level lives here, not in `ReceptionLevel`, because it also marks the screen as
 * unsaved and has to be settled before finishing.
 */
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { usePersistedState } from '@/components/form/usePersistedState';
import { mayDropChanges } from '@/components/useUnsavedChanges';
import { TimeAccumulator } from '@/modules/maintenance/public';
import { useScreen } from '@/navigation/useScreen';
import { instant } from '@/utils/companyTime';
import { having } from '@/utils/having';
import { momentWords } from '@/utils/momentWords';
import type { AttributeValue } from '../api';
import { VisitView, visitDetails } from '../parts/VisitView';
import { type Reception, ReceptionApi } from './api';
import { ReceptionLevel } from './ReceptionLevel';

/** A visit that the signed-in person receives: from its beginning to the receipt, with the time it has lasted. */
export default function FKVisitorReceptionDetail() {
  const { params, push } = useScreen<'FKVisitorReceptionDetail'>();
  const { item } = params;
  const { id, visitorRecordGuid } = item;
  // Undefined means that the stored level stands; a value is a choice not saved yet.
  const [level, setLevel] = usePersistedState<AttributeValue | undefined>('level', undefined);
  return (
    <RecordDetail<Reception>
      unsaved={!!level}
      load={() => having(ReceptionApi.GetVisitorRecordReception({ id }))}
      actions={[
        {
          text: '开始接待',
          // With no start time this is the one action on offer; once there is one, it gives way to
          // finishing until `finishTime` is set.
          when: ({ receptionTime }) => !receptionTime,
          send: () => ReceptionApi.BeginReceive({ id }),
        },
        {
          text: '完成接待',
          when: ({ receptionTime, finishTime }) => receptionTime && !finishTime,
          // No request is made here: the reception ends when the receipt is sent.
          opens: async () => {
            // The receipt closes this screen too.
            if (level && !(await mayDropChanges())) return;
            // Comes after the consent and before the push, so the screen no longer counts as
            // unsaved when the receipt opens on top of it.
            setLevel(undefined);
            await push('FKVisitorAddReceiveReceiptInfo', { item });
          },
        },
      ]}
    >
      {(visit, reload) => (
        <>
          <Lasting visit={visit} />
          <VisitView
            details={visitDetails(visit)}
            visitors={visit.visitorRecordMembers}
            cars={visit.visitorRecordCars}
            level={<ReceptionLevel {...{ visit, visitorRecordGuid, reload }} chosen={level} onChoose={setLevel} />}
          />
        </>
      )}
    </RecordDetail>
  );
}

const Lasting = ({ visit: { receptionTime, finishTime } }: { visit: Reception }) => {
  // NaN stands for "not running", before the start and after the end alike, and also results from
  // a time that can't be parsed. The counter is left out in all three cases, while the start is
  // still written as long as there is one.
  const since = receptionTime && !finishTime ? Date.parse(instant(receptionTime)) : Number.NaN;
  return (
    <Card title={finishTime ? '接待已结束' : receptionTime ? '接待时长' : '还没有开始接待'}>
      {!Number.isNaN(since) && <TimeAccumulator since={since} />}
      {receptionTime && (
        <p className="type-13 text-soft">
          {momentWords(receptionTime)} 开始{finishTime && `，${momentWords(finishTime)} 结束`}
        </p>
      )}
    </Card>
  );
};
