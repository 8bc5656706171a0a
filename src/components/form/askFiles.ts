/*
 * Asks the user for files and hands the chosen source's settings to the platform's picker. A photo
 * goes the same way, with the camera and the album as its sources unless one is given, and is
 * shrunk afterwards.
 */
import { pickFiles, shrinkPhoto } from '@/platform/photos';
import { translate } from '@/translations';
import { choose } from '../overlay/dialogs';

const sources = {
  camera: { text: 'platform.camera', from: 'camera', accept: undefined },
  film: { text: '拍摄视频', from: 'camera', accept: 'video/*' },
  album: { text: 'platform.album', from: 'album', accept: undefined },
  albumWithFilms: { text: 'platform.album', from: 'album', accept: 'image/*,video/*' },
  files: { text: '选择文件', from: 'album', accept: '*/*' },
  pdf: { text: '选取文件（pdf）', from: 'album', accept: 'application/pdf' },
} as const;

/** Takes files, as large as they are, from where the user chooses among these sources. */
export async function askFiles(title: string, from: (keyof typeof sources)[], many = false): Promise<File[]> {
  const choices = from.map((value) => ({ value, text: translate(sources[value].text) }));
  // A single source is taken without asking. When the user gives up, or the list is empty, there
  // is no source and the answer is an empty list.
  const source = from.length > 1 ? await choose(choices, title) : from[0];
  return source ? pickFiles({ ...sources[source], many: many && sources[source].from === 'album' }) : [];
}

/** One photo, small enough for the network. */
export async function askPhoto(source?: 'camera' | 'album'): Promise<File | undefined> {
  const [photo] = await askFiles('添加照片', source ? [source] : ['camera', 'album']);
  return photo && shrinkPhoto(photo);
}
