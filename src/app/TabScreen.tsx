import { House, LayoutGrid, User } from 'lucide-react';
import HomeStackScreen from '@/home/HomeStackScreen';
import { screen } from '@/navigation/route';
import { ScreenBones } from '@/navigation/ScreenBones';
import { createTabs, type TabBarProps } from '@/navigation/Stack';
import { WorkSpaceBones } from '@/workspace/WorkSpaceHead';

const Tabs = createTabs();

const tabs = [
  { name: 'Home', label: '首页', icon: House, component: HomeStackScreen },
  {
    name: 'WorkSpace',
    label: '工作台',
    icon: LayoutGrid,
    component: screen(() => import('@/workspace/WorkSpace2'), <WorkSpaceBones />),
  },
  { name: 'Me', label: '我', icon: User, component: screen(() => import('@/personal/Me'), <ScreenBones />) },
];

const TabBar = ({ current, onSelect }: TabBarProps) => (
  <nav className="flex flex-none bg-card pb-[env(safe-area-inset-bottom)] shadow-bar">
    {tabs.map(({ name, label, icon: Icon }) => {
      const here = name === current;
      return (
        <button
          key={name}
          type="button"
          aria-current={here ? 'page' : undefined}
          onClick={() => onSelect(name)}
          className={`relative flex min-h-14 flex-1 flex-col items-center justify-center gap-0.5 low:min-h-11 low:flex-row low:gap-2 ${here ? 'font-semibold text-ink' : 'text-mute'}`}
        >
          {here && <span className="absolute top-0 h-[3px] w-12 rounded-b-s bg-action" />}
          <Icon className="box-24" fill={here ? 'currentColor' : 'none'} fillOpacity={0.16} />
          <span className="type-13">{label}</span>
        </button>
      );
    })}
  </nav>
);

export const TabScreen = () => (
  <Tabs.Navigator tabBar={TabBar}>
    {tabs.map(({ name, component }) => (
      <Tabs.Screen key={name} name={name} component={component} />
    ))}
  </Tabs.Navigator>
);
