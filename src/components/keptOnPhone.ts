import { ToastUtils } from '@/utils/toast';

/** Waits for something that lies on this phone alone, and says where it stays only until the page closes. */
export async function keptOnPhone(saving: Promise<boolean>): Promise<boolean> {
  const isKept = await saving;
  if (!isKept) ToastUtils.info('没能存到本机，关闭页面后需要重新设置');
  return isKept;
}
