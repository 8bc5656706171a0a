import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { addPhotos, expect, gone, open, press, test } from './fixtures';

const addPicture = (page: Page) => addPhotos(page, '照片', 'business-license.svg');

/** Chooses somebody of the workshop, by way of the departments. */
async function addPerson(page: Page, label: string, name: string) {
  await press(page, `添加${label}`);
  if (label !== '加班人员') {
    await press(page, '制造部');
    await page.getByRole('radio', { name: '选择装配三车间' }).click();
  }
  await page.getByRole('checkbox', { name }).click();
  await page.getByRole('button', { name: /^选定/ }).click();
  await page.getByRole('button', { name: `移除${name}` }).waitFor();
}

/** Takes a picture of the code that the applicant holds out. */
async function photographCode(page: Page) {
  await page
    .getByRole('button', { name: /当面审批码$/ })
    .first()
    .click();
  const buffer = await page.getByRole('img', { name: '当面审批码' }).screenshot();
  await press(page, '关闭');
  return { name: 'code.png', mimeType: 'image/png', buffer };
}

interface Kind {
  name: string;
  form: string;
  params?: { time: string; CheckInTime: string };
  /** What the form asks beside the reason and the guarantors. */
  fill?: (page: Page) => Promise<void>;
  guarantors?: string;
  /** Where its applicant follows it, and on which tab. */
  list: string;
  tab?: string;
  /** The approver's words on a refusal; without any they agree. */
  refusal?: string;
  /** The approver scans the applicant's code in place of looking into the list. */
  scanned?: boolean;
  /** What the calendar says of its day once it is approved. */
  day?: string;
}

const kinds: Kind[] = [
  {
    name: '请假',
    form: 'AskForLeave',
    fill: async (page) => {
      await press(page, /^事假/);
      await addPicture(page);
    },
    list: 'ApplyList',
    refusal: '月底赶货，请改期',
  },
  {
    name: '加班',
    form: 'WorkOvertime',
    fill: async (page) => {
      await press(page, '工作日加班');
      await addPicture(page);
      await addPerson(page, '加班人员', '赵海涛');
    },
    list: 'ApplyList',
    tab: '加班',
    day: '18:00 – ',
  },
  {
    name: '外出',
    form: 'WorkOutside',
    fill: async (page) => {
      await page.getByLabel('外出地点').fill('昆山');
      await addPicture(page);
      await addPerson(page, '同行人员', '周建国');
    },
    list: 'ApplyList',
    tab: '外勤',
    scanned: true,
  },
  {
    name: '出差',
    form: 'BusinessTrip',
    fill: async (page) => {
      await page.getByLabel('出差地点').fill('宁波');
      await addPicture(page);
      await addPerson(page, '同行人员', '周建国');
    },
    list: 'ApplyList',
    tab: '出差',
    refusal: '请改为视频会议',
  },
  {
    name: '补卡',
    form: 'SupplementCheckIn',
    // A day for which nobody has applied, also when midnight passes meanwhile.
    params: { time: dayjs().subtract(6, 'day').format('YYYY-MM-DD'), CheckInTime: '00:01:00' },
    guarantors: '担保人员（至少1个）',
    list: 'DayRecordReListByPage',
    scanned: true,
    day: '00:01',
  },
  {
    name: '外勤补签',
    form: 'WorkOutsideSignRedesignSupplement',
    fill: async (page) => {
      await press(page, /^补签时间/);
      await press(page, '选定');
      await press(page, /^出行方式/);
      await page.getByText('公司车辆').click();
      await addPicture(page);
    },
    guarantors: '担保人员（至少1个）',
    list: 'WorkOutsideSignRedesignSupplementList',
  },
];

for (const kind of kinds)
  test(`${kind.name}: filed, vouched for, decided, and everybody sees it`, async ({ phone }) => {
    const { form, params, fill, guarantors = '担保人', list, tab, refusal, scanned, day } = kind;
    const reason = `${kind.name}，家里有事`;
    const [applicant, colleague, leader] = await Promise.all([phone('employee'), phone('colleague'), phone('leader')]);
    const card = (page: Page, state: string) => page.getByRole('button', { name: new RegExp(`${state}.*${reason}`) });
    await open(colleague, 'KQGuaranteeList');
    await press(leader, '我');
    const row = (count: number | string) => leader.getByRole('button', { name: new RegExp(`^考勤审批 ?${count}$`) });
    const waiting = Number(/\d+/.exec((await row('\\d+').textContent()) ?? '')?.[0]);

    // Midnight may pass before it is decided.
    const currentDate = params?.time ?? dayjs().format('YYYY-MM-DD');
    await open(applicant, form, params);
    await fill?.(applicant);
    await applicant.getByRole('textbox', { name: /(事由|原因|理由)$/ }).fill(reason);
    await addPerson(applicant, guarantors, '马秀兰');
    await press(applicant, /^提交/);
    await applicant.getByRole('navigation').waitFor();
    await open(applicant, list, { day: params?.time });
    if (tab) await applicant.getByRole('tab', { name: tab }).click();
    await expect(card(applicant, '待担保')).toBeVisible();

    await card(colleague, '待担保').click();
    await press(colleague, '同意担保');
    await expect(colleague.getByText('请输入担保备注')).toBeVisible();
    await colleague.getByRole('textbox', { name: '担保备注' }).fill('情况属实');
    await press(colleague, '同意担保');
    await gone(card(colleague, '待担保'), 'KQGuaranteeList');

    // The count follows by itself once the person looks again.
    await press(leader, '首页');
    await press(leader, '我');
    await row(waiting + 1).click();
    if (scanned) {
      if (tab) await card(applicant, '待审批').click();
      const code = await photographCode(applicant);
      if (tab) await press(applicant, '返回');
      await press(leader, '扫一扫');
      const album = leader.waitForEvent('filechooser');
      await press(leader, '照片');
      await (await album).setFiles(code);
    } else await card(leader, '待审批').click();
    // The calendar is open before the decision, and has to show it by itself.
    if (day) await open(applicant, 'StatisticalCheckCalendar', { currentDate });
    await expect(leader.getByText('情况属实')).toBeVisible();
    await press(leader, refusal ? '拒绝' : '同意');
    if (refusal) {
      await leader.getByRole('textbox', { name: '拒绝这份申请' }).fill(refusal);
      await press(leader, '拒绝');
    }
    await gone(card(leader, '待审批'), 'ApprovalList');
    await press(leader, '返回');
    await expect(row(waiting)).toBeVisible();
    if (day) {
      await expect(applicant.getByRole('definition').filter({ hasText: day })).toBeVisible();
      await press(applicant, '返回');
    }
    await expect(card(applicant, refusal ? '未通过' : '已通过')).toBeVisible();
  });
