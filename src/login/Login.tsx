import { Fingerprint, LockKeyhole, MessageSquareText, User } from 'lucide-react';
import { useRef, useState } from 'react';
import { NorBtn } from '@/components/NorBtn';
import { Tick } from '@/components/Tick';
import { useOnePress } from '@/components/useOnePress';
import { navigate } from '@/navigation/NavigationService';
import { useOnFocus } from '@/navigation/useScreen';
import { setting } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { consentGiven } from '@/session/consent';
import { painted } from '@/utils/painted';
import { ToastUtils } from '@/utils/toast';
import { ConsentDialog, PolicyLinks } from './ConsentDialog';
import { Door, DoorLink } from './Door';
import { Entry } from './Entry';
import { type Account, rememberedAccount } from './rememberedAccount';
import { forgetWaitingSignIn, passwordProof, rememberedProof, signIn, ways } from './signIn';

/** Loaded when it is wanted, since the dialogs are heavier than this screen. */
const updates = () => import('@/components/checkUpdate');
const lookForUpdates = async () => (await updates()).checkUpdate();
const lookForUpdatesQuietly = () =>
  painted
    .then(updates)
    .then(({ checkUpdateQuietly }) => checkUpdateQuietly())
    .catch(() => {});

const checkedPrivacy = setting('checkedPrivacy', 'device', false);

export default function Login() {
  const [username, setUsername] = useState('');
  const [password, setPassword] = useState('');
  const [checked, setChecked] = useState(checkedPrivacy.get());
  const [asksConsent, setAsksConsent] = useState(false);
  const passwordField = useRef<HTMLInputElement>(null);

  const fill = async () => {
    const account = await rememberedAccount.load();
    if (!account) return;
    setUsername(account.credential);
    setPassword(account.password);
    return account;
  };
  const attempt = async (account: Account, proof = passwordProof(account)) => {
    if (!checkedPrivacy.get()) return void ToastUtils.info('还未同意协议');
    if (!account.credential) return void ToastUtils.info('请输入账号');
    if (!account.password) return void ToastUtils.info('请输入密码');
    await signIn(proof, ways.password);
  };
  const { busy, press } = useOnePress(attempt);
  const submit = () => press({ credential: username.trim(), password });

  useOnFocus(async () => {
    forgetWaitingSignIn();
    void consentGiven().then((given) => (given ? lookForUpdatesQuietly() : setAsksConsent(true)));
    const account = await fill();
    const { switchTid, setSwitchTid } = useAuth.getState();
    if (!account || !switchTid) return;
    // Signs in by itself once for each switch of the tenant; after that the person decides.
    setSwitchTid(false);
    await press(account, rememberedProof(account));
    await fill();
  });

  const onAgree = () => {
    setAsksConsent(false);
    void lookForUpdatesQuietly();
  };
  const toggle = () => {
    checkedPrivacy.set(!checked);
    setChecked(!checked);
  };

  return (
    <>
      <div inert={asksConsent} className="flex min-h-0 flex-1 flex-col">
        <Door
          title="您好，请登录"
          footer={
            <>
              <DoorLink text="忘记密码" onPress={() => navigate('ResetPwd')} />
              <DoorLink text="申请试用" onPress={() => navigate('RegisteredAccount')} />
              <DoorLink text="检查更新" onPress={lookForUpdates} />
            </>
          }
        >
          <Entry
            label="账号"
            icon={User}
            autoComplete="username"
            enterKeyHint="next"
            value={username}
            onChangeText={setUsername}
            onSubmitEditing={() => passwordField.current?.focus()}
          />
          <Entry
            ref={passwordField}
            label="密码"
            icon={LockKeyhole}
            type="password"
            autoComplete="current-password"
            enterKeyHint="go"
            value={password}
            onChangeText={setPassword}
            onSubmitEditing={submit}
          />
          <div className="type-13 flex flex-wrap items-center text-soft">
            <button
              type="button"
              role="checkbox"
              aria-checked={checked}
              onClick={toggle}
              className="flex min-h-11 items-center gap-2"
            >
              <Tick checked={checked} />
              我已阅读并同意
            </button>
            <PolicyLinks />
          </div>
          <NorBtn text={busy ? '登录中…' : '登录'} onPress={submit} className="min-h-12" />
          <div className="flex flex-wrap gap-3">
            <NorBtn
              look="plain"
              text="短信验证码"
              icon={<MessageSquareText className="box-20" strokeWidth={1.9} />}
              className="flex-1 whitespace-nowrap"
              onPress={() => void navigate('VerificationCodeLogin')}
            />
            <NorBtn
              look="plain"
              text="指纹登录"
              icon={<Fingerprint className="box-20" strokeWidth={1.9} />}
              className="flex-1 whitespace-nowrap"
              onPress={() => void navigate('LoginByBiometrics')}
            />
          </div>
        </Door>
      </div>
      {asksConsent && <ConsentDialog onAgree={onAgree} />}
    </>
  );
}
