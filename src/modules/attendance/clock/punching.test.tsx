/*
 * Drives the clock screens as a user would, against a sandbox server and a fake phone, and checks
 * both the words on screen and the record the server keeps. Every test starts at 07:52 on the same
 * day, before the shift, and moves the clock itself when it needs another hour. Position tests
 * open a screen and then feed it positions; the network tests replace fetch once the screen is
 * ready, so that only what follows is disturbed.
 */
import { act, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { AppEventNames } from '@/events/app';
import { on } from '@/events/bus';
import { openByName } from '@/navigation/NavigationService';
import { fakePhone } from '@/test/phone';
import { company, openScreen } from '@/test/sandbox';
import { dayRecord, places } from '../../../../server/sandbox/attendance/attendance';
import { ApplicationApi } from '../applications/api';

const atWork = { latitude: 31.2989, longitude: 120.5853 };
/**
 * A tenth of a degree further north, about 11 km away, and so far outside the range.
 */
const atHome = { latitude: 31.3989, longitude: 120.5853 };
const me = () => company().people[0]!;
/**
 * Reads the server's record anew with each call, so an assertion sees what the last press has
 * changed.
 */
const today = () => dayRecord(company(), me(), '2027-03-09');
const at = (time: string) => vi.setSystemTime(new Date(`2027-03-09T${time}`));
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));

let phone: ReturnType<typeof fakePhone>;
beforeEach(() => {
  // Only Date is faked. Timers stay real, as waitFor and the find queries depend on them to poll.
  vi.useFakeTimers({ toFake: ['Date'] });
  at('07:52:00');
  phone = fakePhone();
});

const findAt = async (position: typeof atWork) => {
  await waitFor(() => expect(phone.listening).toBeGreaterThan(0));
  // The browser asks for its permission with a position of its own.
  await act(async () => phone.move(position));
  // A position sent while nobody listens would be lost, so the second one waits until the screen
  // listens again.
  await waitFor(() => expect(phone.listening).toBeGreaterThan(0));
  await act(async () => phone.move(position));
};
const openAt = async (position: typeof atWork, route = 'AttendanceClock') => {
  await openScreen(route);
  await findAt(position);
};

/** The network fails for the punches: on the way there, or on the way back. */
function loseNetwork({ arrives }: { arrives: boolean }) {
  // Kept before the stub takes its place; calling fetch inside the stub would call the stub again.
  const real = fetch;
  const network = { answersQuestions: true };
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    if (url.includes('AddAttendanceDayRecord')) {
      // The server records the punch, and then its answer is thrown away: to the screen both cases
      // look like the same failure.
      if (arrives) await real(url, init);
      throw new TypeError('network');
    }
    // Read at each request, so a test can cut off the questions and let them through again later
    // by changing the returned object.
    if (!network.answersQuestions && url.includes('FindAttendanceDayRecord')) throw new TypeError('network');
    return real(url, init);
  });
  return network;
}

describe('clocking in', () => {
  it('by position punches, tells the others, and offers the way out next', async () => {
    const heard = vi.fn();
    const stop = on(AppEventNames.CHECK_IN__HOME_ATTENDANCE_REFRESH, heard);
    await openAt(atWork);
    await screen.findByText(/东门 \d+ 米$/);
    await press('上班打卡');
    await screen.findByText('打卡成功');
    expect(today().checkInTime).toMatch(/^07:52/);
    expect(heard).toHaveBeenCalledOnce();
    // With a punch-in at 07:52 and the shift still ahead, the next punch is an early leave,
    // offered as the small key beside the notice.
    await screen.findByRole('button', { name: '早退打卡' });
    await screen.findByText('已打上班卡');
    stop();
  });

  it.each(['AttendanceClock', 'AttendanceMultiClock'])('in %s is refused too far away', async (route) => {
    await openScreen(route);
    // Pressed before any position is known, so the refusal has to come from the punch that waited
    // for it.
    await press('上班打卡');
    await findAt(atHome);
    await screen.findByText('不在范围内');
    await screen.findByText('不在打卡范围');
    expect(screen.queryByRole('button', { name: '上班打卡' })).toBeNull();
    expect(today().checkInTime).toBeUndefined();
  });

  it('says so when the place has no coordinates', async () => {
    // Without a latitude no distance can be worked out, although the phone's own position is
    // found.
    places(company()).change('1', { dimension: null });
    await openAt(atWork);
    await screen.findByText(/还没有设置坐标/);
    await press('上班打卡');
    await screen.findByText(/还没有可用的打卡地点/);
  });

  it('waits for the position when the key is pressed before it is known', async () => {
    await openScreen('AttendanceClock');
    await press('上班打卡');
    await findAt(atWork);
    await screen.findByText('打卡成功');
    expect(today().checkInTime).toBeDefined();
  });

  it('searches again once the permission has been put right', async () => {
    await openScreen('AttendanceClock');
    await waitFor(() => expect(phone.listening).toBeGreaterThan(0));
    // Code 1 is the browser's error for a denied permission.
    await act(async () => phone.fail(1));
    await screen.findByText('没有定位权限');
    await press('去设置');
    // Closes the dialog that explains where the setting is; the new search starts only after that.
    await press('知道了');
    await screen.findByText('正在定位');
  });

  it('says that the morning has no punch, and leads to the application for it', async () => {
    // The shift is over and the day has no punch-in, so the press on the late punch-in first asks
    // which punch is meant. Choosing the way out leaves a day with a check-out alone.
    at('18:05:00');
    await openAt(atWork);
    await press('迟到打卡');
    await userEvent.click(await screen.findByRole('radio', { name: '下班打卡' }));
    await screen.findByText('今天没有上班卡');
    expect(screen.queryByText('今天的卡都打好了')).toBeNull();
  });

  it('asks before it records an early leave', async () => {
    await openAt(atWork);
    await press('上班打卡');
    await press('早退打卡');
    await press('先不打卡');
    expect(today().checkOutTime).toBeUndefined();
    await press('早退打卡');
    // Looked up inside the dialog because the key behind it has the same name.
    await userEvent.click(within(await screen.findByRole('dialog')).getByRole('button', { name: '早退打卡' }));
    await waitFor(() => expect(today().checkOutTime).toBeDefined());
  });
});

