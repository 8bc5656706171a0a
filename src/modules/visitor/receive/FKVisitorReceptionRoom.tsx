import { NorBtn } from '@/components/NorBtn';
import { AppEventNames } from '@/events/app';
import { push } from '@/navigation/NavigationService';
import { RECEPTION_LEVELS, type ReceptionRow } from '../api';
import { FKEventNames } from '../events';
import { AttributeTabs } from '../parts/AttributeTabs';
import { VisitCard } from '../parts/VisitCard';
import { ReceptionApi } from './api';

const tones = ['waiting', 'running', 'done'] as const;

/** The visits that the signed-in person has to receive, by reception level. */
export default function FKVisitorReceptionRoom() {
  return (
    <AttributeTabs<ReceptionRow>
      counted
      by={RECEPTION_LEVELS}
      load={(receptionLevel) => ReceptionApi.GetVisitorRecordReceptionList({ receptionLevel })}
      empty="没有要接待的访客"
      rowKey={({ id }) => id}
      events={[
        FKEventNames.BEGIN_TO_RECEIVERE_REFRESH_LIST,
        FKEventNames.FINISH_RECEIVE_REFRESH_LIST,
        AppEventNames.CATCH_UP,
      ]}
      row={(item, reload, asRead) => (
        <VisitCard
          party={item}
          text={item.intervieweeOrgName}
          time={item.createTime}
          status={[tones[item.status] ?? 'running', item.statusName]}
          onPress={() => push('FKVisitorReceptionDetail', { item })}
        >
          {item.status === 0 && (
            <NorBtn
              text="开始接待"
              look="plain"
              onPress={async () => {
                await asRead();
                // A refusal says that the list is out of date.
                await ReceptionApi.BeginReceive({ id: item.id }).finally(reload);
              }}
            />
          )}
        </VisitCard>
      )}
    />
  );
}
