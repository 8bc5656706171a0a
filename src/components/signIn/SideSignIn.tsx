import { KeyRound, LockKeyhole, User } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { userUtil } from '@/api/session';
import { closeSideSignIn, type SideSystem } from '@/api/sideSystem';
import { emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { Agreements } from '../Agreements';
import { NorBtn } from '../NorBtn';
import { choose } from '../overlay/dialogs';
import { Page } from '../Page';
import { TextInput } from '../TextInput';
import { CheckBox } from '../Tick';
import { Tile } from '../Tile';
import { useOnePress } from '../useOnePress';
import { TenantRow, useTenants } from './tenants';

/** So long after a finger has come down, its press may still lead to another screen. */
const LEADS_ON = 400;

interface SideSignInProps {
  system: SideSystem;
  /** Asks for no agreement, and signs in by itself once an account of a single tenant has been typed. */
  byItself?: boolean;
}

/**
 * The sign-in of a side system: `export default () => <SideSignIn system={crmSystem} />`. It opens by itself for what
 * that system refused, and sends it again once it has done its work. Where the system names the tenants of an account,
 * they are shown while one types.
 */
export function SideSignIn({ system, byItself }: SideSignInProps) {
  const { name, identity, signedIn } = system;
  const { back, isLeft, isInFront } = useScreen();
  // Most people have the same account everywhere.
  const [userName, setUserName] = useState(() => userUtil.getUser()?.userNo ?? '');
  const [password, setPassword] = useState('');
  const [agreed, setAgreed] = useState(!!byItself);
  const [problem, setProblem] = useState('');
  const passwordField = useRef<HTMLInputElement>(null);
  const attempt = JSON.stringify([userName, password]);
  /** What has been sent last: nobody's wrong password goes out twice. */
  const tried = useRef('');
  const tenants = useTenants(identity, userName);

  const onClickLogin = async (tenantId?: string): Promise<void> => {
    const missing =
      (!userName.trim() && '请输入用户名') ||
      (!password && '请输入密码') ||
      (!agreed && '请阅读并同意《用户协议》和《隐私政策》');
    setProblem(missing || '');
    if (missing) return;
    tried.current = attempt;
    try {
      const several = await identity.signIn(userName, password, tenantId, isLeft);
      if (isLeft()) return;
      if (several) {
        const choices = several.map((tenant) => ({ text: tenant.tenantName, value: tenant.tenantId }));
        const chosen = await choose(choices, '选择企业');
        return chosen === undefined ? undefined : onClickLogin(chosen);
      }
    } catch (error) {
      return setProblem((error as Partial<Error>).message || '登录没有成功，请稍后再试');
    }
    closeSideSignIn(identity, true);
    back();
    if (signedIn) emit(signedIn);
  };
  const { busy, press } = useOnePress(() => onClickLogin(tenants.chosen?.tenantId));

  const [isTyped, setTyped] = useState(false);
  const isDue = byItself && isTyped && password && !busy && tenants.all.length === 1 && tried.current !== attempt;
  useEffect(() => {
    if (!isDue) return;
    // The way back takes the focus away too, and leads on a moment later.
    const timer = setTimeout(() => isInFront() && press(), LEADS_ON);
    return () => clearTimeout(timer);
  }, [isDue, attempt]);
  const typing = (change: (text: string) => void) => ({
    readOnly: busy,
    onBlur: () => setTyped(true),
    onChangeText(text: string) {
      setTyped(false);
      setProblem('');
      change(text);
    },
  });

  return (
    <Page>
      <section className="flex flex-col items-center gap-2 px-6 pt-8 pb-4 text-center">
        <Tile icon={KeyRound} hue="flow" size={44} />
        <h2 className="type-22 font-semibold text-balance">登录{name}</h2>
        <p className="type-15 text-balance text-soft">
          {identity.serves ?? name}用另一套账号，登录一次就行。刚才的操作会接着完成。
        </p>
      </section>
      <TextInput
        label="用户名"
        icon={User}
        autoComplete="username"
        autoCapitalize="none"
        enterKeyHint="next"
        value={userName}
        {...typing(setUserName)}
        onKeyDown={({ key }) => key === 'Enter' && passwordField.current?.focus()}
        className="type-17 min-h-14 bg-card px-4"
      />
      <TextInput
        ref={passwordField}
        label="密码"
        icon={LockKeyhole}
        type="password"
        autoComplete="current-password"
        enterKeyHint="go"
        value={password}
        {...typing(setPassword)}
        onKeyDown={({ key }) => key === 'Enter' && press()}
        className="type-17 min-h-14 bg-card px-4"
      />
      {identity.tenantsOf && <TenantRow {...tenants} />}
      {!byItself && (
        <CheckBox checked={agreed} onChange={setAgreed}>
          我已阅读并同意
          <Agreements />
        </CheckBox>
      )}
      {problem && (
        <p role="alert" className="type-15 px-1 text-alert">
          {problem}
        </p>
      )}
      <NorBtn text={busy ? '登录中…' : '登录'} onPress={() => press()} className="min-h-12" />
    </Page>
  );
}
