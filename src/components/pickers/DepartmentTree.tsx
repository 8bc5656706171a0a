/*
 * Draws a tree by mutual recursion: the tree lays out a branch for each node, and a branch with
 * children draws a tree for them. Each branch remembers by itself whether it is open, while the
 * mark belongs to the caller, whose one id is compared at every level.
 */
import { ChevronDown, ChevronRight } from 'lucide-react';
import { useRef, useState } from 'react';
import type { DepartmentNode } from '@/utils/people';
import { told } from '@/utils/told';
import { Tick } from '../Tick';

interface DepartmentTreeProps {
  nodes: DepartmentNode[];
  marked?: string;
  onMark: (node: DepartmentNode) => void;
}

/** Departments with their branches: a tap on the name opens a branch, a tap on the mark chooses. */
export const DepartmentTree = ({ nodes, marked, onMark }: DepartmentTreeProps) => (
  <ul className="divide-y divide-line">
    {nodes.map((node) => (
      <Branch key={node.id} node={node} opened={nodes.length === 1} marked={marked} onMark={onMark} />
    ))}
  </ul>
);

interface BranchProps extends Omit<DepartmentTreeProps, 'nodes'> {
  node: DepartmentNode;
  /** It is the only one: nobody needs to open it first. */
  opened: boolean;
}

const Branch = ({ node, opened, marked, onMark }: BranchProps) => {
  // `opened` counts only at the first render. A single root over three departments starts open and
  // shows those three closed.
  const [open, setOpen] = useState(opened);
  // Missing and empty children count alike: no arrow, and a tap on the name does nothing.
  const hasChildren = !!node.children?.length;
  // Closed and opened again, its branches stand as they did.
  const isDrawn = useRef(false);
  // Once true it stays true: the children are first mounted when the branch opens and afterwards
  // only hidden, since unmounting them would lose which of them were open.
  isDrawn.current ||= open;
  const Arrow = open ? ChevronDown : ChevronRight;
  return (
    <li>
      <div className="flex items-center">
        <button
          type="button"
          aria-expanded={hasChildren ? open : undefined}
          onClick={() => hasChildren && setOpen(!open)}
          className="type-15 flex min-h-12 flex-1 items-center gap-2 pl-4 text-left"
        >
          {hasChildren ? <Arrow className="box-20 text-mute" /> : <span className="box-20" />}
          {node.text}
        </button>
        <button
          type="button"
          role="radio"
          aria-checked={node.id === marked}
          aria-label={told`选择${node.text}`}
          onClick={() => onMark(node)}
          className="grid min-h-12 w-14 place-items-center"
        >
          <Tick checked={node.id === marked} />
        </button>
      </div>
      {isDrawn.current && hasChildren && (
        <div hidden={!open} className="border-t border-line pl-4">
          <DepartmentTree nodes={node.children ?? []} marked={marked} onMark={onMark} />
        </div>
      )}
    </li>
  );
};
