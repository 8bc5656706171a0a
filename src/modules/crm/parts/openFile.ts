import { openFile as open, isImage as shows } from '@/components/viewers/openFile';
import type { StoredFile } from '../records';
import { crmFile } from './pictures';

type File = Pick<StoredFile, 'filePath' | 'fileName' | 'suffix'>;

export const isImage = ({ suffix }: Pick<File, 'suffix'>) => shows({ suffix: suffix ?? '' });

/** Opens a file of the CRM; a picture among all pictures that stand beside it. */
export function openFile(file: File, beside: File[] = [file]) {
  const all = beside.map(({ filePath, fileName, suffix }) => ({
    url: crmFile(filePath)!,
    name: fileName,
    suffix: suffix ?? '',
  }));
  open(all[beside.indexOf(file)]!, all);
}
