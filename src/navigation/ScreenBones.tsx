import { translate } from '@/translations';
import { useInFront } from './presses';

/** Stands in a screen's place while its code is on its way: white cards, as nearly every screen begins. */
export const ScreenBones = () => {
  // The keys come only when these go.
  useInFront(true);
  return (
    <div role="status" aria-label={translate('platform.loading')} className="screen-bones flex flex-col gap-3 p-3">
      {[2, 4, 3, 3].map((lines, index) => (
        <div key={index} className="flex flex-col gap-3 rounded-l bg-card px-3 py-4 shadow-card">
          {Array.from({ length: lines }, (_, line) => (
            <span key={line} className={`bone rounded-s ${line ? 'h-3 w-4/5' : 'h-4 w-2/5'}`} />
          ))}
        </div>
      ))}
    </div>
  );
};
