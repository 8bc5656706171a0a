import type { DepartmentNode } from '@/api/people';
import { useHeader } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { Card } from '../Card';
import { Missing } from '../Missing';
import { Page } from '../Page';
import { useLoad } from '../useLoad';
import { DepartmentTree } from './DepartmentTree';

interface DepartmentPageProps {
  load: () => Promise<DepartmentNode[]>;
  marked?: DepartmentNode;
  onMark: (node: DepartmentNode) => void;
  /** Without it marking is all there is to do. */
  onSave?: (node: DepartmentNode) => void;
  empty?: string;
}

/** A screen that lets the user mark one department, or a node of any other tree, and save the choice. */
export const DepartmentPage = ({ load, marked, onMark, onSave, empty = '没有部门' }: DepartmentPageProps) => {
  const loaded = useLoad(load);
  useHeader({
    right: onSave && {
      label: translate('platform.save_btn'),
      onPress: () => (marked ? onSave(marked) : ToastUtils.show('请选择部门', 1)),
    },
  });
  const { data } = loaded;
  if (!data?.length) return <Missing of={loaded} empty={empty} />;
  return (
    <Page>
      <Card className="overflow-hidden">
        <DepartmentTree nodes={data} marked={marked?.id} onMark={onMark} />
      </Card>
    </Page>
  );
};
