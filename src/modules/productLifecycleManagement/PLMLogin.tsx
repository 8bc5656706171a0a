/*
 * Asks for consent, fetches a PLM token for the current account and stores it. With a redirect
 * address it then replaces itself by the web view, handing the token along; without one it goes
 * back.
 */
import { KeyRound } from 'lucide-react';
import { useState } from 'react';
import { PLM_TOKEN, PlmTokenApiService } from '@/api/PlmTokenApiService';
import { Agreements } from '@/components/Agreements';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { CheckBox } from '@/components/Tick';
import { Tile } from '@/components/Tile';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';

/** Lets the PLM pages know who the user is; then the page that was waiting for it opens. */
export default function PLMLogin() {
  const { params, back, replace, isLeft } = useScreen<'PLMLogin'>();
  const [agreed, setAgreed] = useState(false);

  const onClickLogin = async () => {
    if (!agreed) return void ToastUtils.info('请阅读并同意《用户协议》和《隐私政策》');
    // A failed request becomes undefined, so it ends in the same message as an empty answer.
    const answer = await PlmTokenApiService.login().catch(() => undefined);
    // Whoever has left meanwhile must not be moved to another page; the token isn't stored then
    // either.
    if (isLeft()) return;
    if (!answer) return void ToastUtils.info('授权没有成功，请稍后再试');
    // Stored before the event goes out, so that listeners already find it.
    PLM_TOKEN.set(answer.access_token);
    emit(AppEventNames.PLM_LOGIN_SUCCESS);
    if (params.redirectUrl)
      replace('GeneralWebViewBrowser', { url: params.redirectUrl, plmToken: answer.access_token });
    else back();
  };

  return (
    <Page footer={<NorBtn text="授权并登录" onPress={onClickLogin} />}>
      <section className="flex flex-1 flex-col items-center justify-center gap-3 px-6 text-center">
        <Tile icon={KeyRound} hue="flow" size={44} />
        <h2 className="type-22 font-semibold">登录产品数据系统</h2>
        <p className="type-15 text-soft">授权后，您可以用现在的账号打开图纸、报表等页面，不用再输入密码。</p>
      </section>
      <CheckBox checked={agreed} onChange={setAgreed}>
        我已阅读并同意
        <Agreements />
      </CheckBox>
    </Page>
  );
}
