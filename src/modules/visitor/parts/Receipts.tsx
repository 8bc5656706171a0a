/*
 * Draws the two receipts of a visit as cards, one for its business and one for its reception. Both
 * turn stored files into photos through the same helper, and both leave the photo strip out when
 * there are no files. The `!!` before each length matters, as React would otherwise print a bare
 * 0.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { Yuan } from '@/components/Yuan';
import { momentWords } from '@/utils/momentWords';
import type { BusinessReceipt, ReceptionReceipt, StoredFile } from '../api';

/**
 * Null or missing files become an empty list; of each file only its path is kept, as the photo's
 * `url`.
 */
const photosOf = (files?: StoredFile[] | null) => (files ?? []).map(({ filePath }) => ({ url: filePath }));

/** What came of the visit's matters, and what it cost. */
export const BusinessCard = ({ receipt }: { receipt: BusinessReceipt }) => (
  <>
    <Card title="事项处理进展">
      <p className="type-15 whitespace-pre-line wrap-anywhere">{receipt.progressContext}</p>
    </Card>
    {!!receipt.files?.length && (
      <Card title="商务图片说明">
        <PhotoStrip photos={photosOf(receipt.files)} />
      </Card>
    )}
    <Card title="费用报销" extra={<Yuan value={receipt.claimingExpenses ?? undefined} className="type-22" />} />
  </>
);

/** How the visitors were received. */
export const ReceptionCard = ({ receipt }: { receipt: ReceptionReceipt }) => (
  <Card title="接待回执">
    <Facts
      rows={[
        ['开始接待', momentWords(receipt.receptionTime)],
        ['结束接待', momentWords(receipt.finishTime)],
        ['回执', receipt.context],
      ]}
    />
    {!!receipt.files?.length && (
      <div className="mt-3">
        <PhotoStrip photos={photosOf(receipt.files)} />
      </div>
    )}
  </Card>
);
