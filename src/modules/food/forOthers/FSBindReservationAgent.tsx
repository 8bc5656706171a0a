/*
 * Binds a person for whom the user may order, by their phone number and the code sent to it. Two
 * requests follow each other: `SendSMS2Client`, sent through `useSmsCode`, and then `BindClient`
 * with the number, the code and the hook's `key`. The screen closes once the binding has
 * succeeded; after a failure it stays, with both fields as they were.
 */
import { useRef } from 'react';
import { Card } from '@/components/Card';
import { usePersistedState } from '@/components/form/usePersistedState';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { TextInput } from '@/components/TextInput';
import { useOnePress } from '@/components/useOnePress';
import { useUnsavedChanges } from '@/components/useUnsavedChanges';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { ForOthersApi } from './api';

/** Somebody agrees that the user orders for them: they pass on the code that their phone got. */
export default function FSBindReservationAgent() {
  const { back } = useScreen();
  const [mobile, setMobile] = usePersistedState('phone', '');
  const [code, setCode] = usePersistedState('code', '');
  // Takes the focus when the code has been sent, and on Enter in the phone field.
  const codeField = useRef<HTMLInputElement>(null);
  // `button` is placed inside the code field, and `key` belongs to the binding request, which
  // leaves it out when there is none.
  const { key, button } = useSmsCode({
    phone: mobile,
    send: () => ForOthersApi.SendSMS2Client({ PhoneNumber: mobile }),
    onSent: () => codeField.current?.focus(),
  });
  // The number is asked for before the code. If either is missing, a toast says so and no request
  // is made.
  const { busy, press: bind } = useOnePress(async () => {
    if (!mobile) return void ToastUtils.show(translate('platform.phone_number_empty_tips'));
    if (!code) return void ToastUtils.show(translate('platform.pwd_empty_tips'));
    await ForOthersApi.BindClient({
      verificationCode: code,
      phoneNumber: mobile,
      ...(key && { verificationKey: key }),
    });
    // A rejected request never gets this far, so success is neither announced nor followed by
    // leaving.
    ToastUtils.success(translate('food.bind_client_success_tips'));
    back();
  });
  // Text in either field is enough to guard against leaving. The fields are still filled when
  // `back()` is called after a success, so `busy` has to lift the guard, or the screen would ask
  // about changes already sent.
  useUnsavedChanges(!!(mobile || code) && !busy);
  return (
    <Page footer={<NorBtn text={translate('attendance.submit_button')} onPress={bind} />}>
      <p className="type-15 px-1 py-2 text-soft">{translate('food.binding_principal_header_title')}</p>
      <Card className="flex flex-col gap-3 p-4">
        <TextInput
          label={translate('food.binding_principal_phone_title')}
          placeholder={translate('food.binding_principal_phone_placeholder')}
          type="tel"
          enterKeyHint="next"
          value={mobile}
          onChangeText={setMobile}
          onKeyDown={({ key }) => key === 'Enter' && codeField.current?.focus()}
        />
        <TextInput
          ref={codeField}
          label={translate('platform.sms_code_title')}
          placeholder={translate('food.binding_principal_code_placeholder')}
          inputMode="numeric"
          autoComplete="one-time-code"
          value={code}
          onChangeText={setCode}
        >
          {button}
        </TextInput>
      </Card>
    </Page>
  );
}
