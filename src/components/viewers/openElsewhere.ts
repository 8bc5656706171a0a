import { saveFile } from '@/platform/files';
import { ToastUtils } from '@/utils/toast';
import { webAddress } from '@/utils/webAddress';
import { ask } from '../overlay/dialogs';

/** Where a document stands, if it may be opened: on the web, or in what this page has made or fetched itself. */
export const openable = (address?: string) =>
  address?.startsWith(`blob:${location.origin}/`) ? address : webAddress(address, location.origin)?.href;

/** A document's name with its ending, without which no application knows how to open it. */
export const withEnding = (name: string | undefined, ending = '') =>
  name && !name.toLowerCase().endsWith(ending.toLowerCase()) ? name + ending : name;

/** Hands a document to another application, once the person has agreed. `fact` says why it isn't shown here. */
export async function openElsewhere(address: string, name?: string, fact?: string) {
  if (!(await ask('是否用外部应用打开此文件？', { fact, yes: '打开文件', no: '先不打开' }))) return;
  // Another site's file can't be fetched from here, only opened there.
  if (new URL(address).origin !== location.origin) return void window.open(address, '_blank', 'noopener');
  try {
    const place = await saveFile(address, withEnding(name, /\.\w{2,5}$/.exec(new URL(address).pathname)?.[0]));
    // Not every phone shows that by itself.
    if (place && place !== 'shared') ToastUtils.success(place === 'album' ? '已保存至相册' : '已保存至“下载”');
  } catch {
    ToastUtils.info('无法打开文件', 1);
  }
}
