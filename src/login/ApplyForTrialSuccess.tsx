import { Page } from '@/components/Page';
import { useReturnHome } from '@/components/useReturnHome';

/** Says that the application has arrived, then returns to the first screen. */
export default function ApplyForTrialSuccess() {
  const { left, isWhole } = useReturnHome();
  return (
    <Page className="items-center justify-center text-center">
      <img src="/icon.svg" alt="" className="box-64 rounded-l" />
      <h2 className="type-17 mt-4 font-semibold">您的申请已受理,登录即可使用，</h2>
      <p role="status" className="type-15 text-soft">
        {isWhole ? '3秒后返回' : `${left}s 秒后返回首页`}
      </p>
    </Page>
  );
}
