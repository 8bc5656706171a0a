/*
 * Lets the user search the archive page by page and pick one document, which goes back as the
 * answer to the screen that asked. The document chosen before comes in with the route's
 * parameters, and customer and contract are joined below the name, leaving out whichever is
 * missing.
 */
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { type ArchivesDoc, DAApiService } from './api';

/** Chooses one document of the archive. */
export default function ArchivesDocInfosList() {
  return (
    <PickScreen<ArchivesDoc>
      load={({ search: filter }, page, size) => DAApiService.AppPageArchivesDocInfos({ filter }, page, size)}
      rowKey={({ docId }) => docId}
      text={({ docName }) => docName}
      note={({ docCusName, docContract }) => [docCusName, docContract].filter(Boolean).join(' · ')}
      search={{ placeholder: '搜索档案', typing: true }}
      chosen={useScreen<'ArchivesDocInfosList'>().params.selectedDocItem}
      onPick={useAnswer<'ArchivesDocInfosList'>()}
    />
  );
}
