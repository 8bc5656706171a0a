/*
 * Shows the documents handed over by the route and answers with those that the user keeps.
 */
import { StayingList } from '@/components/pickers/StayingList';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

/**
 * A document without a kind is looked up as -1, finds nothing and so gets no note.
 */
const kinds: Record<number, string> = { 0: '计件', 1: '计时' };

/** The documents chosen so far; it answers those that stay. */
export default function ArchivesDocInfosSelectedList() {
  return (
    <StayingList
      rows={useScreen<'ArchivesDocInfosSelectedList'>().params.selectMap}
      rowKey={({ docId }) => docId}
      text={({ docName }) => docName}
      note={({ proType }) => kinds[proType ?? -1]}
      empty="还没有选择档案"
      unit="份"
      answer={useAnswer<'ArchivesDocInfosSelectedList'>()}
    />
  );
}
