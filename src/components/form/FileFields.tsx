/*
 * Draws the photos and the files of a form, both on top of `useUploads`. That hook starts sending
 * new files where the field names an upload, reports how each stands and takes changed lists. A
 * changed list goes up at once; what was taken out is dropped afterwards, and comes back if that
 * fails.
 */
import { useEffect, useReducer, useRef } from 'react';
import { tellFailure } from '@/api/failures';
import { FormatFileSize } from '@/utils/ComUtils';
import { FormRow } from '../FormRow';
import { ShiftGuard } from '../list/ShiftGuard';
import { askFiles } from './askFiles';
import { type Photo, uploaded, uploadState } from './files';
import { PhotoStrip } from './PhotoStrip';
import { Block, type FieldProps, labelOf, PickRow } from './parts';

/** Sends new files at once where the field wants that, tells how each of them stands, and takes them away again. */
function useUploads({ field: { upload, drop }, value, onChange, hold }: FieldProps<'photos'> | FieldProps<'files'>) {
  const files: (File | object)[] = value ?? [];
  // Dropping a file can end many renders later. The ref gives that late code the list as it stands
  // by then, so what was added or removed meanwhile isn't undone.
  const latest = useRef(files);
  latest.current = files;
  // How an upload stands is read from `uploadState`, which doesn't make React render. `send`
  // therefore redraws by hand, once at the start and again when the upload ends, well or badly.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const send = (file: File) => {
    if (upload) void uploaded(file, upload).then(redraw, redraw);
    redraw();
  };
  // Only files without a state are sent, so none is started twice. A failed one has a state as
  // well and waits for somebody to press retry.
  useEffect(() => {
    for (const file of files) if (file instanceof File && !uploadState(file)) send(file);
  }, [files]);
  // What is already stored is dropped as it is. A new file is waited for first, even halfway
  // through its upload, because `drop` takes the upload's answer; a failed one is skipped.
  const dropStored = async (gone: File | object) => {
    if (!(gone instanceof File)) await drop?.(gone);
    else if (upload && drop && uploadState(gone) !== 'failed') await drop(await uploaded(gone, upload));
  };
  // Files are compared by identity: going from [a, b] to [a, c] drops b. Whoever calls this must
  // pass on the same objects, since a copy would look like a new file and the original would be
  // dropped. The comparison comes before `onChange`, while the ref still holds the old list.
  const change = (next: (File | object)[]) => {
    const gone = latest.current.filter((file) => !next.includes(file));
    onChange(next);
    for (const file of gone)
      hold(
        dropStored(file).catch((error) => {
          // The file returns at the end, not in its old place: if dropping a from [a, b] fails,
          // the list becomes [b, a].
          tellFailure(error);
          onChange([...latest.current, file]);
        }),
      );
  };
  // Without an upload there is no `state`, so no file is shown as being sent or as failed.
  return { state: upload && uploadState, again: send, change };
}

export const PhotosField = (props: FieldProps<'photos'>) => {
  const { field, fixed } = props;
  const photos: Photo[] = props.value ?? [];
  // `change` is kept apart from the rest so that a fixed field can withhold it from the strip.
  const { change, ...uploads } = useUploads(props);
  return (
    <Block {...props}>
      <PhotoStrip
        {...uploads}
        photos={photos}
        max={field.max}
        source={field.source}
        video={field.video}
        label={labelOf(props).label || undefined}
        hold={props.hold}
        onChange={fixed ? undefined : change}
      />
    </Block>
  );
};

const words = { sending: '正在上传', failed: '没有传上去，重试' };

/** Whether it is the same file, chosen a second time. */
const isSame = (one: Partial<File>, { name, size, lastModified }: File) =>
  one.name === name && one.size === size && one.lastModified === lastModified;

export const FilesField = (props: FieldProps<'files'>) => {
  const { field, fixed } = props;
  const files: (File | { name?: string; size?: number })[] = props.value ?? [];
  const { state, again, change } = useUploads(props);
  const add = async () => {
    const picked = await askFiles('添加附件', field.photos ? ['camera', 'album', 'files'] : ['files'], true);
    const added = picked.filter((file) => !files.some((known) => isSame(known, file)));
    // When each picked file is known already, nothing is reported as changed.
    if (added.length) change([...files, ...added]);
  };
  return (
    <>
      <PickRow {...props} words={files.length && `${files.length} 个文件`} open={add} />
      <ShiftGuard>
        {files.map((file, index) => {
          // Only a new File can be on its way; a stored one shows neither the sending nor the
          // retry button.
          const stands = file instanceof File ? state?.(file) : undefined;
          return (
            <div key={`${file.name}${index}`} className="flex flex-wrap items-center justify-end gap-x-3">
              <span className="min-w-0 flex-1 basis-[9em]">
                <FormRow label={<span className="break-all">{file.name}</span>}>
                  <span className="type-13 text-mute">{FormatFileSize(file.size)}</span>
                </FormRow>
              </span>
              {(stands === 'sending' || stands === 'failed') && (
                <button
                  type="button"
                  disabled={stands === 'sending'}
                  onClick={() => again(file as File)}
                  className={`type-13 min-h-11 ${stands === 'failed' ? 'text-alert' : 'text-soft'}`}
                >
                  {words[stands]}
                </button>
              )}
              {!fixed && (
                <button
                  type="button"
                  aria-label={`移除 ${file.name}`}
                  onClick={() => change(files.filter((_, place) => place !== index))}
                  className="type-15 min-h-11 text-alert"
                >
                  移除
                </button>
              )}
            </div>
          );
        })}
      </ShiftGuard>
    </>
  );
};
