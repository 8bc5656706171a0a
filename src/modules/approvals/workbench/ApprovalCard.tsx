/*
 * Turns an approval item into a card that opens its detail when pressed. The category picks the
 * sign, the amount or the first fact says how much, and a strip beneath warns of a risk. Lists
 * differ only in what they pass besides the item: a status, the note on the risk and further
 * content.
 */
import {
  Banknote,
  BriefcaseBusiness,
  ClipboardCheck,
  FilePen,
  FolderKanban,
  Headset,
  Lightbulb,
  type LucideIcon,
  ShoppingCart,
  Users,
} from 'lucide-react';
import type { ReactNode } from 'react';
import { Face } from '@/components/Face';
import { RecordCard } from '@/components/RecordCard';
import { Tile } from '@/components/Tile';
import { Yuan } from '@/components/Yuan';
import type { Family } from '@/config/families';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { RiskStrip } from '../parts/ApprovalBody';
import type { ApprovalItem } from '../parts/item';
import type { StatusWords } from '../parts/status';

/**
 * Looked up by the exact text of `category`, so a renamed category falls back to the general sign.
 */
const signs: Record<string, readonly [icon: LucideIcon, hue: Family]> = {
  财务审批: [Banknote, 'food'],
  销售审批: [FilePen, 'sales'],
  售后审批: [Headset, 'site'],
  项目管理审批: [FolderKanban, 'make'],
  无形资产审批: [Lightbulb, 'learn'],
  行政审批: [BriefcaseBusiness, 'people'],
  人事审批: [Users, 'time'],
  采购审批: [ShoppingCart, 'flow'],
};

interface ApprovalCardProps {
  item: ApprovalItem;
  /**
   * The history passes one; the list of risks leaves it out.
   */
  status?: StatusWords;
  /** At the right of what looks wrong. */
  riskNote?: string;
  /**
   * Comes last, below the risk and the note on construction.
   */
  children?: ReactNode;
}

/** A task of the workbench in a list: what, how much, who and when, and what looks wrong about it. */
export const ApprovalCard = ({ item, status, riskNote = '待复核', children }: ApprovalCardProps) => {
  const { id, title, type, category, person, approvalCode, amount, facts, time, risk } = item;
  const { underConstruction, constructionText } = item;
  const [icon, hue] = signs[category] ?? ([ClipboardCheck, 'flow'] as const);
  // An item without facts leaves both undefined; without `?? []` taking the pair apart would
  // throw.
  const [label, value] = facts[0] ?? [];
  // An amount of exactly 0 counts as none: the yuan figure is left out and the first fact joins
  // the text instead, as in "type · person · 天数 3". `filter(Boolean)` drops empty parts, so no
  // stray dots remain. Pressing hands over the raw row along with the id.
  return (
    <RecordCard
      sign={
        <Face name={person}>
          <Tile icon={icon} hue={hue} size={20} />
        </Face>
      }
      title={
        <span className="flex flex-wrap items-baseline gap-x-2">
          <span className="flex-1 basis-[6em]">{title}</span>
          {amount !== 0 && <Yuan value={amount} />}
        </span>
      }
      status={status}
      text={[type, person, amount === 0 && value && `${label} ${value}`].filter(Boolean).join(' · ')}
      who={approvalCode}
      when={momentWords(time)}
      onPress={() => push('ApprovalWorkbenchDetailRoute', { approvalId: id, row: item.raw })}
    >
      {(risk || underConstruction || children) && (
        <span className="block w-full">
          {risk && <RiskStrip risk={risk} note={riskNote} />}
          {underConstruction && (
            <span className="type-13 block rounded-m bg-page px-3 py-2 text-soft">
              功能建设中{constructionText && ` · ${constructionText}`}
            </span>
          )}
          {children}
        </span>
      )}
    </RecordCard>
  );
};
