/*
 * Lists the recorded changes of approval rules that `loadChanges` fetches with the current
 * person's id. The two tables turn the codes of a change into words and tones, and codes they
 * don't know are shown as they came.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import { momentWords } from '@/utils/momentWords';
import { WorkbenchText } from '../workbench/display';
import { loadChanges } from './loadThresholds';
import type { ApprovalSettingChange } from './rules';

/**
 * Keyed by `settingType`; a code missing here becomes the title itself.
 */
const types: Record<string, string> = { DELEGATE: '临时授权', THRESHOLD: '金额门槛', NOTICE: '通知提醒' };
/**
 * Tone first, then the word, as the card's status takes them. An unlisted 'COPY' would become
 * ['withdrawn', 'COPY'].
 */
const operations: Record<string, readonly [Tone, string]> = {
  CREATE: ['done', '新增'],
  UPDATE: ['running', '修改'],
  DISABLE: ['withdrawn', '停用'],
};

/** Who has changed which rule, and when. */
export default function ApprovalSettingChanges() {
  return (
    <WorkbenchText>
      <ListScreen<ApprovalSettingChange>
        load={loadChanges}
        rowKey={({ id }) => String(id)}
        row={({ settingType, operation, settingId, operatorName, changeTime }) => (
          <RecordCard
            title={types[settingType] ?? settingType}
            status={operations[operation] ?? ['withdrawn', operation]}
            text={`设置记录 #${settingId}`}
            who={operatorName || '系统'}
            when={momentWords(changeTime) || '—'}
          />
        )}
        top={<p className="type-13 flex-none px-1 text-soft">规则新增、修改与停用全程留痕</p>}
        empty={<EmptyView title="还没有变更" />}
      />
    </WorkbenchText>
  );
}
