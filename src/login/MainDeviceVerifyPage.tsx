/*
 * Makes this phone the account's main device by a texted code and then resumes the sign-in that
 * was waiting. useSmsCode supplies the key, the person the code, and SwitchMainDevice takes both
 * before goOn runs. On mount isVerified asks whether the switch has already happened, so a page
 * rebuilt after a lost answer goes on without a second code.
 */
import { MessageSquareText, Smartphone } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { AccountApi } from '@/api/AccountApi';
import { ApiException } from '@/api/ApiException';
import { quiet } from '@/api/Request';
import { usePersistedState } from '@/components/form/usePersistedState';
import { NorBtn } from '@/components/NorBtn';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { useOnePress } from '@/components/useOnePress';
import { useStillOpen } from '@/components/useStillOpen';
import { useScreen } from '@/navigation/useScreen';
import { DeviceIdService } from '@/platform/deviceId';
import { ToastUtils } from '@/utils/toast';
import { Entry } from './Entry';
import { Modal } from './Modal';
import { goOnSigningIn, isMainDevice } from './signIn';
import { firstOf, useFault } from './useFault';

const LIMIT = { showLoading: false, timeout: 5000 };

export default function MainDeviceVerifyPage() {
  const { params, back } = useScreen<'MainDeviceVerifyPage'>();
  const phone = params.phone ?? params.credential ?? '';
  const [code, setCode] = usePersistedState('code', '');
  const isOpen = useStillOpen();
  const codeField = useRef<HTMLInputElement>(null);
  const sms = useSmsCode({
    phone,
    captcha: true,
    send: (result) => AccountApi.ValidateCaptcha({ ...result, phonenumber: phone }, LIMIT),
    onSent: () => codeField.current?.focus(),
  });

  // A missing key is reported at the code field too, as it has no field of its own.
  const { refused, refusedAt, faultAt } = useFault(
    firstOf([
      ['code', !code, '请输入验证码'],
      ['code', !sms.key, '请先获取验证码'],
    ]),
    { code },
  );

  /** Asked where the answer to the code was lost, maybe with the page. */
  const isVerified = async () => {
    const [deviceId, tenantId] = [await DeviceIdService.getDeviceId(), params.tid];
    if (!deviceId || !tenantId) return false;
    // A failed query counts as not verified: the check on mount then stays silent, and a failed
    // press keeps its first error.
    return isMainDevice(params.credential ?? phone, tenantId, deviceId, quiet).catch(() => false);
  };
  const goOn = async () => {
    // The person may have left during the requests; going on would then sign in and call back()
    // from a page that is no longer open.
    if (!isOpen()) return;
    try {
      // A falsy result means no sign-in was resumed, so the person is told to start again. The
      // page goes back in each case, even after an error.
      if (!(await goOnSigningIn())) ToastUtils.show('本机已验证，请重新登录');
    } finally {
      back();
    }
  };
  useEffect(() => {
    // Nobody pressed anything here, so an error from goOn is dropped; its finally has already gone
    // back.
    void isVerified().then((is) => (is ? goOn().catch(() => {}) : undefined));
  }, []);

  const { busy, press } = useOnePress(async () => {
    // The second test of sms.key narrows its type to a string for the proof below.
    if (refused() || !sms.key) return;
    const deviceId = await DeviceIdService.getDeviceId();
    if (!deviceId) return void ToastUtils.fail('无法识别当前设备，请稍后重试');
    const proof = { verificationCode: code, verificationKey: sms.key };
    await AccountApi.SwitchMainDevice(
      { ...proof, phoneNumber: phone, deviceId, tenantId: params.tid ?? null },
      LIMIT,
    ).catch(async (error: unknown) => {
      const isLost = error instanceof ApiException && error.mayHaveArrived;
      // Only an error after which the request may have arrived is worth a query. If this phone
      // turns out to be the main device, the catch ends normally and goOn runs as after a success.
      // Otherwise refusedAt gets the error, with 验证码 in its message pointing to the code field.
      if (!isLost || !(await isVerified())) refusedAt([['code', /验证码/]])(error);
    });
    await goOn();
  });

  return (
    <>
      <Modal label="主设备验证" onDismiss={back}>
        <span className="tint hue-flow box-64 mx-auto grid place-items-center rounded-full">
          <Smartphone className="box-32" />
        </span>
        <h1 className="type-22 text-center font-semibold">主设备验证</h1>
        <p className="type-15 text-soft">当前设备非该账号的主设备，为保障账号安全，请完成短信验证</p>
        <p className="type-17 rounded-m bg-page px-4 py-3">{params.maskedPhone}</p>
        <Entry
          ref={codeField}
          fault={faultAt('code')}
          label="验证码"
          icon={MessageSquareText}
          placeholder="请输入验证码"
          inputMode="numeric"
          autoComplete="one-time-code"
          enterKeyHint="done"
          value={code}
          onChangeText={setCode}
          onSubmitEditing={press}
        >
          {sms.button}
        </Entry>
        <div className="mt-2 flex flex-wrap gap-3">
          <NorBtn look="plain" text="取消" onPress={back} className="flex-1 whitespace-nowrap" />
          <NorBtn text={busy ? '验证中...' : '确认验证'} onPress={press} className="flex-2 whitespace-nowrap" />
        </div>
      </Modal>
      {sms.captcha}
    </>
  );
}
