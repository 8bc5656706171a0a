/*
 * Signs a person in by mobile number and a texted code. The number goes first to the request for a
 * code; the key that the sms hook then holds travels with number and code to the sign-in. What is
 * missing, or what the server refuses, is shown at the field concerned.
 */
import { MessageSquareText, Smartphone } from 'lucide-react';
import { useRef } from 'react';
import { AccountApi } from '@/api/AccountApi';
import { usePersistedState } from '@/components/form/usePersistedState';
import { NorBtn } from '@/components/NorBtn';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { useOnePress } from '@/components/useOnePress';
import { translate } from '@/translations';
import { Door, DoorLink } from './Door';
import { Entry } from './Entry';
import { openLogin, signIn, ways } from './signIn';
import { firstOf, useFault } from './useFault';

/** Of which field a refusal speaks. */
const named = [
  ['code', /验证码/],
  ['mobile', /手机|[账帐]号/],
] as const;

/**
 * Both fields survive as persisted state, under the keys 'phone' and 'code', and are cleared
 * nowhere in this component.
 */
export default function VerificationCodeLogin() {
  const [mobile, setMobile] = usePersistedState('phone', '');
  const [code, setCode] = usePersistedState('code', '');
  const codeField = useRef<HTMLInputElement>(null);
  const sms = useSmsCode({
    phone: mobile,
    // `refusedAt` is declared further down. That works because this arrow runs only when a code is
    // requested, after the render has finished; calling it during the render would throw.
    send: () => AccountApi.SendLoginVerificationCode({ PhoneNumber: mobile }).catch(refusedAt(named)),
    onSent: () => codeField.current?.focus(),
  });

  // The order decides which gap is named: with both fields empty, the fault stands at the mobile
  // number, and the code has its turn once a number is there.
  const { refused, refusedAt, faultAt } = useFault(
    firstOf([
      ['mobile', !mobile, translate('platform.phone_number_empty_tips')],
      ['code', !code, translate('platform.pwd_empty_tips')],
    ]),
    { mobile, code },
  );

  const { press } = useOnePress(async () => {
    if (refused()) return;
    // Number, code and key are taken together from the render in which the button was pressed, so
    // typing during the request doesn't mix values. `signIn` supplies tenant and device when it
    // calls `ask`.
    const proof = { credential: mobile, verificationCode: code, verificationKey: sms.key };
    await signIn(
      { credential: mobile, ask: (tenantId, deviceId) => AccountApi.SMSLogin({ ...proof, tenantId, deviceId }) },
      ways.smsCode,
    ).catch(refusedAt(named));
  });

  return (
    <Door
      title="短信验证码登录"
      footer={
        <>
          <DoorLink text="帐号密码登录" onPress={openLogin} />
          <p className="type-13 w-full pt-2 text-center text-mute">{translate('platform.technical_support')}</p>
        </>
      }
    >
      <Entry
        fault={faultAt('mobile')}
        label="手机号"
        icon={Smartphone}
        inputMode="tel"
        autoComplete="tel-national"
        enterKeyHint="next"
        placeholder={translate('platform.enter_your_mobile_phone_number_tips')}
        value={mobile}
        onChangeText={setMobile}
        onSubmitEditing={() => codeField.current?.focus()}
      >
        {sms.button}
      </Entry>
      <Entry
        ref={codeField}
        fault={faultAt('code')}
        label="验证码"
        icon={MessageSquareText}
        inputMode="numeric"
        autoComplete="one-time-code"
        enterKeyHint="go"
        placeholder={translate('platform.input_verification_code_tips')}
        value={code}
        onChangeText={setCode}
        onSubmitEditing={press}
      />
      <NorBtn text="登录" onPress={press} className="mt-2 min-h-12" />
    </Door>
  );
}
