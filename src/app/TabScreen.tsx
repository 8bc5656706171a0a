import { House, LayoutGrid, User } from 'lucide-react';
import { TabBar } from '@/components/TabBar';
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

const Bar = (props: TabBarProps) => <TabBar tabs={tabs} {...props} />;

export const TabScreen = () => (
  <Tabs.Navigator tabBar={Bar}>
    {tabs.map(({ name, component }) => (
      <Tabs.Screen key={name} name={name} component={component} />
    ))}
  </Tabs.Navigator>
);
