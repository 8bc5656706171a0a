/*
 * Signs a person in by account and password, and leads to the other ways: a code by message,
 * biometrics, a reset or a trial. On focus it asks for consent if none was given, fills the form
 * from the remembered account and, after a switch of tenant, signs in once by itself. A press and
 * that automatic attempt both go through the same check for what is missing, which also places the
 * fault at its field. Consent exists twice: the dialog's, which comes before the form can be used,
 * and the tick, which each attempt requires.
 */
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
import { mobile } from '@/utils/mobile';
import { painted } from '@/utils/painted';
import { ConsentDialog, PolicyLinks } from './ConsentDialog';
import { Door, DoorLink } from './Door';
import { Entry } from './Entry';
import { type Account, rememberedAccount } from './rememberedAccount';
import { forgetWaitingSignIn, passwordProof, rememberedProof, signIn, ways } from './signIn';

/** Loaded when it is wanted, since the dialogs are heavier than this screen. */
const updates = () => import('@/personal/checkUpdate');
/**
 * For the link in the footer, where the person waits for an answer; unlike the quiet one below it
 * doesn't swallow errors.
 */
const lookForUpdates = async () => (await updates()).checkUpdate();
/**
 * Waits for the first paint before loading the module, so that the form comes first. Any failure,
 * even of the import, stays silent.
 */
const lookForUpdatesQuietly = () =>
  painted
    .then(updates)
    .then(({ checkUpdateQuietly }) => checkUpdateQuietly())
    .catch(() => {});

/**
 * Kept on the device, so the tick is still there at the next visit.
 */
const checkedPrivacy = setting('checkedPrivacy', 'device', false);

/** Whether the phone can vouch for its owner, and knows whom to sign in then. */
function useBiometricSignIn() {
  // Starts as false, so the button appears only once all the conditions are known to hold, and a
  // failed check leaves it away.
  const [offered, setOffered] = useState(false);
  useEffect(() => {
    // Biometrics send the remembered password, so a stored account without one, or one marked as
    // new, doesn't count.
    void Promise.all([biometrics.isAvailable(), canPrompt(), rememberedAccount.load()]).then(
      ([available, ready, account]) => setOffered(available && ready && !!account?.password && !account.isNew),
      () => {},
    );
  }, []);
  return offered;
}

/** What keeps the person from signing in, and where it stands. */
interface Missing {
  /**
   * Names the field that shows the text.
   */
  at: 'account' | 'password' | 'consent';
  text: string;
}
/**
 * Reports one thing at a time, consent before account before password. The tick is read from the
 * store and not from the screen's state. Undefined means that nothing is missing.
 */
const missing = ({ credential, password }: Account): Missing | undefined => {
  if (!checkedPrivacy.get()) return { at: 'consent', text: '还未同意协议' };
  if (!credential) return { at: 'account', text: '请输入账号' };
  if (!password) return { at: 'password', text: '请输入密码' };
};

/**
 * The account in the form: the remembered one, except where somebody has typed. Its password goes with its name alone,
 * and nobody may look at it.
 */
function useAccount() {
  const [remembered, setRemembered] = useState<Account>();
  // A field that is undefined hasn't been touched and falls back to the remembered account; an
  // empty text was typed and stays empty.
  const [typed, setTyped] = useState<Partial<Account> & { sealed?: boolean }>({});
  // The remembered account as of the last fill, as JSON, to notice a change.
  const known = useRef<string>(undefined);
  const credential = typed.credential ?? remembered?.credential ?? '';
  // With 'anna' remembered, typing 'ann' empties an untouched password field and completing the
  // name to 'anna' brings the password back. Spaces around the name don't matter.
  const own = credential.trim() === remembered?.credential ? remembered.password : '';
  // An untouched password is sealed if it is the remembered one. Once it has been edited, the edit
  // decides.
  const sealed = typed.password === undefined ? !!own : !!typed.sealed;
  return {
    account: { credential, password: typed.password ?? own },
    sealed,
    // Leaves a typed password as it is.
    typeAccount: (credential: string) => setTyped((now) => ({ ...now, credential })),
    /** What is left of a remembered password stays sealed until it has been taken out. */
    typePassword: (password: string) =>
      setTyped((now) => ({ ...now, password, sealed: sealed && password.length > 1 })),
    // Loads the remembered account into the form and also returns it, since the caller can't see
    // the new state before the next render.
    async fill() {
      const account = await rememberedAccount.load();
      // No account becomes the text 'null', which is truthy. So known.current is empty only before
      // the first fill, and what was typed while that was loading isn't thrown away.
      const now = JSON.stringify(account ?? null);
      // Another screen has learnt a newer one, such as a password that was reset.
      if (known.current && known.current !== now) setTyped({});
      // Set on each fill, so one change clears the typed text once.
      known.current = now;
      setRemembered(account);
      return account;
    },
  };
}

