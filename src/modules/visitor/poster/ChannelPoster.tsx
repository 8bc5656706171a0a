/*
 * Turns a channel into a printable card in two steps. `ChannelPoster` first gets the channel's
 * code and makes a link of it with the caller's `address`; `Poster` is drawn once there is a link,
 * and puts it into the QR code. The company's name is loaded apart from that, so the card can
 * appear before the name does.
 */
import { Download } from 'lucide-react';
import { type ReactNode, useRef } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { PassCard } from '@/components/PassCard';
import { QrCode } from '@/components/QrCode';
import { savePicture } from '@/components/savePicture';
import { useLoad } from '@/components/useLoad';
import { push } from '@/navigation/NavigationService';
import type { Channel } from '../api';
import { PosterApi } from './api';

interface PosterTexts {
  /**
   * Must make sense with '' too, which it gets as long as no company name is known.
   */
  title: (companyName: string) => string;
  /** Stands under the code. */
  note: ReactNode;
  /** What can be done with the picture. */
  use: string;
  fileName: string;
}

interface ChannelPosterProps extends PosterTexts {
  type: Channel;
  /** Where a visitor registers with this code. */
  address: (code: string) => string | undefined;
}

/** The standing code of a channel as a card to print or to send; whoever scans it can register. */
export const ChannelPoster = ({ type, address, ...texts }: ChannelPosterProps) => (
  <Loaded
    load={async () => {
      // Without a code, or when `address` gives nothing for it, the result is undefined and the
      // hint to ask the administrator takes the card's place.
      const code = await PosterApi.AddInvitationTemplate({ type });
      return code ? address(code) : undefined;
    }}
    empty={<EmptyView title="还不能登记访客" text="请联系管理员设置访客登记的网页" />}
  >
    {(link) => <Poster link={link} {...texts} />}
  </Loaded>
);

const Poster = ({ link, title, note, use, fileName }: PosterTexts & { link: string }) => {
  // Wraps the card alone, so the saved picture holds neither the button nor the explanation below.
  const card = useRef<HTMLDivElement>(null);
  // As long as this is missing the card has no sender, and a title such as `欢迎您来到${companyName}`
  // ends after 来到.
  const { data: companyName } = useLoad(() => PosterApi.GetCompanyName());
  const words = title(companyName ?? '');
  return (
    <Page
      footer={
        <NorBtn
          icon={<Download aria-hidden className="box-20" />}
          text="保存图片"
          onPress={() => savePicture(card.current, fileName)}
          className="min-h-12 flex-1"
        />
      }
    >
      <div ref={card} className="flex-none">
        <PassCard
          sender={
            companyName && (
              <>
                <span className="box-24 type-13 grid place-items-center rounded-s bg-action font-semibold text-on-action">
                  {companyName[0]}
                </span>
                {companyName}
              </>
            )
          }
          title={words}
          code={<QrCode text={link} label={words} className="-my-3 w-68" />}
          note={note}
        />
      </div>
      <p className="type-13 px-4 pt-2 leading-relaxed text-soft">
        通过此方式产生的访客会经由公司管理审核。{use}。{' '}
        <button type="button" onClick={() => void push('VelkorTutorial')} className="py-1 text-link">
          查阅更多信息
        </button>
      </p>
    </Page>
  );
};
