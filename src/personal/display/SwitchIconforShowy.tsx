/*
 * Lets the person choose between two looks for the application's icons. Both are shown as a card
 * with the same sample tiles, differing in the solid flag that style 2 sets, and the button below
 * a card stores its style through useAuth.
 */
import { Bell, CalendarCheck, ClipboardCheck, type LucideIcon, UsersRound, Utensils, Wrench } from 'lucide-react';
import { Card } from '@/components/Card';
import { Page } from '@/components/Page';
import { Tick } from '@/components/Tick';
import { Tile } from '@/components/Tile';
import type { Family } from '@/config/families';
import { useAuth } from '@/session/AuthContext';

/**
 * The labels also serve as React keys, so no two samples may share one.
 */
const samples: [LucideIcon, Family, string][] = [
  [CalendarCheck, 'time', '打卡'],
  [ClipboardCheck, 'flow', '审批'],
  [Utensils, 'food', '订餐'],
  [Wrench, 'make', '报工'],
  [UsersRound, 'sales', '客户'],
  [Bell, 'learn', '公告'],
];

export default function SwitchIconforShowy() {
  // Style 2 is ticked for any value but 1, so exactly one card is chosen even when nothing has
  // been stored yet. Pressing a button stores 1 or 2.
  const { iconThemStyle, setIconThemStyle } = useAuth();
  return (
    <Page>
      {[
        { style: 1, title: '风格一', chosen: iconThemStyle === 1 },
        { style: 2, title: '风格二', chosen: iconThemStyle !== 1 },
      ].map(({ style, title, chosen }) => (
        <Card key={style} title={title}>
          <div className="grid grid-cols-[repeat(auto-fill,minmax(calc(76px*var(--font-scale)),1fr))] gap-y-3 rounded-m bg-page py-4">
            {samples.map(([icon, hue, label]) => (
              <span key={label} className="flex flex-col items-center gap-1.5">
                <Tile icon={icon} hue={hue} size={44} solid={style === 2} />
                <span className="type-13">{label}</span>
              </span>
            ))}
          </div>
          <button
            type="button"
            role="radio"
            aria-checked={chosen}
            aria-label={title}
            onClick={() => setIconThemStyle(style)}
            className="type-15 mx-auto mt-2 flex min-h-11 items-center gap-2 px-4"
          >
            <Tick checked={chosen} />
            {chosen ? '正在使用' : '使用这种风格'}
          </button>
        </Card>
      ))}
    </Page>
  );
}
