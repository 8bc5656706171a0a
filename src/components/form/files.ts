import { ApiException } from '@/api/ApiException';
import { isOthers, shownPerson } from '@/platform/shownPerson';
import { fewAtOnce } from '@/utils/fewAtOnce';
import { ToastUtils } from '@/utils/toast';

/** What the server holds of a photo or film; `type` is its content type. Other fields may stand beside them. */
interface StoredPhoto {
  url: string;
  type?: string;
}
/** A photo or video of a form: just taken, or already on the server. */
export type Photo = File | StoredPhoto;

/**
 * Sends one file as soon as it is chosen and answers how the server registered it. The form waits for it, and sends that
 * answer in the file's place. Without an `upload` the files themselves are sent with the form.
 */
export type Upload = (file: File) => Promise<object>;
/** Takes away there what an upload has stored, where the form doesn't simply leave it out. */
export type Drop = (stored: object) => Promise<unknown>;

/** As many as are allowed; the user hears that the others stay away. */
export function atMost<Item>(items: Item[], max = Number.POSITIVE_INFINITY) {
  if (items.length > max) ToastUtils.show(`最多 ${max} 个`);
  return items.slice(0, max);
}

/** So many files share the line: with all at once on a slow one, none would arrive for minutes. */
const inTurn = fewAtOnce(3);

export type State = 'sending' | 'failed' | 'done';
const uploads = new WeakMap<File, { work: Promise<object>; state: State }>();

/** How the upload of a file stands; nothing when it never began. */
export const uploadState = (file: File) => uploads.get(file)?.state;

/** The upload of a file: the one under way or done, or a new one when there was none or it failed. */
export function uploaded(file: File, upload: Upload): Promise<object> {
  const before = uploads.get(file);
  if (before && before.state !== 'failed') return before.work;
  const person = shownPerson;
  const work = inTurn(() => {
    if (isOthers(person)) throw new ApiException(ApiException.ERROR_LEFT);
    return upload(file);
  });
  const now: { work: Promise<object>; state: State } = { work, state: 'sending' };
  uploads.set(file, now);
  now.work.then(
    () => (now.state = 'done'),
    () => (now.state = 'failed'),
  );
  return now.work;
}
