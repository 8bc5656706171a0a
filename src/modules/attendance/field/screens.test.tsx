/*
 * Drives the sign-in and customer screens as a user would, against the sandbox back end and a fake
 * phone that reports positions. The helpers press, pick and stand wait for what they need, so the
 * steps of a test can follow one another directly. Outcomes are read from the screen, from the
 * current route and, for the outing, from the sandbox's own records.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { NavigationService } from '@/navigation/NavigationService';
import { fakePhone } from '@/test/phone';
import { company, loseAnswer, openScreen } from '@/test/sandbox';
import { fieldSigns } from '../../../../server/sandbox/attendance/fieldSignIn';
import { FieldSignApi } from './api';

/**
 * Waits until the button is no longer busy, as a press during loading would be lost.
 */
const press = async (name: string | RegExp) =>
  userEvent.click(await screen.findByRole('button', { name, busy: false }));
const pick = async (name: string | RegExp) => userEvent.click(await screen.findByRole('radio', { name }));
const top = () => NavigationService.currentRoute();

/**
 * Made anew before each test, so that listeners and positions do not carry over.
 */
let phone: ReturnType<typeof fakePhone>;
beforeEach(() => {
  phone = fakePhone();
});
/**
 * Waits for a listener first, because a move that nobody listens to would go unnoticed. It ends
 * when the address is on the screen, so the position has been taken in by then.
 */
const stand = async () => {
  await waitFor(() => expect(phone.listening).toBeGreaterThan(0));
  await act(async () => phone.move({ latitude: 31.3107, longitude: 120.5878 }));
  await screen.findByText(/^江苏省苏州市/);
};

it('without a position a sign-in says why, and offers another search', async () => {
  await openScreen('WorkOutsideSignRedesign');
  await waitFor(() => expect(phone.listening).toBeGreaterThan(0));
  // This failure is shown as a missing location permission.
  await act(async () => phone.fail(1));
  await screen.findByText('请打开定位权限');
  await press('打卡');
  await screen.findByText('请到开阔地重新打卡');
  await press('重新定位');
  await stand();
  // With a position found, the next thing missing is named, the start.
  await press('打卡');
  await screen.findByText('请选择考勤起点');
});

it('nobody is asked about a place that the phone has found', async () => {
  await openScreen('WorkOutsideSignRedesignSupplement');
  await stand();
  await act(async () => NavigationService.goBack());
  // Going back leaves at once: a found place alone is no input that could be lost.
  expect(top()).not.toBe('WorkOutsideSignRedesignSupplement');
});

// No start has to be chosen here, as the current position serves. The mode outlasts the screen:
// opened again without params, it is still 售后模式.
it('with a photo a sign-in begins where the phone is, and remembers what it is for', async () => {
  await openScreen('WorkOutsideSignRedesignWatermark', { asmTaskItem: { id: '7', serviceType: '检修' } });
  await stand();
  await screen.findByRole('button', { name: /起点.*当前位置/ });
  await press('客户模式');
  await userEvent.click(await screen.findByText('售后模式'));
  await screen.findByRole('button', { name: /售后任务.*检修/ });
  await press('打卡');
  await screen.findByText('请选择出行方式', { selector: '[role=alert]' });
  await act(async () => NavigationService.goBack());
  await act(async () => void NavigationService.openByName('WorkOutsideSignRedesignWatermark'));
  await screen.findByRole('button', { name: '售后模式' });
});

// One record runs through the whole test: signing in creates it, and signing out adds the leave
// time to the same id.
it('an outing is signed in where it begins, and out where it ends', async () => {
  await openScreen('WorkOutsideSign');
  await press('签到');
  await screen.findByText('还没有获取到位置，暂时无法操作');
  await stand();
  await press(/^关联申请/);
  await press(/昆山华阳模具/);
  await press('签到');
  await screen.findByText('签到成功');
  // The sign-in closes its screen by itself, and the record is read after that.
  await waitFor(() => expect(top()).toBe('Home'));
  const [sign] = fieldSigns(company()).all;
  expect(sign).toMatchObject({ outing: [{ type: 'Out' }] });
  // Puts a known UTC time into the record. Signing out has to send it back as local time with its
  // milliseconds, so 06:20:05.123Z becomes 14:20:05.123.
  fieldSigns(company()).change(sign!.id, { signInTime: '2027-03-09T06:20:05.123Z' });
  const signOut = vi.spyOn(FieldSignApi, 'EditAttendanceSign');

  // The second visit finds the open sign-in and shows its application without asking again.
  await act(async () => void NavigationService.openByName('WorkOutsideSign'));
  await screen.findByRole('button', { name: /关联申请.*外出/ });
  await stand();
  await press('签退');
  await screen.findByText('签退成功');
  expect(fieldSigns(company()).all[0]).toMatchObject({ id: sign?.id, leaveTime: expect.any(String) });
  expect(signOut.mock.lastCall?.[0].signInTime).toBe('2027-03-09 14:20:05.123');
  signOut.mockRestore();
});

it('a new customer begins with the place, and shows up in the list behind', async () => {
  // The place brings a name but an empty address, so the first fault is the industry and the
  // second the address.
  await openScreen('WorkOutsideSelectCustomer', { locationData: { companyName: '蓝湾包装厂', companyAddress: '' } });
  await press('添加客户');
  await press('确认添加');
  await screen.findByText('请选择所属行业', { selector: '[role=alert]' });
  await press(/^所属行业/);
  await pick('制造业');
  await press('确认添加');
  await screen.findByText('请输入公司地址', { selector: '[role=alert]' });
  await userEvent.type(screen.getByLabelText(/^公司地址/), '北塘路1号');
  // The phone field takes any text, here a WeChat name, and keeps it as typed.
  await userEvent.type(screen.getByLabelText(/^联系电话/), '微信 lanwan');
  await press('确认添加');
  // After the form has closed, the list behind shows the new customer without a new search.
  await waitFor(() => expect(top()).toBe('WorkOutsideSelectCustomer'));
  await screen.findByRole('radio', { name: /蓝湾包装厂.*微信 lanwan/ });
});

// The customer is stored although the answer never arrives, so sending again could make a second
// one. The form offers the list instead.
it('a new customer whose answer was lost is looked for over the form, and chosen there', async () => {
  await openScreen('WorkOutsideSelectCustomer', {
    locationData: { companyName: '蓝湾包装厂', companyAddress: '北塘路' },
    answerTo: 'form',
  });
  await press('添加客户');
  await press(/^所属行业/);
  await pick('制造业');
  // Set after the industry is picked and just before sending, so that it hits this one request.
  loseAnswer('AddOrEditCustomerInfo');
  await press('确认添加');
  await press('查看列表');
  await waitFor(() => expect(top()).toBe('WorkOutsideSelectCustomer'));
  // Leaving the list without a choice returns to the form, with its input still there.
  await act(async () => NavigationService.goBack());
  expect(screen.getByLabelText(/^公司地址/)).toHaveProperty('value', '北塘路');
  await press('查看列表');
  await userEvent.click(await screen.findByRole('radio', { name: '蓝湾包装厂' }));
  // The choice closes the list, the form and the first list together, since they all share one
  // answer.
  await waitFor(() => expect(top()).toBe('Home'));
});
