import { NoRecognition } from '@/api/ThirdApiService';
import { ToastUtils } from '@/utils/toast';

/**
 * Says why nothing was read on the photo of a card. Answers false where the company has no recognition: no photo says
 * anything there, and what stood beside the last one stays.
 */
export function sayUnread(error: unknown): boolean {
  const isRead = !(error instanceof NoRecognition);
  if (isRead) ToastUtils.fail('识别失败，请再次尝试');
  else ToastUtils.show('贵公司没有开通证件识别，无法自动填写');
  return isRead;
}
