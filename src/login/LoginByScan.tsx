/*
 * Shows who asks to be signed in and sends the person's yes or no for the scanned codeId to the
 * server. Both buttons share one handler and differ only in isAllow, so a refusal is a request too
 * and not merely a way out.
 */
import { Monitor } from 'lucide-react';
import { AccountApi } from '@/api/AccountApi';
import { me } from '@/api/me';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useOnePress } from '@/components/useOnePress';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';

/** A computer waits to be signed in; the person allows it or not. */
export default function LoginByScan() {
  const { params, close } = useScreen<'LoginByScan'>();
  const { codeId, title } = params.item;

  const { press: onClickLogin } = useOnePress(async (isAllow: boolean) => {
    const { tenantGuID: tenantId } = await me();
    // This return comes before the try, so without a tenant nothing is sent and the screen stays
    // open.
    if (!tenantId) return void ToastUtils.info('租户id异常，请联系管理员处理');
    // With no catch, a failed request skips the toast, closes the screen in finally and still
    // passes its error on to useOnePress.
    try {
      await AccountApi.bindLoginQRCode({ codeId, isAllow, tenantId });
      ToastUtils.info(isAllow ? '授权成功' : '取消授权');
    } finally {
      // A code that failed is spent too: it has to be scanned again.
      close(Number.POSITIVE_INFINITY);
    }
  });

  return (
    <Page className="wide sides-6 items-center pt-16 text-center">
      <span className="tint tile hue-sales grid size-32 place-items-center rounded-l">
        <Monitor className="size-1/2" strokeWidth={1.5} />
      </span>
      <h2 className="type-22 mt-6 font-semibold break-keep wrap-anywhere">
        {title || 'Velkor'}
        <wbr />
        登录确认
      </h2>
      <p className="type-15 text-balance text-soft">请不要扫描来源不明的二维码</p>
      <div className="mt-auto flex w-full flex-col gap-3 pt-8">
        <NorBtn text="确认授权" onPress={() => onClickLogin(true)} className="min-h-12" />
        <NorBtn text="暂不授权" look="plain" onPress={() => onClickLogin(false)} className="min-h-12" />
      </div>
    </Page>
  );
}
