/*
 * Lists the standing codes that can be replaced and replaces the one pressed, after a question.
 * `codes` feeds the entries, and each entry hands its channel and name to `reset`.
 */
import { Image, QrCode } from 'lucide-react';
import { EntryList } from '@/components/EntryList';
import { ask } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { ToastUtils } from '@/utils/toast';
import type { Channel } from '../api';
import { PosterApi } from './api';

/**
 * The types are the ones that the two poster screens pass to `ChannelPoster`, so an entry resets
 * the code which its screen shows.
 */
const codes: { type: Channel; name: string; icon: typeof Image }[] = [
  { type: 0, name: '海报邀请码', icon: Image },
  { type: 2, name: '现场登记码', icon: QrCode },
];

async function reset(type: Channel, name: string) {
  const words = { fact: '重置后原邀请码将失效', yes: '重置', no: '先不重置', danger: true };
  // Saying no ends here, before anything is sent.
  if (!(await ask(`重置${name}`, words))) return;
  // Awaited so that a failed request never reaches the success message.
  await PosterApi.AfreshInvitationTemplate({ type }, { showLoading: false });
  ToastUtils.success('重置二维码功能', 1);
}

/** Replaces a standing code: what was printed or sent with the old one registers nobody any more. */
export default function FKResetQRCode() {
  return (
    <Page>
      <EntryList
        entries={codes.map(({ type, name, icon }) => ({
          title: `重置${name}`,
          icon,
          hue: 'site',
          onPress: () => reset(type, name),
        }))}
      />
      <p className="type-13 px-4 pt-2 leading-relaxed text-soft">
        重置二维码会让以前发出的邀请海报、现场登记码失效。如果你向错误的客户泄漏了邀请海报等二维码，你可以通过此方式重置，以使此前的二维码失效。
      </p>
    </Page>
  );
}
