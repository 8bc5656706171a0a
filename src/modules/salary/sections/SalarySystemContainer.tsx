/*
 * Switches between the entries of `tabs` within one screen. The selected name, kept in state,
 * decides the header's title, the text in the middle and the mark in the tab bar. Only SalaryList
 * adds a button, which opens SalaryDetail; the header's own button leaves the screen.
 */
import { House, List, User, X } from 'lucide-react';
import { useState } from 'react';
import { NorBtn } from '@/components/NorBtn';
import { TabBar } from '@/components/TabBar';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';

const tabs = [
  { name: 'SalaryHome', label: '薪资首页', icon: House, text: 'Salary Home' },
  { name: 'SalaryList', label: '薪资列表', icon: List, text: 'Salary List' },
  { name: 'SalaryProfile', label: '我的薪资', icon: User, text: 'Salary Profile' },
] as const;

/** Three pages side by side. */
export default function SalarySystemContainer() {
  const { back } = useScreen();
  const [current, select] = useState<string>(tabs[0].name);
  // The state is a plain string, so a name that matches no tab falls back to the first one.
  const tab = tabs.find(({ name }) => name === current) ?? tabs[0];
  useHeader({ title: tab.label, right: { label: '关闭', icon: X, onPress: back } });
  return (
    <>
      <main className="flex flex-1 flex-col items-center justify-center gap-3 p-6 text-center">
        <p className="type-17">{tab.text}</p>
        {tab.name === 'SalaryList' && <NorBtn text="查看详情" look="plain" opens={() => push('SalaryDetail')} />}
      </main>
      <TabBar tabs={tabs} current={current} onSelect={select} />
    </>
  );
}
