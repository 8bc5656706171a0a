import type { DepartmentNode } from '@/utils/people';
import { Card } from '../Card';
import { Missing } from '../Missing';
import { NorBtn } from '../NorBtn';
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

/** A screen that lets the user mark one department, or a node of any other tree, and answers with it. */
export const DepartmentPage = ({ load, marked, onMark, onSave, empty = '没有部门' }: DepartmentPageProps) => {
  const loaded = useLoad(load);
  const { data } = loaded;
  if (!data?.length) return <Missing of={loaded} empty={empty} />;
  return (
    <Page footer={onSave && <NorBtn text="选定" onPress={marked && (() => onSave(marked))} className="min-h-12" />}>
      <Card className="overflow-hidden">
        <DepartmentTree nodes={data} marked={marked?.id} onMark={onMark} />
      </Card>
    </Page>
  );
};
