/*
 * Shows the standing code of channel 2 for printing, with a link from `siteAddress` and the
 * company's name in the title.
 */
import { siteAddress } from '../parts/addresses';
import { ChannelPoster } from './ChannelPoster';

export default function FKDisplayCheckInQRCode() {
  return (
    <ChannelPoster
      type={2}
      address={siteAddress}
      title={(companyName) => `欢迎您来到${companyName}`}
      note={<span className="type-17 font-semibold">请扫码登记</span>}
      use="你可以将此图像打印后放置于门卫或前台"
      fileName="现场登记码"
    />
  );
}
