import { saveFile } from '@/platform/files';
import { ToastUtils } from '@/utils/toast';
import { ask } from '../overlay/dialogs';

/** Hands a document to another application, once the person has agreed. */
export async function openElsewhere(address: string, name?: string) {
  if (!(await ask('是否用外部应用打开此文件？', { yes: '打开文件', no: '先不打开' }))) return;
  // Another site's file can't be fetched from here, only opened there.
  if (new URL(address).origin !== location.origin) return void window.open(address, '_blank', 'noopener');
  try {
    await saveFile(address, name);
  } catch {
    ToastUtils.info('无法打开文件', 1);
  }
}
