/*
 * Shows what was said about a faulty machine and lets its reporter add to it until the sheet is
 * finished. `useConversation` holds the loaded sheet, how many messages are on their way and which
 * ones weren't sent. Typed text goes through `say` and fails back into the bar, whereas voices,
 * photos, places and the name of a fault go through `sayOrKeep`, whose failures are listed below
 * the messages to be sent again or dropped.
 */
import { useRef } from 'react';
import { userUtil } from '@/api/session';
import { RetryRow } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { show } from '@/components/overlay/overlay';
import { useOnePress } from '@/components/useOnePress';
import { useAsk } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { momentWords } from '@/utils/momentWords';
import { ToastUtils } from '@/utils/toast';
import { type FaultType, WBApiService } from '../api';
import { FINISHED } from '../sheets/sheet';
import { useWhereabouts } from '../useWhereabouts';
import { drawSession, Mine, Theirs } from './Bubbles';
import { FaultSheet } from './FaultSheet';
import { placeText } from './place';
import { greeting, useRobot } from './robot';
import { SayBar } from './SayBar';
import { Stages } from './Stages';
import { useConversation } from './useConversation';

/**
 * Indexed by a message's `Type`, so the order has to stay text 0, voice 1, picture 2, place 3.
 */
const kinds = ['文字', '语音', '照片', '位置'];

/** What is wrong with a machine: its reporter tells the robot, the repairmen read it. */
export default function Demo() {
  // `isRepairMan` has three cases. With true one may write, and the messages bear the user's own
  // name and face. With false neither the bar nor the key for faults appears. When it is absent,
  // that key can show but the bar can't.
  const { item, title, isRepairMan } = useScreen<'Demo'>().params;
  useHeader({ title });
  const robot = useRobot();
  const { find } = useWhereabouts(isRepairMan === true);
  const { detail, failed, reload, add, say, sending, unsent, sayOrKeep, drop } = useConversation(item);
  // One guard serves all the unsent messages, so while one is being sent again the keys of the
  // others look busy too.
  const { busy, rests, press: sayAgain } = useOnePress(sayOrKeep);
  // The sheet from the route fills the screen until `detail` has loaded; then the loaded fields
  // win. With status 0 in `item` and 2 in `detail`, the stages show 2.
  const { status, sessionList } = { ...item, ...detail };
  const isOver = status === FINISHED;

  // Remembers the choice for the next time the sheet opens; a ref is enough, since nothing on this
  // screen is drawn from it.
  const chosen = useRef<FaultType>(undefined);
  const faults = item.errorList ?? [];
  const chooseFault = async () => {
    const fault = await show<FaultType>((props) => <FaultSheet {...props} faults={faults} chosen={chosen.current} />);
    // Nothing comes back when the sheet was closed, or when its key was pressed with no fault
    // marked.
    if (!fault) return;
    chosen.current = fault;
    // The choice is stored before it is told as a text. If this request fails, the line after it
    // isn't reached, and the conversation doesn't name a fault that the sheet lacks.
    await add(await WBApiService.ChooseError({ sheetId: item.id, content: fault.name }));
    await sayOrKeep({ Type: 0, Content: `【故障】：${fault.name}` });
  };

  // Runs when the place screen answers, which `sayPlace` opens. The coordinates travel in fields
  // of their own, and what remains of the answer is made into the text by `placeText`.
  const askPlace = useAsk('WorkOutsideSignAddress2', ({ longitude, latitude, ...place }) =>
    sayOrKeep({ Type: 3, Longitude: longitude, Latitude: latitude, Content: placeText(place) }),
  );
  const sayPlace = async () => {
    const here = await find();
    if (here) askPlace({ loc: { name: null, ...here } });
    else ToastUtils.show('请再尝试获取定位或检查定位权限');
  };

  // The empty object keeps the destructuring from failing when there is no user or the viewer
  // isn't the one who writes; the name then falls back to the general word below.
  const { userName = '', headImgUrl } = (isRepairMan && userUtil.getUser()) || {};
  const speaker = { name: userName || '报修人', url: headImgUrl };
  // Filtered before the places are counted, so that an empty text or unknown kind can't take the
  // first place, the only one with the speaker's face.
  const messages = (detail?.sessionList ?? []).map(drawSession).filter(Boolean);
  // Goes by the loaded sheet and not by `item`, so the bar waits for `detail`. Statuses 0, 1 and 2
  // allow writing; 3 doesn't, nor does a missing one, which becomes -1.
  const mayWrite = !!detail && isRepairMan === true && [0, 1, 2].includes(detail.status ?? -1);

  return (
    <>
      <div className="flex flex-none flex-wrap items-center gap-3 px-4 pt-1 pb-3">
        {status !== undefined && <Stages status={status} />}
        {!!faults.length && isRepairMan !== false && !isOver && <NorBtn text="选故障" onPress={chooseFault} />}
      </div>
      {/* Laid out from its end, so that the newest message is in view however high the pictures turn out. */}
      <main className="flex min-h-0 flex-1 flex-col-reverse overflow-y-auto overscroll-contain rounded-t-l bg-card wide sides-3">
        <div className="mb-auto flex flex-col gap-2 py-3">
          {item.createTime && <When>{momentWords(item.createTime)}</When>}
          {greeting(item.code).map((words, place) => (
            <Theirs key={place} first={!place} face={robot?.imageUrl}>
              {words}
            </Theirs>
          ))}
          {messages.map((message, place) => (
            <Mine key={place} speaker={place ? undefined : speaker}>
              {message}
            </Mine>
          ))}
          {!!sessionList?.length && isOver && <When>本次维修已结束</When>}
          {(sending > 0 || (!detail && !failed)) && (
            <span
              role="status"
              aria-label={sending ? '发送中' : '加载中'}
              className="bone mr-10 ml-auto h-10 w-1/2 rounded-m"
            />
          )}
          {!!failed && <RetryRow error={failed} onRetry={reload} />}
          {unsent.map(({ message, lost }, place) => (
            <div key={place} className="flex flex-wrap items-center justify-end gap-x-4">
              <span className="type-13 text-alert">
                {kinds[message.Type]}
                {lost ? '没有收到回音，可能已经发出' : '没有发出去'}
              </span>
              <button type="button" onClick={() => drop(message)} className="type-15 min-h-11 text-soft">
                不发了
              </button>
              <button
                type="button"
                aria-busy={busy || rests}
                onClick={() => sayAgain(message)}
                className={`type-15 min-h-11 text-link ${busy || rests ? 'opacity-60' : ''}`}
              >
                重发
              </button>
            </div>
          ))}
        </div>
      </main>
      {mayWrite && (
        <SayBar
          unsent={!!unsent.length}
          onText={(Content) => say({ Type: 0, Content })}
          onVoice={({ file, seconds }) => sayOrKeep({ Type: 1, SessionFile: file, Content: seconds })}
          onPhoto={(SessionFile) => sayOrKeep({ Type: 2, SessionFile })}
          onPlace={sayPlace}
        />
      )}
    </>
  );
}

const When = ({ children }: { children: string }) => <p className="type-13 py-1 text-center text-mute">{children}</p>;
