import { Card } from '@/components/Card';
import { momentWords } from '@/utils/momentWords';
import type { RepairRequest } from '../records';

/** What was repaired. */
export const RequestSummary = ({ request }: { request: RepairRequest }) => (
  <Card>
    <h2 className="type-17 font-semibold">{request.productName}</h2>
    <p className="type-15 text-soft wrap-anywhere">{request.memo}</p>
    <p className="type-13 mt-1 flex flex-wrap justify-between gap-x-3 text-mute">
      <span>{request.productBarCode}</span>
      {request.billDate && <span>报修日期 {momentWords(request.billDate)}</span>}
    </p>
  </Card>
);