it('clocking in by a scanned device sends the whole text, and the server decides what it is', async () => {
  await openScreen('AttendanceClockByScanEquipment');
  await press('上班打卡');
  const scan = async (data: string) => {
    await press('手动输入');
    await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), data);
    await press('查找');
  };
  // A code that belongs to no device is refused, and the key then opens the scanner once more.
  await scan('食堂收款码');
  await screen.findByText('这不是考勤设备的二维码');
  await press('上班打卡');
  await scan('GPS-0317');
  await screen.findByText('打卡成功');
  // The list must match in length too, so this also shows that the refused code left no punch.
  expect(today().punches).toMatchObject([{ signWay: 14, placeName: '厂区班车 1 号' }]);

  // Before the shift begins another scan replaces the punch-in.
  at('07:58:00');
  // At 07:58 the server still offers an ordinary punch-in and an early leave, so by scan nextPunch
  // answers checkIn with the question 'again'. The press therefore leads to the question, then the
  // sheet, then the scanner.
  await press('上班打卡');
  await press('重新打卡');
  const sheet = within(await screen.findByRole('dialog', { name: '更新打卡' }));
  await userEvent.click(sheet.getByRole('button', { name: '上班打卡' }));
  await scan('GPS-0317');
  // The absent check-out shows that the second scan wasn't taken for leaving.
  await waitFor(() => expect(today()).toMatchObject({ checkInTime: '07:58:00', checkOutTime: undefined }));
});

it('a make-up punch that waits shows on the clock and in the calendar, before the first punch too', async () => {
  await openScreen('AttendanceClock');
  // Sent past the screen, which is already open and has to take up the change without being opened
  // again.
  await act(async () => {
    await ApplicationApi.ApplyDayRecord({
      operatorGuid: me().userGuid,
      date: '2027-03-09',
      checkInTime: '2027-03-09 07:40',
      checkOutTime: null,
      reason: '忘了打卡',
      goodFriends: [{ OperatorId: company().people[1]!.userGuid, Name: '' }],
    });
  });
  await screen.findByText('补卡审核中');
  // The application gives the day a record without times, so the first punch-in is still due.
  await screen.findByRole('button', { name: '上班打卡' });
  await act(async () => void openByName('StatisticalCheckCalendar'));
  await screen.findByRole('button', { name: '补卡审核中' });
});

describe('a punch without an answer', () => {
  it('counts when the server has it', async () => {
    await openAt(atWork);
    // Cut off only after the position is found, since opening the screen needs the network.
    loseNetwork({ arrives: true });
    await press('上班打卡');
    await screen.findByText('打卡成功');
    await screen.findByText('已打上班卡');
  });

  it('may be made again when the server has none', async () => {
    await openAt(atWork);
    loseNetwork({ arrives: false });
    await press('上班打卡');
    await screen.findByText(/这次打卡没有记录/);
    await screen.findByRole('button', { name: '上班打卡' });
  });

  it('is asked after before another is offered', async () => {
    await openAt(atWork);
    const network = loseNetwork({ arrives: true });
    // Now the question about the punch fails too, so the screen can't tell either way and offers
    // to ask again in place of punching.
    network.answersQuestions = false;
    await press('上班打卡');
    await screen.findByText(/还不知道这次打卡有没有成功/);
    network.answersQuestions = true;
    await press('查询打卡结果');
    await screen.findByText('打卡成功');
    // One punch in the record shows that the second press asked for the result and didn't punch
    // twice.
    expect(today().punches).toHaveLength(1);
  });
});
