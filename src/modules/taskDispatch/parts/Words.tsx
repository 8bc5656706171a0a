import { Card } from '@/components/Card';
import { PhotoStrip } from '@/components/form/PhotoStrip';

interface WordsProps {
  order?: string | null;
  report?: string | null;
  photos?: { url: string }[];
}

/** What was to be done, and what somebody wrote and photographed about doing it. */
export const Words = ({ order, report, photos = [] }: WordsProps) => (
  <>
    {order && (
      <Card title="派工内容">
        <p className="type-15 break-words whitespace-pre-line">{order}</p>
      </Card>
    )}
    {(report || photos.length > 0) && (
      <Card title="报工内容">
        {report && <p className="type-15 mb-2 break-words whitespace-pre-line">{report}</p>}
        <PhotoStrip photos={photos} label="报工照片" />
      </Card>
    )}
  </>
);
