/*
 * Draws the tickets of a batch as a row of full-width pages that snaps to one at a time. Scrolling
 * drives the state: the offset sets `shown`, which decides which pictures are mounted, which page
 * is not inert and which element gets saved. The keys in the header and the footer share one
 * `save`.
 */
import { useEffect, useRef, useState } from 'react';
import { userUtil } from '@/api/session';
import { EmptyView } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { savePicture } from '@/components/savePicture';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { fileNameOf, TicketPicture } from './TicketPicture';

/** The pictures of all tickets of a batch side by side; the one in view can be saved. */
export default function FSVelkorMealTicketSaveDetail() {
  const { data = [], selectedIndex = 0 } = useScreen<'FSVelkorMealTicketSaveDetail'>().params;
  const companyName = userUtil.getUser()?.companyName ?? '';
  // Follows the scroll offset in whole pages: in a box 360 wide, an offset of 500 is 1.39 and
  // gives 1, while 560 is 1.56 and gives 2. A width of 0 is skipped, since no page number comes
  // from dividing by it.
  const [shown, setShown] = useState(selectedIndex);
  const row = useRef<HTMLDivElement>(null);
  // Only the page in view gets this ref, so it moves to another picture whenever `shown` changes.
  const picture = useRef<HTMLDivElement>(null);
  const save = () => savePicture(picture.current, fileNameOf(shown));
  useHeader({ right: { label: translate('platform.save_btn'), onPress: save } });
  // Runs once, when the row exists and has a width. Running again on later renders would pull the
  // user back to the first choice.
  useEffect(() => {
    const { current: box } = row;
    if (box) box.scrollLeft = selectedIndex * box.clientWidth;
  }, []);
  // Must stay below the hooks, which React needs in the same order at each render. The row is not
  // drawn in this case, which is why the effect checks its ref.
  if (!data.length) return <EmptyView title="没有餐券" />;
  return (
    <Page footer={<NorBtn text="保存图片" onPress={save} className="min-h-12" />}>
      <div
        ref={row}
        role="group"
        aria-label="餐券"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the keys turn to the next ticket
        tabIndex={0}
        onScroll={({ currentTarget: { scrollLeft, clientWidth } }) =>
          clientWidth && setShown(Math.round(scrollLeft / clientWidth))
        }
        className="-mx-3 flex flex-none snap-x snap-mandatory overflow-x-auto pb-4 [scrollbar-width:none]"
      >
        {data.map((ticket, place) => (
          <div key={place} inert={place !== shown} className="w-full flex-none snap-center px-3">
            {/* Its neighbours are all that a swipe can bring into view. */}
            {Math.abs(place - shown) <= 1 && (
              <TicketPicture
                ref={place === shown ? picture : undefined}
                ticket={ticket}
                companyName={companyName}
                place={`${place + 1} / ${data.length}`}
              />
            )}
          </div>
        ))}
      </div>
      <p className="type-13 px-4 leading-relaxed text-soft">
        保存的数字版Velkor餐券可以直接转发至
        <br />
        相应的社交软件。用餐时在食堂取餐机上扫码即可。
      </p>
    </Page>
  );
}
