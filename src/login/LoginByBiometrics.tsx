/*
 * Signs a person in with the account stored on the phone, once the phone's own biometric check has
 * passed. The first focus starts this by itself and later tries come from the button, both through
 * the same quickLogin handler. It loads the account, makes sure a prompt is possible, prompts, and
 * then gives signIn the remembered proof with a wrapped ask, so that the tenant outlasts a failed
 * try.
 */
import { ScanFace } from 'lucide-react';
import { useRef } from 'react';
import { useOnePress } from '@/components/useOnePress';
import { useOnFocus } from '@/navigation/useScreen';
import { biometrics, canPrompt } from '@/platform/biometrics';
import { ToastUtils } from '@/utils/toast';
import { Door, DoorLink } from './Door';
import { type Account, rememberedAccount } from './rememberedAccount';
import { forgetWaitingSignIn, openLogin, rememberedProof, signIn, ways } from './signIn';

export default function LoginByBiometrics() {
  /** The chosen tenant, or that of the first answer: another try goes there again without asking. */
  const tenant = useRef<string>(null);

  const attempt = async (account: Account) => {
    const proof = rememberedProof(account);
    // A tid passed in wins over the stored tenant, and null or undefined falls back to it.
    const ask: typeof proof.ask = async (tid, deviceId) => {
      tenant.current = tid ?? tenant.current;
      const answer = await proof.ask(tenant.current, deviceId);
      // With two or more tenants listed the ref is left alone, as the choice is still open. With
      // one or none, tenantID 'A' is stored if the ref is empty, so the next ask without a tid
      // goes to 'A'.
      if ((answer.tenant?.length ?? 0) < 2) tenant.current ??= answer.tenantID;
      return answer;
    };
    await signIn({ ...proof, ask }, ways.biometrics);
  };

  const { busy, press: quickLogin } = useOnePress(async (byItself?: boolean) => {
    const account = await rememberedAccount.load();
    // The fingerprint has nothing to send, as after the password was changed.
    if (!account?.password || account.isNew) {
      if (!byItself) ToastUtils.info('请先用密码登录一次');
      return openLogin();
    }
    if (!(await biometrics.isAvailable())) return void ToastUtils.fail('设备不支持生物识别');
    if (!(await canPrompt())) return void ToastUtils.info('本机还没有开通。用密码登录后，可在“账号与安全”中开通');
    try {
      if (!(await biometrics.prompt('请进行身份验证', '取消'))) return void ToastUtils.fail('认证失败');
    } catch {
      return void ToastUtils.fail('生物识别验证失败');
    }
    ToastUtils.success('认证成功');
    await attempt(account);
  });
  // A ref set after the first focus, so coming back to this screen doesn't prompt again unasked.
  const hasAsked = useRef(false);
  useOnFocus(() => {
    forgetWaitingSignIn();
    if (!hasAsked.current) void quickLogin(true);
    hasAsked.current = true;
  });

  return (
    <Door title="生物识别登录" onClose={openLogin} footer={<DoorLink text="账号密码登录" onPress={openLogin} />}>
      <button
        type="button"
        onClick={() => void quickLogin()}
        className="flex flex-col items-center gap-4 rounded-l bg-page p-8 shadow-edge active:opacity-90"
      >
        <ScanFace className="box-64 text-link" strokeWidth={1.5} />
        <span className="type-17 font-semibold">{busy ? '登录中…' : '点击进行生物识别登录'}</span>
      </button>
    </Door>
  );
}
