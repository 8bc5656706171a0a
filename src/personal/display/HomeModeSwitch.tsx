/*
 * Lets the person pick one of three home pages from small drawn previews. The list in modes drives
 * the radio buttons, and its numbers tie together the stored homeMode, the preview and the tick.
 * Pressing one stores the mode and resets the navigation.
 */
import { Page } from '@/components/Page';
import { Tick } from '@/components/Tick';
import { NavigationService } from '@/navigation/NavigationService';
import { useAuth } from '@/session/AuthContext';

const Box = ({ className }: { className: string }) => <span className={`block rounded-[5px] ${className}`} />;

/**
 * Four tiles make a row, so 20 give five rows and 8 give two. The five colours repeat: the sixth
 * tile, index 5, has the first colour again.
 */
const Tiles = ({ count }: { count: number }) => (
  <span className="grid grid-cols-4 gap-2 rounded-s bg-card p-2">
    {Array.from({ length: count }, (_, index) => (
      <Box
        key={index}
        className={`tint aspect-square ${['hue-time', 'hue-flow', 'hue-food', 'hue-make', 'hue-sales'][index % 5]}`}
      />
    ))}
  </span>
);

/** Each home in miniature. */
const previews = {
  1: (
    <>
      <Box className="h-12 bg-[#31518f]" />
      <Box className="h-5 bg-card" />
      <Tiles count={20} />
    </>
  ),
  2: (
    <>
      <Box className="h-24 bg-card" />
      <Box className="h-7 bg-action" />
      <Box className="h-14 bg-card" />
      <Box className="h-20 bg-card" />
    </>
  ),
  3: (
    <>
      <Box className="h-16 bg-card" />
      <Tiles count={8} />
      <span className="grid grid-cols-2 gap-2">
        <Box className="h-16 bg-card" />
        <Box className="h-16 bg-card" />
      </span>
      <Box className="h-14 bg-card" />
    </>
  ),
};

/**
 * Each mode must have a preview under the same number. "as const" keeps the numbers as the
 * literals 1, 2 and 3, without which TypeScript would not accept them as keys of previews.
 */
const modes = [
  { mode: 1, label: '九宫格菜单' },
  { mode: 2, label: '小组件' },
  { mode: 3, label: '自定义工作台' },
] as const;

/** Chooses the first page of the application, which then opens anew with it. */
export default function HomeModeSwitch() {
  // A homeMode other than 1, 2 or 3 leaves all three unchecked.
  const { homeMode, setHomeMode } = useAuth();
  const modeSelected = (mode: number) => {
    // The mode is set before the reset, so that the navigation starts anew with the choice already
    // made.
    setHomeMode(mode);
    NavigationService.reset();
  };
  return (
    <Page>
      <p className="type-13 rounded-m bg-picked px-3 py-2 text-soft">
        提示：当设置某一页面为主页时，可主动左滑呼出另一个页面
      </p>
      <div role="radiogroup" aria-label="首页切换" className="-mx-3 flex gap-4 overflow-x-auto px-4 py-3">
        {modes.map(({ mode, label }) => (
          <button
            key={mode}
            type="button"
            role="radio"
            aria-checked={homeMode === mode}
            onClick={() => modeSelected(mode)}
            className="flex w-[168px] flex-none flex-col items-center gap-3"
          >
            <span
              aria-hidden
              className={`flex h-[340px] w-full flex-col gap-2 overflow-hidden rounded-l bg-page p-2 shadow-card ${homeMode === mode ? 'ring-2 ring-select' : 'ring-1 ring-line'}`}
            >
              <Box className="-mx-2 -mt-2 h-14 rounded-none bg-ink" />
              {previews[mode]}
            </span>
            <span className="type-15 flex min-h-11 items-center gap-2">
              <Tick checked={homeMode === mode} />
              {label}
            </span>
          </button>
        ))}
      </div>
    </Page>
  );
}
