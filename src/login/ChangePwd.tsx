import { LockKeyhole } from 'lucide-react';
import { useState } from 'react';
import { BaseApiService } from '@/api/BaseApiService';
import { me } from '@/api/me';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { signOut } from '@/session/signOut';
import { translate } from '@/translations';
import { ValidatePassword } from '@/utils/ComUtils';
import { ToastUtils } from '@/utils/toast';
import { Entry } from './Entry';

export default function ChangePwd() {
  const [oldPassword, setOldPassword] = useState('');
  const [password, setPassword] = useState('');
  const [confirmPwd, setConfirmPwd] = useState('');

  const submit = async () => {
    if (!oldPassword) return void ToastUtils.show(translate('platform.current_pwd_error'));
    if (!password) return void ToastUtils.show(translate('platform.new_pwd_error'));
    if (!confirmPwd) return void ToastUtils.show(translate('platform.confirm_pwd_err'));
    if (!ValidatePassword(password) || !ValidatePassword(confirmPwd)) return;
    if (password !== confirmPwd) return void ToastUtils.show(translate('platform.inconsistent_input_of_new_password'));
    const { userGuid } = await me();
    await BaseApiService.changePwd({ userGuid, oldPwd: oldPassword, newPwd: password });
    await signOut();
  };

  const entries = [
    ['platform.current_pwd', oldPassword, setOldPassword, 'current-password'],
    ['platform.new_pwd', password, setPassword, 'new-password'],
    ['platform.confirm_new_pwd', confirmPwd, setConfirmPwd, 'new-password'],
  ] as const;
  return (
    <Page footer={<NorBtn text={translate('attendance.submit_button')} onPress={submit} className="flex-1" />}>
      <form className="flex flex-col gap-3 rounded-l bg-card p-4 shadow-card">
        {entries.map(([label, value, onChangeText, autoComplete]) => (
          <Entry
            key={label}
            label={translate(label)}
            icon={LockKeyhole}
            type="password"
            autoComplete={autoComplete}
            enterKeyHint={label === 'platform.confirm_new_pwd' ? 'done' : 'next'}
            value={value}
            onChangeText={onChangeText}
          />
        ))}
      </form>
    </Page>
  );
}
