/*
 * Checks what the menu's launch functions open and what they say, without drawing a screen. The
 * list of open screens is watched and its top entry recorded, while messages are read back from
 * the toast store. The clock-in cases replace the browser's navigator to play out each permission
 * answer; the others save a sign-in first, because the functions under test read it from storage.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { loginRes, type UserInfo } from '@/api/session';
import { routesReady } from '@/navigation/NavigationService';
import { useOpenScreens } from '@/navigation/screens';
import { useToasts } from '@/utils/toast';
import { goAttendanceClock, goMobileDataAssistant, returnRegister, workSign } from './launch';

const opened = vi.fn();
// Runs at every change of the open screens and records the name and parameters of the top one. An
// empty list is skipped, so the reset before each test records nothing.
useOpenScreens.subscribe((open) => open.length && opened(open.at(-1)?.name, open.at(-1)?.params));
const said = () => useToasts.getState().map(({ kind, content }) => `${kind}: ${content}`);

beforeEach(() => {
  useOpenScreens.setState([], true);
  opened.mockClear();
  // Opening an entry waits until the routes are ready, so the names must be announced before a
  // test awaits a launch.
  routesReady(['AttendanceClock', 'WorkOutsideSign', 'DataAssistant', 'ReturnRegister']);
});
afterEach(() => {
  vi.unstubAllGlobals();
});

describe('clocking in from the menu', () => {
  /** A browser in which the user has decided, or decides when a position is first asked for. */
  const browser = (state: PermissionState, allows = true) =>
    vi.stubGlobal('navigator', {
      permissions: { query: async () => ({ state }) },
      geolocation: {
        // The error carries its own code and the constant to compare it with, both 1, so that it
        // reads as a refusal and not as another failure to find the position.
        getCurrentPosition: (success: () => void, failure: (error: object) => void) =>
          allows ? success() : failure({ code: 1, PERMISSION_DENIED: 1 }),
      },
    });
  const refused = 'show: 请在手机设置中允许使用定位';
  const reason = 'snackbar: 需要获取您的位置，若不允许，将无法使用外勤打卡';

  // The reason is shown only where the browser would still ask: a decided "granted" or "denied"
  // goes without it. With "prompt" and a refusal both messages appear, reason first, and nothing
  // opens.
  it.each<[PermissionState, boolean, opens: boolean, says: string[]]>([
    ['granted', true, true, []],
    ['denied', true, false, [refused]],
    ['prompt', true, true, [reason]],
    ['prompt', false, false, [reason, refused]],
  ])('with the position %s, and the user answering %s', async (state, allows, opens, says) => {
    browser(state, allows);
    await workSign();
    expect(opened.mock.calls).toEqual(opens ? [['WorkOutsideSign', undefined]] : []);
    expect(said()).toEqual(says);
  });

  it('gives its own reason', async () => {
    browser('prompt');
    await goAttendanceClock();
    expect(opened).toHaveBeenCalledWith('AttendanceClock', undefined);
    expect(said()[0]).toContain('若不允许，将无法使用定位打卡');
  });
});

describe('with the stored sign-in', () => {
  // The cast lets a test name just the fields that matter to it; all others are absent from the
  // stored user.
  const signedIn = (userinfo: Partial<UserInfo>) =>
    loginRes.save({ userinfo: userinfo as UserInfo, credential: '20418', mobileID: null });

  it('opens the data assistant only where an address is known', async () => {
    await signedIn({ serviceAddressInfoOutputs: [{ code: 'other', serviceUrl: 'https://other' }] });
    await goMobileDataAssistant();
    expect(said()).toEqual(['info: 未找到数据助理地址，请联系管理员添加']);
    await signedIn({ serviceAddressInfoOutputs: [{ code: 'dataAssistant', serviceUrl: 'https://data' }] });
    await goMobileDataAssistant();
    expect(opened.mock.calls).toEqual([['DataAssistant', { serviceUrl: 'https://data', headerShown: false }]]);
  });

  it('spares exempt people the return-to-work form', async () => {
    await signedIn({ isExemptReturnWorkApply: true });
    await returnRegister();
    expect(said()).toEqual(['show: 您是免检状态，无需登记']);
    // This user has no exemption flag at all, which must count as not exempt.
    await signedIn({ userName: '林晓梅' });
    await returnRegister();
    expect(opened.mock.calls).toEqual([['ReturnRegister', { userinfo: { userName: '林晓梅' } }]]);
  });
});
