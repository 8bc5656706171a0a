/*
 * Sets the font scale with a slider from 1 to 2 in steps of 0.25 and shows the effect on two
 * sample lines. The value is kept by useAuth, so slider and samples follow the same number; a link
 * leads on to care mode.
 */
import { HeartHandshake } from 'lucide-react';
import { Card } from '@/components/Card';
import { EntryList } from '@/components/EntryList';
import { Page } from '@/components/Page';
import { Slider } from '@/components/Slider';
import { useAuth } from '@/session/AuthContext';

export default function FontSizeSliderAdjust() {
  const { fontScale, setFontScale, elderMode } = useAuth();
  // A scale of 0 or none at all counts as 1, the slider's lowest value. At 1.5 the samples are 24
  // pixels large.
  const scale = fontScale || 1;
  return (
    <Page
      footer={
        <div className="flex min-h-20 flex-1 items-center gap-3 px-1">
          <span className="text-[12px]">标准</span>
          <Slider
            label="字体大小"
            aria-valuetext={`${scale} 倍`}
            min={1}
            max={2}
            step={0.25}
            value={scale}
            onChange={setFontScale}
          />
          <span className="text-[24px]">大</span>
        </div>
      }
    >
      {/* The samples show the slider's size, also while care mode gives all other words its own. */}
      <Card>
        <p style={{ fontSize: 16 * scale }}>字体示例文字</p>
        <p style={{ fontSize: 16 * scale }}>好工作，好生活！</p>
      </Card>
      <EntryList
        entries={[
          {
            title: '关怀模式',
            route: 'EldersModeSetting',
            icon: HeartHandshake,
            hue: 'site',
            detail: elderMode ? '已开启' : '未开启',
          },
        ]}
      />
    </Page>
  );
}
