import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { TimeAccumulator } from '@/modules/maintenance/public';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { instant } from '@/utils/companyTime';
import { momentWords } from '@/utils/momentWords';
import { FKEventNames } from '../events';
import { VisitView, visitDetails } from '../parts/VisitView';
import { type Reception, ReceptionApi } from './api';
import { ReceptionLevel } from './ReceptionLevel';

/** A visit that the signed-in person receives: from its beginning to the receipt, with the time it has lasted. */
export default function FKVisitorReceptionDetail() {
  const { item } = useScreen<'FKVisitorReceptionDetail'>().params;
  const { id, visitorRecordGuid } = item;
  return (
    <RecordDetail<Reception>
      reloadOnFocus
      load={() => ReceptionApi.GetVisitorRecordReception({ id })}
      actions={[
        {
          text: '开始接待',
          when: ({ receptionTime }) => !receptionTime,
          run: () => ReceptionApi.BeginReceive({ id }),
          emit: FKEventNames.BEGIN_TO_RECEIVERE_REFRESH_LIST,
        },
        {
          text: '完成接待',
          when: ({ receptionTime, finishTime }) => receptionTime && !finishTime,
          opens: () => push('FKVisitorAddReceiveReceiptInfo', { item }),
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
            level={<ReceptionLevel visit={visit} visitorRecordGuid={visitorRecordGuid} reload={reload} />}
          />
        </>
      )}
    </RecordDetail>
  );
}

const Lasting = ({ visit: { receptionTime, finishTime } }: { visit: Reception }) => (
  <Card title={finishTime ? '接待已结束' : receptionTime ? '接待时长' : '还没有开始接待'}>
    {receptionTime && !finishTime && <TimeAccumulator since={Date.parse(instant(receptionTime))} />}
    {receptionTime && (
      <p className="type-13 text-soft">
        {momentWords(receptionTime)} 开始{finishTime && `，${momentWords(finishTime)} 结束`}
      </p>
    )}
  </Card>
);
