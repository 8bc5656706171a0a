/*
 * Lists one's own health checks page by page: ListScreen asks load for a page, and each record
 * becomes a card with its symptoms, address, monitor and time. A record without an id is keyed by
 * its createTime, and a missing monitor's name shows as "--".
 */
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { translate } from '@/translations';
import { momentWords } from '@/utils/momentWords';
import { type ConfirmConditionRecord, JKApiService } from '../api';
import { SymptomTags } from './SymptomTags';

/** How one was at each check. */
export default function HealthMonitoringApplyList() {
  return (
    <ListScreen<ConfirmConditionRecord>
      load={(_, page, size) => JKApiService.GetConfirmConditionSelfList({}, page, size)}
      empty="还没有健康记录"
      rowKey={({ id, createTime }) => id ?? createTime}
      row={(record) => (
        <RecordCard
          title={<SymptomTags {...record} />}
          text={record.address}
          who={`${translate('health.monitoring_officer')}：${record.confirmOperatorName ?? '--'}`}
          when={momentWords(record.createTime)}
        />
      )}
    />
  );
}
