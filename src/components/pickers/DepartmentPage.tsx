import { useState } from 'react';
import type { DepartmentNode } from '@/utils/people';
import { Card } from '../Card';
import { Loaded } from '../Loaded';
import { NorBtn } from '../NorBtn';
import { Page } from '../Page';
import { DepartmentTree } from './DepartmentTree';

interface DepartmentPageProps {
  load: () => Promise<DepartmentNode[]>;
  /** Marked at first. */
  chosen?: DepartmentNode;
  /** Runs as soon as one is marked, such as to lead on to its people. */
  onMark?: (node: DepartmentNode) => void;
  /** Runs for the marked one once a key has confirmed it. */
  onSave?: (node: DepartmentNode) => void;
  empty?: string;
}

/** A screen that lets the user mark one department, or a node of any other tree. */
export const DepartmentPage = ({ load, chosen, onMark, onSave, empty = '没有部门' }: DepartmentPageProps) => {
  const [marked, setMarked] = useState(chosen);
  const mark = (node: DepartmentNode) => {
    setMarked(node);
    onMark?.(node);
  };
  return (
    <Loaded load={load} empty={empty}>
      {(nodes) => (
        <Page footer={onSave && <NorBtn text="选定" onPress={marked && (() => onSave(marked))} className="min-h-12" />}>
          <Card className="overflow-hidden">
            <DepartmentTree nodes={nodes} marked={marked?.id} onMark={mark} />
          </Card>
        </Page>
      )}
    </Loaded>
  );
};
