/*
 * Reads the device id on request and logs each step, either once with the time it took or twice to
 * compare the answers. Both buttons clear the service's cache before their first read, and both
 * report through the log as well as a dialog. Only a successful single read fills the text field
 * from which the id can be copied.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { NorBtn } from '@/components/NorBtn';
import { tell } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { DeviceIdService } from '@/platform/deviceId';
import { platform, platformVersion } from '@/platform/shell';
import { TestLog, useTestLog } from './TestLog';

/** Shows by which id the servers know this phone, and how it is come by. */
export default function DeviceIdTestPage() {
  // The empty string stands for "none read yet" and keeps the text field hidden.
  const [deviceId, setDeviceId] = useState('');
  // Writing stays with this page, while `shown` carries the lines and `clear` on to `TestLog`.
  const { log: write, ...shown } = useTestLog();
  const log = (text: string) => write('DeviceId', text);

  const readOnce = async () => {
    try {
      log('开始获取设备唯一ID...');
      // Without this the time measured below could be that of an answer from memory.
      DeviceIdService.clearCache();
      log('已清除内存缓存');
      const started = performance.now();
      const id = await DeviceIdService.getDeviceId();
      const elapsed = Math.round(performance.now() - started);
      // Catches null as well as an empty text. The function returns before `setDeviceId`, so an id
      // read earlier stays in the field.
      if (!id) {
        log('获取失败：返回值为空');
        return tell('获取失败，返回值为空');
      }
      setDeviceId(id);
      log(`获取成功 (${elapsed}ms)`);
      log(`ID: ${id}`);
      log(`长度: ${id.length}`);
    } catch (error) {
      // Something thrown that is not an `Error` has no message to rely on, so the template turns
      // the value itself into text.
      const text = `异常: ${error instanceof Error ? error.message : error}`;
      log(text);
      return tell('设备ID测试', { fact: text });
    }
  };

  const readTwice = async () => {
    log('=== 连续获取两次，验证缓存 ===');
    DeviceIdService.clearCache();
    const first = await DeviceIdService.getDeviceId();
    log(`第一次: ${first}`);
    // The cache is not cleared again before this second read; that is what puts it to the test.
    const second = await DeviceIdService.getDeviceId();
    log(`第二次: ${second}`);
    // Two missing ids are equal too: null twice gives "一致".
    const verdict = first === second ? '一致' : '不一致';
    log(`结果: ${verdict}`);
    return tell('两次获取对比', { fact: `${verdict}\n\n第一次: ${first}\n\n第二次: ${second}` });
  };

  return (
    <Page>
      <p className="type-13 px-1 text-soft">{`${platform()} | ${platformVersion()}`}</p>
      <Card title="测试操作">
        {deviceId && (
          <label className="type-13 mb-3 block text-soft">
            当前设备ID（可长按复制）
            <textarea
              readOnly
              rows={2}
              value={deviceId}
              onFocus={(event) => event.target.select()}
              className="type-15 mt-1 w-full resize-none rounded-m bg-fill p-3 font-mono break-all text-ink outline-none focus:ring-2 focus:ring-select"
            />
          </label>
        )}
        <div className="flex flex-wrap gap-2">
          <NorBtn text="获取设备ID" onPress={readOnce} className="flex-1" />
          <NorBtn look="plain" text="连续获取两次" onPress={readTwice} className="flex-1" />
        </div>
        {platform() === 'web' && (
          <p className="type-13 mt-3 text-soft">浏览器里的标识是随机生成的，清除网站数据后会换成新的。</p>
        )}
      </Card>
      <TestLog {...shown} empty="点击按钮开始测试" />
    </Page>
  );
}
