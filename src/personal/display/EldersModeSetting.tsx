/*
 * Shows what care mode is like and switches it on or off with one button, whose words and look
 * follow the current state.
 */
import { HeartHandshake } from 'lucide-react';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useAuth } from '@/session/AuthContext';

export default function EldersModeSetting() {
  // The state lives in the session and not in this page, so the button changes once useAuth gives
  // the new value.
  const { elderMode, setElderMode } = useAuth();
  return (
    <Page
      footer={
        <NorBtn
          text={elderMode ? '关闭关怀模式' : '开启'}
          look={elderMode ? 'plain' : 'main'}
          onPress={() => setElderMode(!elderMode)}
        />
      }
    >
      <div className="flex flex-1 flex-col items-center justify-center gap-3 text-center">
        <span className="tint tile hue-site grid size-[168px] place-items-center rounded-full">
          <HeartHandshake className="size-1/2" strokeWidth={1.4} />
        </span>
        <p className="type-17 mt-4 text-soft">字大、图标大</p>
        <p className="type-22 font-semibold">使用更简单</p>
      </div>
    </Page>
  );
}
