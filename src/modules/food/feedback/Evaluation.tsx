import type { Field } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { FeedbackApi } from './api';
import { Rate } from './Rate';

interface Draft {
  starValue: number;
  /** The chosen tags in the order of choosing: their ids, in a stored evaluation their names. */
  tags: string[];
  Reason?: string | null;
}

interface EvaluationProps {
  order: { id: string; mealName?: string };
  /** It was sent and is read again. */
  readOnly?: boolean;
}

/** The place of the finished orders' tab, for the route's `index`. */
const EATEN = 1;

/** A stored score in the steps that the stars can show. */
const inHalves = (score: number | null | undefined) => Math.round((Number(score) || 0) * 2) / 2;

async function stored(orderid: string): Promise<Draft> {
  const { score, tagNames, suggestion } = (await FeedbackApi.GetEvaluation({ orderid })) ?? {};
  return { starValue: inHalves(score), tags: tagNames ?? [], Reason: suggestion };
}

const tagField: Field<Draft> = {
  name: 'tags',
  label: '印象',
  kind: 'choice',
  many: true,
  look: 'boxes',
  load: async () => (await FeedbackApi.GetTags()).map(({ id, name }) => ({ value: id, label: name })),
};
const readTags: Field<Draft> = {
  ...{ name: 'tags', label: '印象', kind: 'choice', many: true },
  options: ({ tags }) => tags.map((name) => ({ value: name, label: name })),
};

/** How a meal tasted: stars, tags, and a word to the kitchen. */
export function Evaluation({ order, readOnly }: EvaluationProps) {
  const title = readOnly ? `${order.mealName ?? ''} 用餐打分` : '请为本次用餐打分';
  return (
    <RecordForm<Draft>
      initial={readOnly ? () => stored(order.id) : { starValue: 5, tags: [] }}
      readOnly={readOnly}
      groups={[
        {
          fields: [
            {
              name: 'starValue',
              label: title,
              kind: 'custom',
              draw: ({ starValue }, set) => (
                <div className="flex flex-col items-center gap-3 py-4">
                  <h2 className="type-17 font-semibold">{title}</h2>
                  <Rate
                    value={starValue}
                    iconSpace={12}
                    enableHalf={false}
                    label={title}
                    onChange={readOnly ? undefined : set}
                  />
                </div>
              ),
            },
          ],
        },
        { when: ({ tags }) => !readOnly || tags.length, fields: [readOnly ? readTags : tagField] },
        {
          when: ({ Reason }) => !readOnly || Reason,
          fields: [
            {
              name: 'Reason',
              label: '给后厨的话',
              kind: 'memo',
              placeholder: '给后厨的留言板，您可以写下你的好评...',
            },
          ],
        },
      ]}
      send={({ starValue, tags, Reason }) =>
        FeedbackApi.EvaluateOrder({ orderId: order.id, tags, score: starValue, suggestion: Reason || null })
      }
      done={{
        toast: '点评成功',
        list: () => void push('FSSchoolMyOrderList', { index: EATEN }),
      }}
    />
  );
}
