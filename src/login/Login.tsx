import { Fingerprint, LockKeyhole, MessageSquareText, User } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { Marked } from '@/components/form/Marked';
import { NorBtn } from '@/components/NorBtn';
import { Tick } from '@/components/Tick';
import { useOnePress } from '@/components/useOnePress';
import { push } from '@/navigation/NavigationService';
import { useOnFocus } from '@/navigation/useScreen';
import { biometrics, canPrompt } from '@/platform/biometrics';
import { setting } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { consentGiven } from '@/session/consent';
import { painted } from '@/utils/painted';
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

/** Whether the phone can vouch for its owner, and knows whom to sign in then. */
function useBiometricSignIn() {
  const [offered, setOffered] = useState(false);
  useEffect(() => {
    void Promise.all([biometrics.isAvailable(), canPrompt(), rememberedAccount.load()]).then(
      ([available, ready, account]) => setOffered(available && ready && !!account?.password),
      () => {},
    );
  }, []);
  return offered;
}

/** What keeps the person from signing in, and where it stands. */
interface Missing {
  at: 'account' | 'password' | 'consent';
  text: string;
}
const missing = ({ credential, password }: Account): Missing | undefined => {
  if (!checkedPrivacy.get()) return { at: 'consent', text: '还未同意协议' };
  if (!credential) return { at: 'account', text: '请输入账号' };
  if (!password) return { at: 'password', text: '请输入密码' };
};

export default function Login() {
  const [username, setUsername] = useState('');
  const [password, setPassword] = useState('');
  const [checked, setChecked] = useState(checkedPrivacy.get());
  const [asksConsent, setAsksConsent] = useState(false);
  const [fault, setFault] = useState<Missing>();
  const passwordField = useRef<HTMLInputElement>(null);
  const hasBiometrics = useBiometricSignIn();

  const fill = async () => {
    const account = await rememberedAccount.load();
    if (!account) return;
    setUsername(account.credential);
    setPassword(account.password);
    return account;
  };
  const attempt = async (account: Account, proof = passwordProof(account)) => {
    const found = missing(account);
    setFault(found);
    if (!found) await signIn(proof, ways.password);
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
    setFault(undefined);
  };
  const faultAt = (at: Missing['at']) => (fault?.at === at ? fault : undefined);
  const type = (set: (text: string) => void) => (text: string) => {
    set(text);
    setFault(undefined);
  };

  return (
    <>
      <div inert={asksConsent} className="flex min-h-0 flex-1 flex-col">
        <Door
          title="您好，请登录"
          footer={
            <>
              <DoorLink text="忘记密码" onPress={() => push('ResetPwd')} />
              <DoorLink text="申请试用" onPress={() => push('RegisteredAccount')} />
              <DoorLink text="检查更新" onPress={lookForUpdates} />
            </>
          }
        >
          <Entry
            fault={faultAt('account')}
            label="账号"
            icon={User}
            autoComplete="username"
            enterKeyHint="next"
            value={username}
            onChangeText={type(setUsername)}
            onSubmitEditing={() => passwordField.current?.focus()}
          />
          <Entry
            fault={faultAt('password')}
            ref={passwordField}
            label="密码"
            icon={LockKeyhole}
            type="password"
            autoComplete="current-password"
            enterKeyHint="go"
            value={password}
            onChangeText={type(setPassword)}
            onSubmitEditing={submit}
          />
          <Marked fault={faultAt('consent')}>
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
          </Marked>
          <NorBtn text={busy ? '登录中…' : '登录'} onPress={submit} className="min-h-12" />
          <div className="flex flex-wrap gap-3">
            <NorBtn
              look="plain"
              text="短信验证码"
              icon={<MessageSquareText className="box-20" />}
              className="flex-1 whitespace-nowrap"
              onPress={() => void push('VerificationCodeLogin')}
            />
            {hasBiometrics && (
              <NorBtn
                look="plain"
                text="指纹登录"
                icon={<Fingerprint className="box-20" />}
                className="flex-1 whitespace-nowrap"
                onPress={() => void push('LoginByBiometrics')}
              />
            )}
          </div>
        </Door>
      </div>
      {asksConsent && <ConsentDialog onAgree={onAgree} />}
    </>
  );
}
