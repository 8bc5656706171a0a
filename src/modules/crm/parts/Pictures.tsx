import { File as FileIcon } from 'lucide-react';
import { MyImage } from '@/components/MyImage';
import type { StoredFile } from '../records';
import { isImage, openFile } from './openFile';
import { crmFile } from './pictures';

/** Small pictures and documents in a row; a press opens one. */
export const Pictures = ({ files }: { files: StoredFile[] }) => (
  <div className="flex flex-wrap gap-2">
    {files.map((file, index) => (
      <button
        key={file.id ?? file.filePath}
        type="button"
        aria-label={`查看 ${file.fileName || `附件 ${index + 1}`}`}
        onClick={() => openFile(file, files)}
        className="box-64 overflow-hidden rounded-m bg-page"
      >
        {isImage(file) ? (
          <MyImage source={crmFile(file.filePath)} className="size-full object-cover" />
        ) : (
          <FileIcon className="box-24 mx-auto text-soft" />
        )}
      </button>
    ))}
  </div>
);
