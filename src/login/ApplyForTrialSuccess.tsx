import { useEffect, useState } from 'react';
import { Page } from '@/components/Page';
import { useScreen } from '@/navigation/useScreen';

const SECONDS = 3;

/** Says that the application has arrived, then returns to the first screen. */
export default function ApplyForTrialSuccess() {
  const { close } = useScreen();
  const [left, setLeft] = useState(SECONDS);
  useEffect(() => {
    const end = Date.now() + SECONDS * 1000;
    const clock = setInterval(() => setLeft(Math.max(0, Math.round((end - Date.now()) / 1000))), 1000);
    return () => clearInterval(clock);
  }, []);
  useEffect(() => {
    if (!left) close(Number.POSITIVE_INFINITY);
  }, [left]);
  return (
    <Page className="items-center justify-center text-center">
      <img src="/icon.svg" alt="" className="box-64 rounded-l" />
      <h2 className="type-17 mt-4 font-semibold">您的申请已受理,登录即可使用，</h2>
      <p role="status" className="type-15 text-soft">
        {left === SECONDS ? '3秒后返回' : `${left}s 秒后返回首页`}
      </p>
    </Page>
  );
}
