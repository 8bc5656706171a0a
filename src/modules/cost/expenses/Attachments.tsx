import { Paperclip } from 'lucide-react';
import { Card } from '@/components/Card';
import { openFile, suffixIn } from '@/components/viewers/openFile';
import type { Attachment } from '../records';

/** Files that were added elsewhere: the service takes none from a phone. */
export const Attachments = ({ files }: { files?: Attachment[] | null }) =>
  !!files?.length && (
    <Card title="附件">
      {files.map(({ fileName, fileUrl }) => (
        <button
          key={fileUrl}
          type="button"
          onClick={() => openFile({ name: fileName, url: fileUrl, suffix: suffixIn(fileName) })}
          className="type-15 flex min-h-11 w-full items-center gap-2 text-left text-link wrap-anywhere active:opacity-60"
        >
          <Paperclip aria-hidden className="box-16 flex-none" />
          {fileName}
        </button>
      ))}
    </Card>
  );
