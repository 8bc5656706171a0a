/*
 * Shows a fixed, numbered list of rules for field sign-ins and loads nothing.
 */
import { Card } from '@/components/Card';
import { Page } from '@/components/Page';

/**
 * The order here gives the numbers on the screen. The text is also the React key, so no two rules
 * may read the same.
 */
const rules = [
  '外勤打卡用于在公司以外办事，如完成派工任务、拜访客户和售后服务。它不代替上下班打卡。',
  '到达办事地点后再打卡。打卡会记录当时的时间和位置，请先打开手机定位。',
  '打卡时选择对应的任务、拜访计划或售后工单，以及出行方式，行程会据此计算。',
  '需要照片时，请在现场拍摄。照片会带上时间和地点的水印。',
  '请使用真实位置。模拟定位会被识别，并随打卡记录上报。',
  '没有信号或忘记打卡时，可以事后提交外勤补签，并请在场的同事担保。',
];

/** What holds for signing in outside the company. */
export default function FieldClockingRules() {
  return (
    <Page>
      <Card title="外勤打卡规则">
        <ol className="type-15 flex list-decimal flex-col gap-3 pl-5 text-soft">
          {rules.map((text) => (
            <li key={text}>{text}</li>
          ))}
        </ol>
      </Card>
    </Page>
  );
}
