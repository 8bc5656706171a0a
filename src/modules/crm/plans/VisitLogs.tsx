/*
 * Draws a card of facts for each visit record, with rows for photos and reminders only where they
 * apply.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { many } from '@/utils/many';
import { momentWords } from '@/utils/momentWords';
import { Pictures } from '../parts/Pictures';
import type { VisitLog } from './records';

/** What came of the visits to a customer; nothing before the first one. */
export const VisitLogs = ({ records }: { records?: VisitLog[] }) =>
  many(records).map((record, index) => {
    const { id, clockTime, address, visitMoney, operList, files, content, isNextRemind } = record;
    // Filtering comes first so that the photo row is dropped when no file has a path.
    const photos = many(files).filter(({ filePath }) => filePath);
    // `operList` may be one person or a list: wrapping it and flattening once gives a plain list
    // either way, and an empty one when it is missing. People without a name are left out, so they
    // leave no stray comma.
    return (
      <Card key={id ?? index} title="拜访记录">
        <Facts
          rows={[
            ['打卡时间', momentWords(clockTime)],
            ['打卡地点', address],
            ['拜访奖励', visitMoney],
            [
              '拜访对象',
              [operList ?? []]
                .flat()
                .flatMap(({ contactName }) => contactName || [])
                .join(', '),
            ],
            ['拜访记录', content],
            photos.length > 0 && ['佐证材料', <Pictures key="files" files={photos} label="拜访佐证图片" />],
            isNextRemind && ['提醒时间', momentWords(record.nextRemindTime)],
            isNextRemind && ['提醒内容', record.nextRemindContent],
          ]}
        />
      </Card>
    );
  });
