import { File as FileIcon } from 'lucide-react';
import { LostPicture, MyImage } from '@/components/MyImage';
import type { StoredFile } from '../records';
import { isImage, openFile } from './openFile';
import { crmFile } from './pictures';

/** Small pictures, and documents by their names; a press opens one. `label` says what they are to who can't see them. */
export const Pictures = ({ files, label }: { files: StoredFile[]; label?: string }) => (
  <div className="flex flex-wrap gap-2">
    {files.map((file, index) => (
      <button
        key={file.id ?? file.filePath}
        type="button"
        aria-label={label ? `查看第${index + 1}张${label}` : `查看 ${file.fileName || `附件 ${index + 1}`}`}
        onClick={() => openFile(file, files)}
        className={`overflow-hidden rounded-m bg-page ${isImage(file) ? 'box-64' : 'type-13 flex min-h-11 max-w-full items-center gap-2 px-3 text-left'}`}
      >
        {isImage(file) ? (
          <MyImage source={crmFile(file.filePath)} className="size-full object-cover" fallback={<LostPicture />} />
        ) : (
          <>
            <FileIcon aria-hidden className="box-20 flex-none text-soft" />
            <span className="min-w-0 wrap-anywhere">{file.fileName || `附件 ${index + 1}`}</span>
          </>
        )}
      </button>
    ))}
  </div>
);
