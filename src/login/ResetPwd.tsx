/*
 * Sets a new password for a phone number proven by a texted code, then leads to the login screen.
 * The entries go through the useFault rules before a save, and useSmsCode supplies the key that is
 * sent with the code. After the server has accepted, the account is stored with its new password
 * and login opens. Phone and code are kept in persisted state, but the two passwords only in
 * component state, so they are gone once the screen unmounts.
 */
import { useRef, useState } from 'react';
import { AccountApi } from '@/api/AccountApi';
import { usePersistedState } from '@/components/form/usePersistedState';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { useOnePress } from '@/components/useOnePress';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { passwordFault } from '@/utils/ComUtils';
import { ToastUtils } from '@/utils/toast';
import { Entry } from './Entry';
import { rememberedAccount } from './rememberedAccount';
import { openLogin } from './signIn';
import { firstOf, useFault } from './useFault';

export default function ResetPwd() {
  const { isInFront } = useScreen();
  const [mobile, setMobile] = usePersistedState('phone', '');
  const [code, setCode] = usePersistedState('code', '');
  const [pwd, setPwd] = useState('');
  const [rePwd, setRePwd] = useState('');
  // In the order of the form, without the phone: 0 is the code, 1 the new password, 2 its
  // repetition. A new field in between shifts the numbers given to next.
  const fields = [useRef<HTMLInputElement>(null), useRef<HTMLInputElement>(null), useRef<HTMLInputElement>(null)];
  // Returns a handler and doesn't focus yet: next(1) moves to the new password when it is called.
  // The ref is read only then, as it is null until the inputs are mounted.
  const next = (place: number) => () => fields[place]?.current?.focus();
  const sms = useSmsCode({
    phone: mobile,
    captcha: true,
    send: (result) => AccountApi.ValidateCaptcha({ ...result, phonenumber: mobile }),
    onSent: next(0),
  });

  // The rules go from empty to malformed to unequal, so keep a new one in its group. passwordFault
  // stands twice in its rows because its result is both the test and the message. Two equal
  // passwords that it finds fault with are therefore still refused, though the last rule has
  // nothing against them.
  const { refused, refusedAt, faultAt } = useFault(
    firstOf([
      ['mobile', !mobile, translate('platform.phone_number_empty_tips')],
      ['code', !code, translate('platform.pwd_empty_tips')],
      ['pwd', !pwd, translate('platform.new_pwd_empty_empty_tips')],
      ['rePwd', !rePwd, translate('platform.confirm_pwd_empty_tips')],
      ['pwd', passwordFault(pwd), passwordFault(pwd)],
      ['rePwd', passwordFault(rePwd), passwordFault(rePwd)],
      ['rePwd', pwd !== rePwd, translate('platform.two_pwd_inconsistent_tips')],
    ]),
    { mobile, code, pwd, rePwd },
  );

  const { press } = useOnePress(async () => {
    // Nothing is sent while a rule is broken.
    if (refused()) return;
    const proof = { verificationCode: code, verificationKey: sms.key };
    // The patterns tie the server's wording to a field. A message such as 手机验证码错误 fits both the
    // code and the mobile pattern, so the narrower 验证码 has to stay ahead of 手机.
    await AccountApi.resetPwd({ phoneNumber: mobile, newPwd: pwd, ...proof }).catch(
      refusedAt([
        ['code', /验证码/],
        ['mobile', /手机|[账帐]号/],
        ['pwd', /密码/],
      ]),
    );
    ToastUtils.success(translate('platform.retset_pwd_success_tips'));
    // isNew makes the biometric login turn to the password screen instead of using this password.
    // The save is awaited so that the account is stored before login opens.
    await rememberedAccount.save({ credential: mobile, password: pwd, isNew: true });
    // The person may have moved to another screen during the requests and isn't pulled away from
    // it.
    if (isInFront()) openLogin();
  });

  return (
    <>
      <Page footer={<NorBtn text={translate('platform.save_btn')} onPress={press} />}>
        <form className="flex flex-col gap-3 rounded-l bg-card p-4 shadow-card">
          <Entry
            fault={faultAt('mobile')}
            label={translate('platform.phone_title')}
            placeholder={translate('platform.phone_placeholder')}
            inputMode="tel"
            autoComplete="tel-national"
            enterKeyHint="next"
            value={mobile}
            onChangeText={setMobile}
            onSubmitEditing={next(0)}
          />
          <Entry
            ref={fields[0]}
            fault={faultAt('code')}
            label={translate('platform.sms_code_title')}
            placeholder={translate('platform.sms_code_placeholder')}
            inputMode="numeric"
            autoComplete="one-time-code"
            enterKeyHint="next"
            value={code}
            onChangeText={setCode}
            onSubmitEditing={next(1)}
          >
            {sms.button}
          </Entry>
          <Entry
            ref={fields[1]}
            fault={faultAt('pwd')}
            label={translate('platform.new_pwd_title')}
            placeholder={translate('platform.new_pwd_placeholder')}
            type="password"
            autoComplete="new-password"
            enterKeyHint="next"
            value={pwd}
            onChangeText={setPwd}
            onSubmitEditing={next(2)}
          />
          <Entry
            ref={fields[2]}
            fault={faultAt('rePwd')}
            label={translate('platform.confirm_new_pwd_title')}
            placeholder={translate('platform.confirm_new_pwd_placeholder')}
            type="password"
            autoComplete="new-password"
            enterKeyHint="go"
            value={rePwd}
            onChangeText={setRePwd}
            onSubmitEditing={press}
          />
        </form>
      </Page>
      {sms.captcha}
    </>
  );
}
