/*
 * Shows the receptions under tabs by level and lets one that is still waiting be started from its
 * row. A press on the card opens the detail, where the rest of the reception happens. The list is
 * loaded anew for each level.
 */
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { RECEPTION_LEVELS, type ReceptionRow } from '../api';
import { AttributeTabs } from '../parts/AttributeTabs';
import { VisitCard } from '../parts/VisitCard';
import { ReceptionApi } from './api';

/** How each state is marked, and its name where the server doesn't give one. */
const states = [
  ['waiting', '待接待'],
  ['running', '接待中'],
  ['done', '已接待'],
] as const;
/**
 * The server's name wins over the own one, but the tone comes from the number. Status 1 without a
 * name gives 'running' and 接待中; an unknown status 7 gives 'running' with the server's name, or no
 * mark at all if that is missing too.
 */
const statusOf = ({ status, statusName }: ReceptionRow) => {
  const [tone = 'running', name] = states[status] ?? [];
  const word = statusName || name;
  return word ? ([tone, word] as const) : undefined;
};

/** The visits that the signed-in person has to receive, by reception level. */
export default function FKVisitorReceptionRoom() {
  return (
    <AttributeTabs<ReceptionRow>
      counted
      by={RECEPTION_LEVELS}
      load={(receptionLevel) => ReceptionApi.GetVisitorRecordReceptionList({ receptionLevel })}
      empty="没有要接待的访客"
      rowKey={({ id }) => id}
      row={(item, deed) => (
        <VisitCard
          party={item}
          text={item.intervieweeOrgName}
          time={item.createTime}
          status={statusOf(item)}
          onPress={() => push('FKVisitorReceptionDetail', { item })}
        >
          {item.status === 0 && (
            <NorBtn
              text="开始接待"
              look="plain"
              onPress={deed({ send: ({ id }) => ReceptionApi.BeginReceive({ id }) })}
            />
          )}
        </VisitCard>
      )}
    />
  );
}
