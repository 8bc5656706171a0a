import { ChevronDown, X } from 'lucide-react';
import { Children, type ReactNode, type TouchEvent, useEffect, useRef } from 'react';
import { userUtil } from '@/api/session';
import { IconKey } from '@/components/IconKey';
import { Part } from '@/components/Part';
import { switchTenant } from '@/components/signIn/switchTenant';
import { reloadShown } from '@/components/useReloads';
import { emit } from '@/events/bus';
import { push } from '@/navigation/NavigationService';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { ScanCodeButton } from '@/scan/ScanCodeButton';
import { mendRights, useAuth } from '@/session/AuthContext';
import { translate } from '@/translations';
import { companyNow } from '@/utils/companyTime';
import { companyName, HOME_PULLED, useCached } from './kept';
import { PullDown } from './PullDown';

/** How wide the strip at the right edge is in which a swipe begins, and how far and how fast it has to go. */
const EDGE = 100;
const FLING = { way: 60, time: 500 };

/** Runs `onFling` when a finger sweeps to the left from the right edge. */
function useEdgeFling(onFling: () => void) {
  const start = useRef<{ x: number; y: number; time: number }>(undefined);
  return {
    onTouchStart: ({ touches, target }: TouchEvent) => {
      const { clientX: x, clientY: y } = touches[0]!;
      // Turning pictures or looking through dishes is no fling.
      const turns = !!(target as Element).closest('[data-turns]');
      const begins = touches.length === 1 && x >= innerWidth - EDGE && !turns;
      start.current = begins ? { x, y, time: Date.now() } : undefined;
    },
    onTouchEnd: ({ changedTouches }: TouchEvent) => {
      if (!start.current) return;
      const { x, y, time } = start.current;
      const way = x - changedTouches[0]!.clientX;
      const isLevel = way > 2 * Math.abs(y - changedTouches[0]!.clientY);
      if (way >= FLING.way && isLevel && Date.now() - time <= FLING.time) onFling();
    },
  };
}

const greeting = (hour: number) =>
  hour < 5 ? '夜深了' : hour < 11 ? '早上好' : hour < 13 ? '中午好' : hour < 18 ? '下午好' : '晚上好';

interface HomeShellProps {
  /** The home that a swipe from the right edge opens on top of this one. */
  swipeTo: 'Home2' | 'Home3';
  /** Whether pulling the page down loads the widgets again; the counts and the company's name it always does. */
  pullsWidgets?: boolean;
  children: ReactNode;
}

/** What the three homes share: the head with the company and the scan button, and a column of widgets. */
export function HomeShell({ swipeTo, pullsWidgets, children }: HomeShellProps) {
  const { params, back } = useScreen<'Home2'>();
  const { data: name, refresh: refreshName } = useCached(companyName);
  const attemptRefreshBadge = useAuth((auth) => auth.attemptRefreshBadge);
  const counted = useAuth((auth) => (auth.policyAgree ? auth.userFeatures : undefined));
  const fling = useEdgeFling(() => void push(swipeTo, { isPushStack: true }));

  useOnFocus(() => {
    void attemptRefreshBadge();
    void mendRights();
  });
  useEffect(() => {
    if (counted?.length) void attemptRefreshBadge(true);
  }, [counted]);

  const refresh = () => {
    void refreshName();
    void mendRights();
    if (pullsWidgets) {
      void reloadShown();
      emit(HOME_PULLED);
    }
    return attemptRefreshBadge(true);
  };
  return (
    <div className="flex min-h-0 flex-1 flex-col" {...fling}>
      {/* The dark goes on below: on half pixels a pale line would show between them. */}
      <header className="-mb-px flex flex-none items-center wide sides-4 gap-3 bg-ink pt-[calc(12px+env(safe-area-inset-top))] pb-3 text-white low:pt-[calc(4px+env(safe-area-inset-top))] low:pb-1">
        <div className="min-w-0 flex-1 low:flex low:flex-wrap low:items-center low:gap-x-3">
          {params.isPushStack ? (
            <IconKey icon={X} label="关闭" onPress={back} className="-ml-2" />
          ) : (
            <>
              <h1 className="type-22 leading-tight font-semibold wrap-anywhere">
                <span className="inline-block">{greeting(Number(companyNow().slice(11, 13)))}，</span>
                <span className="inline-block">{userUtil.getUser()?.userName}</span>
              </h1>
              <button
                type="button"
                onClick={() => void switchTenant()}
                className="type-13 -mb-2 flex min-h-8 items-center gap-0.5 pb-1 text-left font-semibold text-on-ink"
              >
                {name ?? translate('platform.velkor')}
                <ChevronDown className="box-16" />
              </button>
            </>
          )}
        </div>
        <ScanCodeButton className="bg-white/12" />
      </header>
      <PullDown onRefresh={refresh}>
        <div aria-hidden className="wide absolute inset-x-0 -top-40 h-60 bg-ink" />
        <div className="relative flex flex-col gap-3 px-3 pt-1 pb-4">
          {Children.map(children, (widget) => widget && <Part>{() => widget}</Part>)}
        </div>
      </PullDown>
    </div>
  );
}
