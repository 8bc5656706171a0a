import { Radio } from 'lucide-react';
import { useState } from 'react';
import { RetryRow } from '@/components/EmptyView';
import { Tabs } from '@/components/list/Tabs';
import { BottomBar } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useScreen } from '@/navigation/useScreen';
import { appInfo } from '@/web/bridge';
import { WebContainer } from '@/web/WebContainer';
import { DCApiService } from '../api';

/** Watching the kitchen at work, one room at a time. */
export default function FSTransparentKitchenLive() {
  const { params } = useScreen<'FSTransparentKitchenLive'>();
  const { data: rooms, failed, reload } = useLoad(() => DCApiService.GetVideoSettingList());
  const [place, setPlace] = useState(0);
  const room = rooms?.[place];
  return (
    <>
      {!!rooms?.length && (
        <Tabs
          tabs={rooms.map(({ name }, index) => ({ key: String(index), label: name }))}
          current={String(place)}
          onSelect={(key) => setPlace(Number(key))}
        />
      )}
      {!rooms && failed && <RetryRow error={failed} onRetry={reload} />}
      {room?.url ? (
        <WebContainer
          key={place}
          address={room.url}
          title={params.title ?? '明厨亮灶'}
          // Whatever the player shows, the way back leads out of the kitchen.
          buttons={['close']}
          commands={['go_home', 'back', 'injectedJavaScript']}
          record={appInfo(params)}
        />
      ) : (
        <span className="flex-1" />
      )}
      <BottomBar>
        <span className="box-36 grid flex-none place-items-center rounded-full bg-fill text-alert">
          <Radio aria-hidden className="box-20" strokeWidth={1.9} />
        </span>
        <p className="min-w-0 flex-1">
          <b className="type-17 block">{room?.name}</b>
          <span className="type-13 text-soft">正在直播中</span>
        </p>
      </BottomBar>
    </>
  );
}
