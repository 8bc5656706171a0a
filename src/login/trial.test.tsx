/*
 * Walks through the trial application from the sign-in screen's own button to the return there,
 * against the sandbox server. One test follows the order in which a press on 申请试用 complains; the
 * other fills the form from photos of two papers, goes through bad codes and checks the
 * application that the server has kept.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, it } from 'vitest';
import { fakeAlbum, sampleCard } from '@/test/album';
import { newPhone, openSignIn, passCaptcha, press, type } from '@/test/guest';
import { company } from '@/test/sandbox';
import { smsCodes } from '../../server/sandbox/base/smsCodes';
import { trialApplications } from '../../server/sandbox/login/trial';

const value = (label: string) => (screen.getByLabelText(label) as HTMLInputElement).value;
const agreement = () => screen.getAllByRole('checkbox').at(-1)!;
/**
 * The sign-in screen has a button of the same name, which opened this form, so the last one found
 * is the form's.
 */
const submit = () => fireEvent.click(screen.getAllByRole('button', { name: '申请试用' }).at(-1)!);
const told = (text: string) => screen.findByText(text);

beforeEach(async () => {
  await newPhone();
  await openSignIn();
  press('申请试用');
  await screen.findByLabelText('公司名称');
});

it('asks for the consent first, then for what is missing, field by field', async () => {
  submit();
  fireEvent.click(await screen.findByText('同意', { selector: 'button, button *' }));
  await waitFor(() => expect(agreement()).toHaveProperty('checked', true));
  // The rows stand in the order in which the form complains. Each turn fills just the field asked
  // for, so the next press must name the following one; a mere 1 is enough to get past.
  for (const [label, question] of [
    ['公司名称', '请输入公司名称'],
    ['统一社会信用代码', '请输入统一社会信用代码'],
    ['姓名', '请输入法人代表姓名'],
    ['手机号', '请输入手机号'],
    ['验证码', '请输入验证码'],
  ] as const) {
    submit();
    await told(question);
    type(label, '1');
  }
  submit();
  await told('请先获取验证码');
  expect(trialApplications(company()).all).toEqual([]);
});

it('fills the form from photos, stands wrong and old codes, and returns to the sign-in', async () => {
  type('公司名称', '打错的名字');
  fakeAlbum(sampleCard('business-license'), sampleCard('id-card-front'));
  for (const [paper, side, result] of [
    ['营业执照', '营业执照', '913205050000000002'],
    ['身份证', '人像面', '320505199003090000'],
  ] as const) {
    fireEvent.click(screen.getByRole('button', { name: new RegExp(`^${paper}`) }));
    fireEvent.click(await screen.findByRole('button', { name: `拍摄${side}` }));
    fireEvent.click(await screen.findByText('从相册选择'));
    await told(result);
    press('保存');
    await waitFor(() => expect(screen.queryByText('保存')).toBeNull());
  }
  // The name from the photo has replaced the mistyped one.
  expect(value('公司名称')).toBe('苏州样例精密机械有限公司');
  expect(value('统一社会信用代码')).toBe('913205050000000002');
  expect(value('姓名')).toBe('林晓梅');

  type('手机号', '13900000001');
  fireEvent.click(agreement());
  await passCaptcha();
  const sent = smsCodes(company()).all[0]!;
  type('验证码', 'no');
  submit();
  await told('验证码错误');
  type('验证码', sent.code);
  const { until } = sent;
  sent.until = 0;
  submit();
  await told('验证码已失效，请重新获取');
  sent.until = until;
  submit();
  await told('3秒后返回');
  expect(trialApplications(company()).all).toMatchObject([{ name: '苏州样例精密机械有限公司', realName: '林晓梅' }]);
  await told('2s 秒后返回首页');
  // The pattern fits both countdowns, 3秒后返回 and 2s 秒后返回首页, so this waits until neither is left.
  await waitFor(() => expect(screen.queryByText(/秒后返回/)).toBeNull());
  expect(screen.getByLabelText('账号')).toBeTruthy();
  expect(screen.queryByLabelText('公司名称')).toBeNull();
});
