/*
 * Shows a running clock for a repair and leads on to its report. The time already spent is taken
 * off the moment of the server's answer, which gives the clock its zero: with a start at 08:00:00
 * and a server time of 08:38:20, it begins at 00:38:20.
 */
import { useState } from 'react';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { elapsed } from './duration';
import { RunningOrder } from './running';
import { TimeAccumulator } from './TimeAccumulator';
import { Workshop } from './Workshop';

/** How long a repair has been running, and the way to its report. */
export default function MaintenanceProcessTime() {
  // Read once, when the screen opens. A new Date.now() on each render could move the zero of the
  // clock whenever receivedAt is missing.
  const [opened] = useState(Date.now);
  const { item, receivedAt = opened } = useScreen<'MaintenanceProcessTime'>().params;
  return (
    <Page footer={<NorBtn text="维修完成后，点这里" opens={() => void push('WriteMaintenanceEndReport', { item })} />}>
      <RunningOrder order={item} />
      <section className="flex flex-1 flex-col items-center justify-center gap-2 px-4 py-8 text-center">
        <Workshop />
        <h2 className="type-17 mt-4 font-semibold">开始维修计时</h2>
        <TimeAccumulator since={receivedAt - elapsed(item ?? {}, receivedAt)} />
        <p className="type-15 text-soft">
          维修过程中请不要关闭此界面
          <br />
          如不慎关闭，请再次扫描设备码
        </p>
      </section>
    </Page>
  );
}
