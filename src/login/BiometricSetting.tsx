/*
 * Shows whether biometric sign-in is on and lets one button turn it on or off. The state is loaded
 * from the phone's key and the remembered account, and loaded again after each attempt that got
 * past the availability check. Creating or deleting the key also updates the flag in the session's
 * auth state, which other screens can read.
 */
import type { LucideIcon } from 'lucide-react';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { biometrics } from '@/platform/biometrics';
import { setting } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { ToastUtils } from '@/utils/toast';
import { rememberedAccount } from './rememberedAccount';

/**
 * Kept per device; filled with what creating the keys returns.
 */
const publicKey = setting('PUBLIC_KEY', 'device', '');

interface BiometricSettingProps {
  icons: LucideIcon[];
  /** What is recognised, such as "指纹". */
  what: string;
}

/** The finger sends the remembered password: without one it has to wait for the next sign-in by password. */
async function loadState() {
  // The two reads don't depend on each other, so they run side by side.
  const [opened, account] = await Promise.all([biometrics.keysExist(), rememberedAccount.load()]);
  // An account marked as new counts as having no password, even if one is stored.
  return { opened, hasPassword: !!account?.password && !account.isNew };
}

/** Switches the biometric sign-in on this phone. Whether it is on is only known by the key that the phone holds. */
export function BiometricSetting({ icons, what }: BiometricSettingProps) {
  // Until the state has loaded the password counts as present, so the warning about a missing one
  // doesn't flash up.
  const { data: { opened = false, hasPassword = true } = {}, reload } = useLoad(loadState);
  const setBiometricKeysExist = useAuth((auth) => auth.setBiometricKeysExist);

  // Checks the device first and changes nothing if it has no biometrics. The flag in the auth
  // state follows only after the key was really created or deleted: a throw skips it, and so does
  // a deletion that answers false.
  const toggle = async () => {
    if (!(await biometrics.isAvailable())) return void ToastUtils.fail('当前设备不支持生物识别');
    try {
      if (!opened) {
        publicKey.set(await biometrics.createKeys());
        setBiometricKeysExist(true);
      } else if (await biometrics.deleteKeys()) setBiometricKeysExist(false);
    } catch {
      ToastUtils.fail('没有完成，请重试');
    }
    // Runs after a failure too, so that the heading and the button show what the phone holds and
    // not what was asked for.
    await reload();
  };

  return (
    <Page className="wide sides-6 items-center pt-12 text-center">
      <div className="flex gap-6">
        {icons.map((Icon, index) => (
          <span key={index} className="tint tile hue-time box-64 grid place-items-center rounded-l">
            <Icon className="size-1/2" />
          </span>
        ))}
      </div>
      <h2 className="type-22 mt-6 font-semibold text-balance break-keep wrap-anywhere">
        {opened ? (
          `${what}登录已开通`
        ) : (
          <>
            开通
            <wbr />
            {what}登录，让登录更便捷
          </>
        )}
      </h2>
      {opened && !hasPassword && (
        <p className="type-15 font-semibold text-warm">
          本机还没有记住密码。请先用密码登录一次，之后就能用{what}登录。
        </p>
      )}
      <p className="type-15 text-soft">
        开通后，可通过验证录入在本设备上的{what}信息快捷登录Velkor。请确保您的设备上没有录入他人的{what}
        信息，否则可能影响您的Velkor账户安全
      </p>
      <NorBtn
        look={opened ? 'danger' : 'main'}
        text={opened ? `关闭${what}登录` : '立即开通'}
        onPress={toggle}
        className="mt-6 w-full"
      />
    </Page>
  );
}
