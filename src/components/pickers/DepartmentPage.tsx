import type { DepartmentNode } from '@/api/people';
import { useHeader } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { Card } from '../Card';
import { Bones, EmptyView, FailedView } from '../EmptyView';
import { Page } from '../Page';
import { useLoad } from '../useLoad';
import { DepartmentTree } from './DepartmentTree';

interface DepartmentPageProps {
  load: () => Promise<DepartmentNode[]>;
  marked?: DepartmentNode;
  onMark: (node: DepartmentNode) => void;
  /** Without it marking is all there is to do. */
  onSave?: (node: DepartmentNode) => void;
}

/** A screen that lets the user mark one department and save the choice. */
export const DepartmentPage = ({ load, marked, onMark, onSave }: DepartmentPageProps) => {
  const { data, loading, failed, reload } = useLoad(load);
  useHeader({
    right: onSave && {
      label: translate('platform.save_btn'),
      onPress: () => (marked ? onSave(marked) : ToastUtils.show('请选择部门', 1)),
    },
  });
  if (failed && !data) return <FailedView error={failed} onRetry={reload} />;
  if (loading && !data) return <Bones className="p-3" />;
  if (!data?.length) return <EmptyView title="没有部门" />;
  return (
    <Page>
      <Card className="overflow-hidden">
        <DepartmentTree nodes={data} marked={marked?.id} onMark={onMark} />
      </Card>
    </Page>
  );
};
