/*
 * Asks for the login password or a biometric check before a payslip and answers true to the asking
 * screen once one of them succeeds. mode picks the view in the drawer, and show is the way from
 * one view to another after the first is set. Failures stay in the drawer as problem text for
 * another try, while closing it goes back without calling answer.
 */
import { KeyRound, LockKeyhole, type LucideIcon, ScanFace, X } from 'lucide-react';
import { type ReactNode, useEffect, useState } from 'react';
import { Notice } from '@/components/EmptyView';
import { IconKey } from '@/components/IconKey';
import { NorBtn } from '@/components/NorBtn';
import { Drawer } from '@/components/overlay/Drawer';
import { tell } from '@/components/overlay/dialogs';
import { TextInput } from '@/components/TextInput';
import { useOnePress } from '@/components/useOnePress';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { biometrics, canPrompt } from '@/platform/biometrics';
import { ToastUtils } from '@/utils/toast';
import { isOwnPassword } from './isOwnPassword';

type Mode = 'selection' | 'password' | 'face';

/** Whoever holds the phone proves that it is theirs, by their password or the phone's own check. */
export default function PaySlipAuthModal() {
  const { back } = useScreen();
  const answer = useAnswer<'PaySlipAuthModal'>();
  // Undefined until canPrompt has answered; the drawer stays shut meanwhile, so no view appears
  // that would be replaced at once.
  const [mode, setMode] = useState<Mode>();
  // While this is false the password view has no way back, and neither the selection nor the face
  // view can be reached.
  const [hasChoice, setHasChoice] = useState(false);
  const [password, setPassword] = useState('');
  const [problem, setProblem] = useState('');
  // Without a choice there is nothing to choose.
  useEffect(() => {
    void canPrompt().then((can) => {
      setHasChoice(can);
      setMode(can ? 'selection' : 'password');
    });
  }, []);

  // The password and face views draw the same problem, so without the reset a wrong password would
  // still be reported under the face icon.
  const show = (next: Mode) => {
    setProblem('');
    setMode(next);
  };

  const handlePasswordAuth = async () => {
    // trim serves only this test: three spaces are turned down here, but ' ab ' goes to
    // isOwnPassword with its spaces.
    if (!password.trim()) return setProblem('请输入登录密码');
    setProblem('');
    try {
      // A false result means a wrong password, while a throw means that the check itself failed,
      // hence the two messages.
      if (!(await isOwnPassword(password))) return setProblem('密码错误');
    } catch {
      return setProblem('验证失败，请重试');
    }
    ToastUtils.success('验证成功');
    answer(true);
  };
  const { busy: verifying, press: confirm } = useOnePress(handlePasswordAuth);

  // The retry button runs this too. Calling show again then clears the problem, which also hides
  // that button while the prompt is open.
  const handleFaceAuth = async () => {
    show('face');
    try {
      // Asked again on each try, as the answer from mount may be out of date.
      if (!((await canPrompt()) && (await biometrics.isAvailable()))) {
        await tell('设备不支持生物识别功能，请使用密码验证', { yes: '用密码验证' });
        return show('password');
      }
      // Both a false result and a throw end in a problem text, and that text is what brings up the
      // retry button.
      if (await biometrics.prompt('请进行生物识别验证', '取消')) return answer(true);
      setProblem('验证失败');
    } catch {
      setProblem('生物识别验证失败');
    }
  };

  const titles: Record<Mode, string> = { selection: '验证身份', password: '密码验证', face: '生物识别验证' };
  // Functions, so only the current view is built. They are called directly and not used as
  // component types: being new on each render, they would remount the password input and lose its
  // focus at every key.
  const views: Record<Mode, () => ReactNode> = {
    selection: () => (
      <>
        <p className="type-15 text-soft">工资条只给您本人看，请先验证身份。</p>
        <div className="flex flex-wrap gap-3">
          <Way icon={KeyRound} text="登录密码" onPress={() => show('password')} />
          <Way icon={ScanFace} text="指纹或面容" onPress={handleFaceAuth} />
        </div>
      </>
    ),
    password: () => (
      <>
        <p className="type-15 text-soft">工资条只给您本人看，请输入登录密码。</p>
        <TextInput
          autoFocus
          label="请输入登录密码"
          icon={LockKeyhole}
          type="password"
          autoComplete="current-password"
          enterKeyHint="go"
          value={password}
          readOnly={verifying}
          onChangeText={(text) => {
            // The message was about the text before this change, so typing removes it.
            setProblem('');
            setPassword(text);
          }}
          onKeyDown={({ key }) => key === 'Enter' && confirm()}
        />
        <Problem text={problem} />
        <div className="flex flex-wrap gap-2">
          {hasChoice && (
            <NorBtn text="返回" look="plain" onPress={() => show('selection')} className="min-h-12 flex-1" />
          )}
          <NorBtn
            text={verifying ? '验证中...' : '确认'}
            btnDisabled={verifying}
            onPress={confirm}
            className="min-h-12 flex-2"
          />
        </div>
      </>
    ),
    face: () => (
      <>
        <span className="tint hue-people mx-auto grid size-24 place-items-center rounded-full">
          <ScanFace className="size-1/2" strokeWidth={1.6} />
        </span>
        <Problem text={problem} />
        <div className="flex flex-wrap gap-2">
          <NorBtn text="用密码验证" look="plain" onPress={() => show('password')} className="min-h-12 flex-1" />
          {problem && <NorBtn text="再试一次" onPress={handleFaceAuth} className="min-h-12 flex-1" />}
        </div>
      </>
    ),
  };
  return (
    <>
      <Notice icon={LockKeyhole} hue="flow" title="验证身份后查看工资条" />
      <Drawer visible={!!mode} label="验证身份" onClose={back}>
        <header className="flex min-h-14 flex-none items-center pr-1 pl-5">
          <h2 className="type-22 flex-1 font-semibold">{mode && titles[mode]}</h2>
          <IconKey icon={X} label="关闭" onPress={back} />
        </header>
        <div className="flex flex-col gap-4 overflow-y-auto px-5 pb-[calc(20px+env(safe-area-inset-bottom))]">
          {mode && views[mode]()}
        </div>
      </Drawer>
    </>
  );
}

const Way = ({ icon: Icon, text, onPress }: { icon: LucideIcon; text: string; onPress: () => unknown }) => (
  <button
    type="button"
    onClick={() => void onPress()}
    className="type-15 flex min-h-24 flex-1 basis-[8em] flex-col items-center justify-center gap-2 rounded-m bg-page font-semibold active:opacity-60"
  >
    <Icon aria-hidden className="box-32" strokeWidth={1.7} />
    {text}
  </button>
);

/**
 * An empty text is returned as it is, and React draws nothing for it.
 */
const Problem = ({ text }: { text: string }) =>
  text && (
    <p role="alert" className="type-15 font-semibold text-alert">
      {text}
    </p>
  );
