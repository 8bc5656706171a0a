/*
 * Shows the standing code of channel 0 for sending or printing; its title leaves the company's
 * name out, so loading that doesn't change it.
 */
import { posterAddress } from '../parts/addresses';
import { ChannelPoster } from './ChannelPoster';

export default function FKDisplayInviteQRCode() {
  return (
    <ChannelPoster
      type={0}
      address={posterAddress}
      title={() => '邀请您前来拜访'}
      note={
        <>
          您可以根据二维码内的提示
          <br />
          来到我们公司
        </>
      }
      use="你可以将此图像发送至客户行业的微信群，或者打印后放置于展会现场"
      fileName="邀请海报"
    />
  );
}
