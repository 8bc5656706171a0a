import { openFile as open, isImage as shows, suffixIn } from '@/components/viewers/openFile';
import type { StoredFile } from '../records';
import { crmFile } from './pictures';

type File = Partial<Pick<StoredFile, 'filePath' | 'fileName' | 'suffix'>>;

/** Where the service doesn't tell it, its name or its address does. Of a photo it may tell the address alone. */
const suffixOf = ({ suffix, fileName = '', filePath = '' }: File) =>
  suffix || suffixIn(fileName) || suffixIn(filePath.split('?')[0]!) || (fileName ? '' : '.png');

export const isImage = (file: File) => shows({ suffix: suffixOf(file) });

/** Opens a file of the CRM; a picture among all pictures that stand beside it. */
export function openFile(file: File, beside: File[] = [file]) {
  const all = beside.map((each) => ({
    url: crmFile(each.filePath)!,
    name: each.fileName ?? '',
    suffix: suffixOf(each),
  }));
  open(all[beside.indexOf(file)]!, all);
}
