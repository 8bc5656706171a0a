import { useEffect, useReducer } from 'react';
import { pickFiles } from '@/platform/photos';
import { FormRow } from '../FormRow';
import { atMost, type Photo, type Upload, uploaded, uploadState } from './files';
import { PhotoStrip } from './PhotoStrip';
import { Block, type FieldProps, labelOf, PickRow } from './parts';

/** Sends new files at once where the field wants that, and tells how each of them stands. */
function useUploads(files: unknown[], upload?: Upload) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const send = (file: File) => {
    if (upload) void uploaded(file, upload).then(redraw, redraw);
    redraw();
  };
  useEffect(() => {
    for (const file of files) if (file instanceof File && !uploadState(file)) send(file);
  }, [files]);
  return { state: upload && uploadState, again: send };
}

export const PhotosField = (props: FieldProps<'photos'>) => {
  const { field, fixed, onChange } = props;
  const photos: Photo[] = props.value ?? [];
  return (
    <Block {...props}>
      <PhotoStrip
        {...useUploads(photos, field.upload)}
        photos={photos}
        max={field.max}
        source={field.source}
        video={field.video}
        label={labelOf(props).label || undefined}
        onChange={fixed ? undefined : onChange}
      />
    </Block>
  );
};

const words = { sending: '正在上传', failed: '没有传上去，重试' };

export const FilesField = (props: FieldProps<'files'>) => {
  const { field, fixed, onChange } = props;
  const files: (File | { name?: string })[] = props.value ?? [];
  const { state, again } = useUploads(files, field.upload);
  const add = async () => {
    const added = await pickFiles({ from: 'album', many: true, accept: '*/*' });
    if (added.length) onChange(atMost([...files, ...added], field.max));
  };
  return (
    <>
      <PickRow {...props} words={files.length && `${files.length} 个文件`} open={add} />
      {files.map((file, index) => {
        const stands = file instanceof File ? state?.(file) : undefined;
        return (
          <div key={`${file.name}${index}`} className="flex flex-wrap items-center justify-end gap-x-3">
            <span className="min-w-0 flex-1 basis-[9em]">
              <FormRow label={<span className="break-all">{file.name}</span>} />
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
                onClick={() => onChange(files.filter((_, place) => place !== index))}
                className="type-15 min-h-11 text-alert"
              >
                移除
              </button>
            )}
          </div>
        );
      })}
    </>
  );
};
