/*
 * Takes the person through two steps in a sheet. useSmsCode supplies the button that sends the
 * code and the key that belongs to it; confirm then sends the typed code, that key and the device
 * id together. Success clears the code, tells the parent and closes the sheet, in that order.
 */
import { useRef, useState } from 'react';
import { AccountApi } from '@/api/AccountApi';
import { userUtil } from '@/api/session';
import { NorBtn } from '@/components/NorBtn';
import { Sheet } from '@/components/overlay/Sheet';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { TextInput } from '@/components/TextInput';
import { DeviceIdService } from '@/platform/deviceId';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';

interface VerifyPhoneProps {
  visible: boolean;
  onClose: () => void;
  onVerified: () => void;
}

/**
 * Makes this phone the account's main device, by a code sent to the person's number. It stays on its screen while it is
 * closed: the code that was sent is still good when somebody opens it again.
 */
export const VerifyPhone = ({ visible, onClose, onVerified }: VerifyPhoneProps) => {
  const user = userUtil.getUser();
  const phoneNumber = user?.phoneNumber ?? '';
  const [code, setCode] = useState('');
  const field = useRef<HTMLInputElement>(null);
  const sms = useSmsCode({
    phone: phoneNumber,
    send: () => AccountApi.SendSMSVerificationCode({ PhoneNumber: phoneNumber }),
    onSent: () => field.current?.focus(),
  });
  const confirm = async () => {
    // The key goes along as verificationKey, so digits typed before a code was requested have
    // nothing to be checked against.
    if (!sms.key) return void ToastUtils.show('请先获取验证码');
    if (!code) return void ToastUtils.show(translate('platform.pwd_empty_tips'));
    const deviceId = await DeviceIdService.getDeviceId();
    // The id is what the server is to record as the main device, so without one the request isn't
    // made.
    if (!deviceId) return void ToastUtils.fail('无法识别当前设备，请稍后重试');
    // A rejection skips the lines below, which leaves the sheet open with the typed code in it.
    await AccountApi.SwitchMainDevice({
      phoneNumber,
      deviceId,
      verificationCode: code,
      verificationKey: sms.key,
      tenantId: user?.tenantID ?? null,
    });
    ToastUtils.success('本机已是您的主设备');
    // Closing doesn't unmount the component, so the used code would otherwise still be in the
    // field at the next opening.
    setCode('');
    onVerified();
    onClose();
  };
  // The number is shown with its middle hidden: 12345678901 becomes 123****8901. The pattern needs
  // at least eight digits and nothing else; other values are shown unchanged.
  return (
    <Sheet visible={visible} title="本机验证" onClose={onClose}>
      <div className="flex flex-col gap-3 p-4">
        <p className="type-15 text-soft">
          验证码会发到 {phoneNumber.replace(/^(\d{3})\d+(\d{4})$/, '$1****$2')}。验证以后，这台手机就是您的主设备。
        </p>
        <TextInput
          ref={field}
          label={translate('platform.input_verification_code_tips')}
          inputMode="numeric"
          autoComplete="one-time-code"
          value={code}
          onChangeText={setCode}
        >
          {sms.button}
        </TextInput>
        <NorBtn text={translate('platform.confirm')} onPress={confirm} />
      </div>
    </Sheet>
  );
};
