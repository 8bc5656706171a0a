import { Wrench } from 'lucide-react';
import { useEffect, useState } from 'react';
import { RelativeImage } from '@/components/MyImage';
import { Tile } from '@/components/Tile';
import { stored } from '@/platform/store';
import { type Robot, WBApiService } from '../api';

/** The robot as it was last seen, so that it greets with its own picture at once. */
export const rebotInfo = stored<Robot>('rebotInfo', 'session');

export function useRobot() {
  const [robot, setRobot] = useState<Robot>();
  useEffect(() => {
    void rebotInfo.load().then((known) => setRobot((newer) => newer ?? known));
    // Without an answer it greets as before.
    WBApiService.GetRobot({ showError: false }).then(
      (now) => {
        if (!now) return;
        setRobot(now);
        void rebotInfo.save(now);
      },
      () => {},
    );
  }, []);
  return robot;
}

/** The robot's picture, or a spanner. `url` may be a picture that was just taken. */
export const RobotFace = ({ url }: { url?: string | null }) => (
  <RelativeImage
    relativeUrl={url}
    fallback={<Tile icon={Wrench} hue="make" size={32} />}
    className="box-32 rounded-s object-cover"
  />
);

/** What it says first. */
export const greeting = (code = '') => [
  <>
    你好，你报修的设备编号是<span className="inline-block max-w-full">{code}。</span>
  </>,
  '你遇到了什么问题？',
  '描述你遇到的问题，并告诉我设备所在的地点。',
];