export default function Login() {
  const { account, sealed, typeAccount, typePassword, fill } = useAccount();
  // A copy of the stored tick, for drawing.
  const [checked, setChecked] = useState(checkedPrivacy.get());
  const [asksConsent, setAsksConsent] = useState(false);
  const [fault, setFault] = useState<Missing>();
  const passwordField = useRef<HTMLInputElement>(null);
  const hasBiometrics = useBiometricSignIn();

  // The proof defaults to the typed password. Nothing is sent while something is missing, and an
  // attempt that passes the check clears the old fault.
  const attempt = async (account: Account, proof = passwordProof(account)) => {
    const found = missing(account);
    setFault(found);
    if (!found) await signIn(proof, ways.password);
  };
  // Both the button and the automatic sign-in use this press, so busy covers either.
  const { busy, press } = useOnePress(attempt);
  // Trims the account and passes it through mobile just for sending; the field keeps what was
  // typed.
  const submit = () => press({ ...account, credential: mobile(account.credential.trim()) });

  // The consent check isn't awaited, so the form is filled without waiting for it. With no
  // remembered account it stops before touching switchTid, which then stays set.
  useOnFocus(async () => {
    forgetWaitingSignIn();
    void consentGiven().then((given) => (given ? lookForUpdatesQuietly() : setAsksConsent(true)));
    const account = await fill();
    const { switchTid, setSwitchTid } = useAuth.getState();
    if (!account || !switchTid) return;
    // Signs in by itself once for each switch of the tenant; after that the person decides.
    setSwitchTid(false);
    // Uses the account that fill returned, because the state of this render may still hold an
    // older one. It also brings its own proof in place of the default.
    await press(account, rememberedProof(account));
    // Reads the account once more, in case the attempt has changed it.
    await fill();
  });

  // The quiet look for updates was held back on focus while consent was missing, so it is made up
  // for here.
  const onAgree = () => {
    setAsksConsent(false);
    void lookForUpdatesQuietly();
  };
  // The store and the state must change together: an attempt reads the first, the box on the
  // screen shows the second.
  const toggle = () => {
    checkedPrivacy.set(!checked);
    setChecked(!checked);
    setFault(undefined);
  };
  // Gives the fault to the one field it belongs to and undefined to the others.
  const faultAt = (at: Missing['at']) => (fault?.at === at ? fault : undefined);
  // Wraps a setter so that typing in either field takes the fault away, wherever it stands.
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
            value={account.credential}
            onChangeText={type(typeAccount)}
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
            sealed={sealed}
            value={account.password}
            onChangeText={type(typePassword)}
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
              opens={() => void push('VerificationCodeLogin')}
            />
            {hasBiometrics && (
              <NorBtn
                look="plain"
                text="指纹登录"
                icon={<Fingerprint className="box-20" />}
                className="flex-1 whitespace-nowrap"
                opens={() => void push('LoginByBiometrics')}
              />
            )}
          </div>
        </Door>
      </div>
      {asksConsent && <ConsentDialog onAgree={onAgree} />}
    </>
  );
}
