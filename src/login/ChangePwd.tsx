/*
 * Lets a signed-in person change the password and then makes them sign in again with the new one.
 * Three fields feed one list of checks, and each fault is shown at the field it names. Once the
 * server has been asked, the remembered password is dropped, the session ends and a toast says why
 * the sign-in screen is back.
 */
import { LockKeyhole } from 'lucide-react';
import { useState } from 'react';
import { AccountApi } from '@/api/AccountApi';
import { me } from '@/api/me';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { signOut } from '@/session/signOut';
import { translate } from '@/translations';
import { passwordFault } from '@/utils/ComUtils';
import { ToastUtils } from '@/utils/toast';
import { Entry } from './Entry';
import { rememberedAccount } from './rememberedAccount';
import { firstOf, useFault } from './useFault';

export default function ChangePwd() {
  const [oldPassword, setOldPassword] = useState('');
  const [password, setPassword] = useState('');
  const [confirmPwd, setConfirmPwd] = useState('');

  // The order of the list decides what is reported: empty fields first, from top to bottom, then
  // the form of each new password, and the comparison last. With all three empty the fault stands
  // at the old password; with 'old' filled and both new ones valid but different it stands at
  // 'again'.
  const { refused, refusedAt, faultAt } = useFault(
    firstOf([
      ['old', !oldPassword, translate('platform.current_pwd_error')],
      ['new', !password, translate('platform.new_pwd_error')],
      ['again', !confirmPwd, translate('platform.confirm_pwd_err')],
      ['new', passwordFault(password), passwordFault(password)],
      ['again', passwordFault(confirmPwd), passwordFault(confirmPwd)],
      ['again', password !== confirmPwd, translate('platform.inconsistent_input_of_new_password')],
    ]),
    { old: oldPassword, new: password, again: confirmPwd },
  );

  // Nothing is sent while a check fails. The user's id is fetched only after that.
  const submit = async () => {
    if (refused()) return;
    const { userGuid } = await me();
    // The server's words tell which field is to blame. 新密码 contains 密码 too, so the narrower
    // pattern has to stand first, or a complaint about the new password would land at the old one.
    await AccountApi.changePwd({ userGuid, oldPwd: oldPassword, newPwd: password }).catch(
      refusedAt([
        ['new', /新密码/],
        ['old', /密码/],
      ]),
    );
    // Forgotten before the sign-out, because the sign-in form fills itself from the remembered
    // account and would otherwise offer the old password.
    await rememberedAccount.forgetPassword();
    await signOut();
    ToastUtils.success('密码已修改，请用新密码登录', 3);
  };

  // The first item of each row is the key that the checks above use for their faults, so the two
  // must stay the same.
  const entries = [
    ['old', 'platform.current_pwd', oldPassword, setOldPassword, 'current-password'],
    ['new', 'platform.new_pwd', password, setPassword, 'new-password'],
    ['again', 'platform.confirm_new_pwd', confirmPwd, setConfirmPwd, 'new-password'],
  ] as const;
  return (
    <Page footer={<NorBtn text={translate('attendance.submit_button')} onPress={submit} />}>
      <form className="flex flex-col gap-3 rounded-l bg-card p-4 shadow-card">
        {entries.map(([field, label, value, onChangeText, autoComplete]) => (
          <Entry
            key={field}
            fault={faultAt(field)}
            label={translate(label)}
            icon={LockKeyhole}
            type="password"
            autoComplete={autoComplete}
            enterKeyHint={field === 'again' ? 'done' : 'next'}
            value={value}
            onChangeText={onChangeText}
          />
        ))}
      </form>
    </Page>
  );
}
