import { FactLines } from '@/components/FormRow';
import type { Field } from '@/components/form/fields';
import type { ListQuery } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { momentWords } from '@/utils/momentWords';
import { type Chosen, chosenField } from '../parts/choices';
import { CrmAuditApi } from './api';
import { type AuditRecord, cardOf } from './documents';

/** What the list of documents shares with the one in which several are decided about. */

export interface AuditFilter {
  kind: Chosen & { code: string };
}
export const auditFields: Field<AuditFilter>[] = [
  chosenField('kind', {
    title: '审批类型',
    load: async () =>
      (await CrmAuditApi.flowSettingList()).map(({ displayName, ...type }) => ({ ...type, text: displayName })),
  }),
];
export const search = { placeholder: '发起人' };

/** 2 what waits for one's word, 3 what one has decided. */
export const loadAudits =
  (state: 2 | 3) =>
  ({ search, kind }: ListQuery<AuditFilter>, page: number, size: number) =>
    CrmAuditApi.getMyAuditList(
      { filter: search || undefined, code: kind?.code, result: [], state: [state] },
      page,
      size,
    );

interface AuditCardProps {
  record: AuditRecord;
  handled?: boolean;
  onPress?: () => unknown;
}
/** A document: what it is, what it says, and who wants it since when. */
export const AuditCard = ({ record, handled, onPress }: AuditCardProps) => {
  const { title, about, lines, who } = cardOf(record);
  return (
    <RecordCard
      title={about || title}
      text={
        <>
          {about && <span className="type-13 block font-semibold text-link">{title}</span>}
          <FactLines rows={lines} className="type-13 block" />
        </>
      }
      who={who}
      when={momentWords(record.creationTime)}
      status={handled ? ['done', '已审'] : ['waiting', '待审']}
      onPress={onPress}
    />
  );
};
