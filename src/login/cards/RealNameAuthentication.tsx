/*
 * Files the signed-in person's identity card. The record passed in shows at first, and the one
 * loaded from the server then fills the sides not photographed here.
 */
import { AccountApi } from '@/api/AccountApi';
import { me } from '@/api/me';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { CardScreen } from './CardScreen';
import { cardFault, loadRealName, realNameForm, sidesOf } from './realName';
import { type CardSide, emblem, portrait } from './sides';

export default function RealNameAuthentication() {
  const { params, back } = useScreen<'RealNameAuthentication'>();
  // Toast and closing come last, so a refused filing rejects before them and the screen stays open
  // with its photos.
  const submit = async (sides: CardSide[]) => {
    const { userGuid } = await me();
    await AccountApi.RealNameAuth(realNameForm(userGuid, sides), { showLoading: false });
    ToastUtils.success('实名信息已提交');
    back();
  };
  return (
    <CardScreen
      guide={translate('platform.upload_your_id_card_tips')}
      sides={[portrait, emblem]}
      initial={sidesOf(params.item)}
      load={async () => sidesOf(await loadRealName())}
      check={cardFault}
      submitText="提交"
      submit={submit}
    />
  );
}
