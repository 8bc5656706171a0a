/*
 * Shows the guard the outcome of a scan and, below it, the visitors whose identity cards are still
 * missing. The answer handed over in `item` picks icon, colours and words and is not asked for
 * again here; the list of visitors is loaded anew from the server. When that fresh list has nobody
 * left without a card, the screen goes back by itself.
 */
import { BadgeCheck, IdCard, type LucideIcon, OctagonX } from 'lucide-react';
import { Card } from '@/components/Card';
import { RetryRow } from '@/components/EmptyView';
import { FormRow } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { Visitors } from '../parts/Visitors';
import { GateApi } from './api';
import { cardsToAdd, verdictOf } from './verdict';

interface Words {
  icon: LucideIcon;
  look: string;
  title: string;
  text?: string;
}
/**
 * The keys are the results of `verdictOf`, so a new verdict does not compile until it has its
 * words here.
 */
const words: Record<ReturnType<typeof verdictOf>, Words> = {
  pass: { icon: BadgeCheck, look: 'bg-good-pale text-good', title: '验证通过，请放行！' },
  cards: {
    icon: IdCard,
    look: 'bg-warm-pale text-warm',
    title: '请点击下方按钮',
    text: '上传所有拜访者的身份证信息',
  },
  refused: { icon: OctagonX, look: 'bg-alert-pale text-alert', title: '验证未通过，请勿放行' },
};

/** What the guard has to do with the visitors whose code was just read. */
export default function FKSecurityGuardValidationResult() {
  const { params, back } = useScreen<'FKSecurityGuardValidationResult'>();
  const { item } = params;
  // The visitors from the scan are shown until the load has answered. The first one's
  // `visitorRecordGuid` is enough to ask for the whole visit; without any visitor `id` is
  // undefined.
  const scanned = cardsToAdd(item?.visitorRecordMembers);
  const id = scanned[0]?.visitorRecordGuid;
  // Cards are added on other screens too, and by other guards: whoever is known already must not be saved over.
  const { data, failed, reload } = useLoad(async () => {
    // Leaving early does more than save a request: after a pass or a refusal there may be no
    // visitor to add a card for, and going on to the empty list below would call `back()` before
    // the guard has read the verdict.
    if (!id) return [];
    const missing = cardsToAdd(await GateApi.GetVisitorRecordMemberList({ id }));
    // With the last card the code opens the gate: the scanner is ready for it.
    if (!missing.length) back();
    return missing;
  });
  // `??` keeps an empty array from the load, so the scanned visitors do not come back once the
  // server has said that nobody is missing.
  const missing = data ?? scanned;
  const verdict = verdictOf(item);
  const { icon: Icon, look, title, text } = words[verdict];
  return (
    <Page footer={verdict === 'cards' && <NorBtn text="拍摄身份证" opens={() => push('FKVisitorRecordList')} />}>
      <Card className="flex flex-col items-center gap-4 px-4 py-10 text-center">
        <span className={`grid size-28 place-items-center rounded-full ${look}`}>
          <Icon aria-hidden className="size-16" strokeWidth={1.6} />
        </span>
        <div role="status">
          <h2 className="type-22 font-semibold text-balance">{title}</h2>
          {text && <p className="type-15 mt-1 text-soft">{text}</p>}
        </div>
      </Card>
      {failed ? (
        <RetryRow error={failed} onRetry={reload} />
      ) : (
        missing.length > 0 && (
          <Visitors
            title="还缺身份证"
            visitors={missing}
            onPress={(member) => push('FKSupplementInfoVisitor', { item: member })}
          />
        )
      )}
      <Card className="px-4 py-1">
        <FormRow label="接待等级">
          <span className="type-17 font-semibold">{item?.receptionLevelName}</span>
        </FormRow>
      </Card>
    </Page>
  );
}
