import { useEffect, useId, useState } from 'react';
import { heroSize } from '@/components/heroSize';
import { NorBtn } from '@/components/NorBtn';
import { useScreen } from '@/navigation/useScreen';
import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { SuccessMark } from './SuccessMark';

/** What the diner holds out at the counter. The clock runs everywhere on it, so a picture of it is worth nothing. */
export default function FSVelkorScanToPaySuccess() {
  const { params, close } = useScreen<'FSVelkorScanToPaySuccess'>();
  const { price = '0' } = params;
  const [now, setNow] = useState<dayjs.Dayjs>();
  useEffect(() => {
    const clock = setInterval(() => setNow(dayjs(companyNow())), 1000);
    return () => clearInterval(clock);
  }, []);
  return (
    <main className="relative flex min-h-0 flex-1 flex-col items-center gap-2 overflow-y-auto bg-ink wide sides-4 pt-10 pb-[calc(24px+env(safe-area-inset-bottom))] text-center text-white">
      <TimeMarks text={now?.format('HH:mm:ss')} />
      <SuccessMark />
      <h2 className="type-22 relative font-semibold">支付成功</h2>
      {/* To the letter: it stands for what was paid. */}
      <p className="relative font-semibold whitespace-nowrap" style={heroSize(price)}>
        <span className="mr-px text-[.72em]">¥</span>
        {price}
      </p>
      <span className="min-h-8 flex-1" />
      <NorBtn text="确认" onPress={() => close(Number.POSITIVE_INFINITY)} className="relative min-h-12 w-full" />
      <p className="type-28 relative mt-2 min-h-[1.5em] font-semibold">{now?.format('M月D日 HH:mm:ss')}</p>
    </main>
  );
}

/** The time again and again over the whole page, every other row shifted. */
const TimeMarks = ({ text = '' }: { text?: string }) => {
  const id = useId();
  return (
    <svg aria-hidden="true" className="absolute inset-0 size-full">
      <pattern id={id} width="210" height="114" patternUnits="userSpaceOnUse">
        {[
          [11, 40],
          [156, 97],
          [-54, 97],
        ].map(([x, y]) => (
          <text key={x} x={x} y={y} fontSize="40" className="fill-white/12 font-semibold">
            {text}
          </text>
        ))}
      </pattern>
      <rect width="100%" height="100%" fill={`url(#${id})`} />
    </svg>
  );
};
