import { Search } from 'lucide-react';
import { MenuBones } from '@/menus/MenuTile';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';

/** The dark head of the workspace, with the way to the search. */
export const WorkSpaceHead = () => (
  <header className="flex flex-none flex-wrap items-center gap-x-4 gap-y-2 wide sides-3 bg-ink pt-[calc(12px+env(safe-area-inset-top))] pb-3">
    <h1 className="type-22 pl-1 font-semibold text-white">{translate('platform.velkor_work_space_nav_title')}</h1>
    <button
      type="button"
      onClick={() => push('SearchMenu')}
      className="type-15 flex min-h-10 flex-1 basis-[9em] items-center gap-2 rounded-m bg-white/15 px-3 text-left text-on-ink"
    >
      <Search className="box-20" />
      搜功能，如“请假”
    </button>
  </header>
);

/** Stands for the workspace while its code is on its way. */
export const WorkSpaceBones = () => (
  <>
    <WorkSpaceHead />
    <div className="flex flex-col gap-2 p-3">
      <MenuBones />
    </div>
  </>
);
