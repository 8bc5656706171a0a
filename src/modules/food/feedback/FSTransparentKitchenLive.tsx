/*
 * Loads the rooms that can be watched and shows the chosen one in a web container, with a tab for
 * each room above it and a bar below that tells whether it is live. An empty list is met by the
 * view given to `Loaded`; a room without a `url` gets a view of its own, while the tabs stay in
 * place so that another can be tried.
 */
import { Radio } from 'lucide-react';
import { useState } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { Tabs } from '@/components/list/Tabs';
import { BottomBar } from '@/components/Page';
import { useScreen } from '@/navigation/useScreen';
import { appInfo } from '@/web/bridge';
import { WebContainer } from '@/web/WebContainer';
import { FeedbackApi, type LiveRoom } from './api';

/** Watching the kitchen at work, one room at a time. */
export default function FSTransparentKitchenLive() {
  return (
    <Loaded load={() => FeedbackApi.GetVideoSettingList()} empty={<EmptyView title="现在没有直播" />}>
      {(rooms) => <Live rooms={rooms} />}
    </Loaded>
  );
}

/**
 * `key={place}` on the container gives each room a fresh one, so nothing of the former player is
 * carried into the next room.
 */
function Live({ rooms }: { rooms: LiveRoom[] }) {
  const { params } = useScreen<'FSTransparentKitchenLive'>();
  // A position rather than a name, so two rooms of the same name stay apart. `Tabs` speaks in
  // strings, hence the conversion both ways.
  const [place, setPlace] = useState(0);
  const room = rooms[place];
  return (
    <>
      <Tabs
        tabs={rooms.map(({ name }, index) => ({ key: String(index), label: name }))}
        current={String(place)}
        onSelect={(key) => setPlace(Number(key))}
      />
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
        <EmptyView title="现在没有直播" text="可以看看别的房间，或者过一会儿再来" />
      )}
      <BottomBar>
        <span
          className={`box-36 grid flex-none place-items-center rounded-full bg-fill ${room?.url ? 'text-alert' : 'text-mute'}`}
        >
          <Radio aria-hidden className="box-20" />
        </span>
        <p className="min-w-0 flex-1">
          <b className="type-17 block">{room?.name}</b>
          <span className="type-13 text-soft">{room?.url ? '正在直播中' : '没有直播'}</span>
        </p>
      </BottomBar>
    </>
  );
}
