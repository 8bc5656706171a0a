/*
 * Reports a job from a filmed bar code and has it audited on a second phone. The film is written
 * while the module loads, because the browser gets its path when it starts. The leader's count of
 * waiting work ties both halves together.
 */
import { withCheckDigit } from '../server/sandbox/base/barCode';
import { filmBarCode, filmedBy, filmPath } from './camera';
import { expect, gone, open, press, said, test } from './fixtures';

const film = filmPath('job');
filmBarCode(withCheckDigit('202700000111'), film);

test.use(filmedBy(film));

test('a printed bar code is read, one press reports the job, and it is audited', async ({ phone }) => {
  const [worker, leader] = await Promise.all([phone('employee'), phone('leader')]);
  await press(leader, '工作台');
  const tile = leader.getByRole('button', { name: /^\d+ 审批$/ });
  const waiting = Number.parseInt((await tile.textContent()) ?? '', 10);

  await open(worker, 'RWReportingWorkAdd');
  await worker.getByRole('heading', { name: '法兰盘压装' }).waitFor();
  await press(worker, '提交报工');
  await said(worker, '报工成功');

  // With 3 waiting at first, the key is "4 审批", so this press waits until the report has reached
  // the leader.
  await press(leader, `${waiting + 1} 审批`);
  await press(leader, /林晓梅.*\+20/);
  // The 20 reported pieces become 18 good and 2 bad ones.
  await leader.getByRole('textbox', { name: '核对数量' }).fill('18');
  await leader.getByRole('textbox', { name: '不良数量' }).fill('2');
  await press(leader, '确认审核');
  await gone(leader.getByRole('button', { name: /林晓梅.*\+20/ }), 'RWReportingWorkAuditList');
  await press(leader, '返回');
  await expect(tile).toHaveText(new RegExp(`^${waiting}`));

  await open(worker, 'RWReportingWorkMyRecordsList');
  await expect(worker.getByRole('button', { name: /已审批.*\+18.*不良数 2/ })).toBeVisible();
});
