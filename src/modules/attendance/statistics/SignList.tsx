import type { SignRecord } from '@/api/KQTypes';
import { FactLines } from '@/components/FormRow';
import { DateUtils } from '@/utils/DateUtils';
import { isFieldSign, signWayLabel } from './signWays';

/** The punches of a day, in the order in which they were made. */
export const SignList = ({ signs }: { signs: readonly SignRecord[] }) => (
  <ul className="flex flex-col gap-2">
    {signs.map(({ signTime, signWay, placeName }, index) => (
      <li
        key={index}
        className={`flex flex-wrap items-center gap-x-4 rounded-m px-3 py-2 ${isFieldSign(signWay) ? 'bg-picked' : 'bg-page'}`}
      >
        <span className="type-17 font-semibold">{DateUtils.clockWords(signTime)}</span>
        <span className="type-13 flex-1 basis-[12em] text-soft">
          <FactLines
            rows={[
              ['打卡方式', signWayLabel(signWay)],
              ['打卡地点', placeName],
            ]}
          />
        </span>
      </li>
    ))}
  </ul>
);
