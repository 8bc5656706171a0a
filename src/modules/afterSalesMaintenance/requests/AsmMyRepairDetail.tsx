/*
 * Shows one repair request for reading only, loaded by the id in the screen's params.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { Loaded } from '@/components/Loaded';
import { useScreen } from '@/navigation/useScreen';
import { loadRequest, requestGroups } from './requestForm';

/**
 * Built once for the module, since without an uploader the groups need nothing from a render.
 */
const groups = requestGroups();

/** A repair request as it was submitted. */
export default function AsmMyRepairDetail() {
  const { preData } = useScreen<'AsmMyRepairDetail'>().params;
  return (
    <Loaded load={() => loadRequest(preData.id)} empty="记录不存在或已被删除">
      {(request) => <RecordForm readOnly initial={request} groups={groups} />}
    </Loaded>
  );
}
