import { type FileGroups, type GroupedFile, uploadInto } from '@/api/fileGroups';
import { pickFiles, pickPhotos } from '@/platform/photos';
import { translate } from '@/translations';
import { choose } from '../overlay/dialogs';

/** The stored picture of a new invoice, and the group in which it waits for the invoice. */
export type TakenInvoice<Stored extends GroupedFile = GroupedFile> = Stored & { controlId: string };

/**
 * Lets the person photograph an invoice or choose its picture, with `pdf` also a document, and stores it. Nothing when
 * they give up. Every invoice has a group of its own, so that none takes the picture of another.
 */
export async function takeInvoice<Stored extends GroupedFile>(
  service: FileGroups<Stored>,
  { pdf, groupName }: { pdf?: boolean; groupName?: string } = {},
): Promise<TakenInvoice<Stored> | undefined> {
  const sources = [
    { text: translate('platform.camera'), value: 'camera' },
    { text: translate('platform.album'), value: 'album' },
    ...(pdf ? [{ text: '选取文件（pdf）', value: 'pdf' } as const] : []),
  ] as const;
  const from = await choose(sources, '上传发票');
  if (!from) return undefined;
  const [file] = await (from === 'pdf'
    ? pickFiles({ from: 'album', accept: 'application/pdf' })
    : pickPhotos({ from }));
  if (!file) return undefined;
  const controlId = await service.controlId();
  const [stored] = await uploadInto(service, controlId, [file], undefined, groupName);
  return stored && { ...stored, controlId };
}
