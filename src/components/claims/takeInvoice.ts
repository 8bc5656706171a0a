import { type FileGroups, type GroupedFile, uploadInto } from '@/api/fileGroups';
import { shrinkPhoto } from '@/platform/photos';
import { askFiles } from '../form/askFiles';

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
  const [file] = await askFiles('上传发票', pdf ? ['camera', 'album', 'pdf'] : ['camera', 'album']);
  if (!file) return undefined;
  const controlId = await service.controlId();
  const [stored] = await uploadInto(service, controlId, [await shrinkPhoto(file)], undefined, groupName);
  return stored && { ...stored, controlId };
}
