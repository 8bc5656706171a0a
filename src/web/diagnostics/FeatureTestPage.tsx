/*
 * Lists the device tests as numbered cards, each of which opens its own page. The list is made
 * anew on each render, and its `route` values are names from the routes table, handed to `push`
 * when a card is pressed.
 */
import { Page } from '@/components/Page';
import { push } from '@/navigation/NavigationService';
import { platform, platformVersion } from '@/platform/shell';
import { canRecogniseSpeech } from '@/platform/speech';

/**
 * A function and not a constant, because the voice card's text depends on `canRecogniseSpeech()`,
 * which is thus asked when the page renders and not when the module loads. `as const` keeps each
 * route as its exact name instead of any string. The route is also the React key, so it must not
 * occur twice.
 */
const tests = () =>
  [
    {
      title: '设备标识检测',
      text: '获取设备唯一标识（iOS Keychain / Android MediaDrm+ANDROID_ID）',
      route: 'DeviceIdTestPage',
      hue: 'hue-flow',
    },
    {
      title: '语音输入测试',
      text: `语音转文字并回填到表单字段（${canRecogniseSpeech() ? '浏览器语音识别' : '键盘输入'}）`,
      route: 'VoiceInputTestPage',
      hue: 'hue-make',
    },
    {
      title: 'DeepSeek 日程解析',
      text: '语音转文字后调用 DeepSeek API 解析为结构化日程 JSON',
      route: 'DeepSeekTestPage',
      hue: 'hue-people',
    },
  ] as const;

/** Checks, on the user's own phone, of what other features depend on. */
export default function FeatureTestPage() {
  // The count in the heading and the cards come from this one array, so a new entry changes both;
  // the first card shows 1, as the index starts at 0.
  const all = tests();
  return (
    <Page>
      <p className="type-13 px-1 text-soft">{`${all.length} 个测试项 | ${platform()} ${platformVersion()}`}</p>
      <ul className="grid grid-cols-[repeat(auto-fit,minmax(calc(150px*var(--font-scale)),1fr))] gap-2">
        {all.map(({ title, text, route, hue }, index) => (
          <li key={route} className="flex min-w-0">
            <button
              type="button"
              onClick={() => push(route)}
              className="flex flex-1 flex-col items-start gap-2 min-w-0 rounded-l bg-card p-4 text-left shadow-card active:opacity-60"
            >
              <span className={`type-15 tint box-32 grid place-items-center rounded-full font-semibold ${hue}`}>
                {index + 1}
              </span>
              <span className="type-15 font-semibold">{title}</span>
              <span className="type-13 max-w-full break-words text-soft">{text}</span>
            </button>
          </li>
        ))}
      </ul>
    </Page>
  );
}
