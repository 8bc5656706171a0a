import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { tell } from '@/navigation/answers';
import { NavigationService } from '@/navigation/NavigationService';
import { frontScreen } from '@/navigation/screens';
import { company, openScreen, setMood } from '@/test/sandbox';
import { useToasts } from '@/utils/toast';
import { sheets } from '../../../server/sandbox/contactList';
import { LLApiService } from './api';
import { missingIn, type ReplyDraft, undoes } from './replies';

const whole: ReplyDraft = {
  demandName: '导出',
  demandType: 0,
  replyComments: '增加按钮',
  workTimeString: '3 天',
  workTime: '0.5',
  person: { id: '1', realName: '林晓梅' },
};

it.each<[string | undefined, ...ReplyDraft[]]>([
  [undefined, whole],
  ['技术答复-2请输入问题名称', whole, { ...whole, demandName: '' }],
  ['技术答复-1请选择问题类型', { ...whole, demandType: undefined }],
  ['技术答复-1请选择指派人员', { ...whole, person: undefined, workTime: '' }],
  ['技术答复-1请选择指派人员', { ...whole, person: { id: '1', realName: '' } }],
  ['技术答复-1请输入预计工时', { ...whole, workTime: '0' }],
])('says %s', (text, ...replies) => {
  expect(missingIn(replies)?.text).toBe(text);
});

it.each<[boolean, string, ReplyDraft[], ReplyDraft[], ReplyDraft[]]>([
  [false, 'nobody else wrote', [{ ...whole, replyComments: '新' }], [whole], [{ ...whole, workTime: '0.50' }]],
  [true, 'a colleague wrote meanwhile', [whole], [], [{ ...whole, replyComments: '别的' }]],
  [false, 'one’s own answer had arrived', [whole], [], [whole]],
])('an answer undoes a colleague’s: %s where %s', (undone, _, replies, known, now) => {
  expect(undoes(replies, known, now)).toBe(undone);
});

it('no verdict goes out about an answer that has changed meanwhile', async () => {
  await openScreen('LLBusinessContactDetail', { item: { liaisonId: '1' } }, 'administrator');
  const pass = await screen.findByRole('button', { name: '审核通过' });
  const sheet = sheets(company()).get('1');
  sheet.liaisonDemandHandleList = sheet.liaisonDemandHandleList!.map((reply) => ({
    ...reply,
    replyComments: '下周上线',
  }));
  await userEvent.click(pass);
  expect(await screen.findAllByText('下周上线')).toHaveLength(2);
  expect(sheet.status).toBe(3);
  await userEvent.click(pass);
  await waitFor(() => expect(sheet.status).toBe(4));
});

it('the customer’s progress is what the customer is told, also where development’s state comes along', async () => {
  const ask = LLApiService.GetDetailedToCustomer;
  vi.spyOn(LLApiService, 'GetDetailedToCustomer').mockImplementation(async (asked) => ({
    ...(await ask(asked))!,
    status: 0,
  }));
  await openScreen('LLCustomerContactDetail', { item: { liaisonId: '3' } }, 'administrator');
  expect((await screen.findByText('客户签字')).getAttribute('aria-current')).toBe('step');
});

/** Signs by a key, and comes back. */
async function sign(key: string) {
  await userEvent.click(await screen.findByRole('button', { name: key }));
  const { answerTo } = frontScreen()!.params as { answerTo: string };
  act(() => NavigationService.closeAbove('LLCustomerContactDetail'));
  await act(async () => tell(answerTo, new File(['a'], 'sign.jpg', { type: 'image/jpeg' })));
}

it('a signature stands until a second one is stored', async () => {
  await openScreen('LLCustomerContactDetail', { item: { liaisonId: '3' } }, 'administrator');
  await sign('开始签字');
  await screen.findByRole('button', { name: '重新签字' });
  setMood('error');
  await sign('重新签字');
  await waitFor(() => expect(useToasts.getState().some(({ kind }) => kind === 'show')).toBe(true));
  setMood();
  await userEvent.click(screen.getByRole('button', { name: '确认提交' }));
  await waitFor(() => expect(sheets(company()).get('3').isSign).toBe(true));
});

it('a signature stands for the answers that its customer has read', async () => {
  await openScreen('LLCustomerContactDetail', { item: { liaisonId: '3' } }, 'administrator');
  await sign('开始签字');
  await screen.findByRole('button', { name: '重新签字' });
  const sheet = sheets(company()).get('3');
  sheet.liaisonDemandHandleList = sheet.liaisonDemandHandleList!.map((reply) => ({
    ...reply,
    replyComments: '收费 9000 元',
  }));
  act(() => emit(AppEventNames.CATCH_UP));
  await screen.findByText('收费 9000 元');
  await userEvent.click(screen.getByRole('button', { name: '确认提交' }));
  await screen.findByText('请先确认签字');
  expect(sheet.isSign).toBe(false);
});
