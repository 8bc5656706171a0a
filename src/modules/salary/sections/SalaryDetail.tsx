/*
 * Shows a fixed text in place of any salary data, with a button that goes back to the screen
 * before.
 */
import { NorBtn } from '@/components/NorBtn';
import { useScreen } from '@/navigation/useScreen';

export default function SalaryDetail() {
  const { back } = useScreen();
  return (
    <main className="flex flex-1 flex-col items-center justify-center gap-3 p-6 text-center">
      <h2 className="type-17 font-semibold">薪资详情页</h2>
      <p className="type-15 text-soft">这里是具体的薪资详情内容...</p>
      <NorBtn text="返回列表" look="plain" onPress={back} />
    </main>
  );
}
