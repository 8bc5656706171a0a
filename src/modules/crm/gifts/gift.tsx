/*
 * Holds what the gift screens share: the colour and words for a gift's state and day, the test for
 * a refused one, and the card of facts with its photos. The server's status number picks the tone,
 * and 2 and 4 count as refused both for the colour and for offering a change. An unknown or absent
 * number gets the withdrawn tone.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { Status, type Tone } from '@/components/Status';
import { yuan } from '@/components/Yuan';
import { DateUtils } from '@/utils/DateUtils';
import { isTold } from '@/utils/money';
import { Pictures } from '../parts/Pictures';
import type { Gift } from './records';

/** The colours of a gift's state; its words are the server's. */
export const toneOf = (auditStatus?: number): Tone =>
  (({ 0: 'waiting', 1: 'waiting', 2: 'refused', 3: 'done', 4: 'refused' }) as const)[auditStatus ?? -1] ?? 'withdrawn';

/** A refused gift can be changed and filed again. */
export const isRefused = ({ auditStatus }: Gift) => [2, 4].includes(Number(auditStatus));

/**
 * An absent date gives an empty text, so rows and cards can use the result without a check.
 */
export const dayOf = (date?: string) => (date ? DateUtils.dayWords(date) : '');

/** What was given to whom, with its photos. */
export const GiftFacts = ({ gift }: { gift: Gift }) => {
  // The record has bare paths, while Pictures takes file objects. The path serves as the id, and
  // the names count from one: the first is "照片 1". Null or absent pictures give an empty list,
  // which leaves out the photo card.
  const pictures = (gift.giftPictures ?? []).map((filePath, index) => ({
    id: filePath,
    filePath,
    fileName: `照片 ${index + 1}`,
    // Whatever its address ends with.
    suffix: '.jpg',
  }));
  return (
    <>
      <Card>
        <div className="mb-3 flex flex-wrap items-start gap-2">
          <h2 className="type-22 flex-1 basis-[6em] font-semibold">{gift.giftName}</h2>
          {gift.auditStatusSrt && <Status tone={toneOf(gift.auditStatus)}>{gift.auditStatusSrt}</Status>}
        </div>
        <Facts
          rows={[
            ['数量', gift.giftQuantity],
            isTold(gift.giftValue) && ['价值', yuan(gift.giftValue)],
            ['客户名称', gift.customerName],
            ['收方姓名', gift.debitContactNames?.replaceAll(',', '、')],
            ['送方姓名', gift.sendOperName],
            ['送方部门', gift.sendDeptTitle],
            ['送礼日期', dayOf(gift.givDate)],
            ['备注', gift.remark],
          ]}
        />
      </Card>
      {pictures.length > 0 && (
        <Card title="照片">
          <Pictures files={pictures} />
        </Card>
      )}
    </>
  );
};
