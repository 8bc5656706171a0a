/*
 * Shows the two reward rules as cards; pressing a card pushes the route where that rule is edited.
 * Only the monthly limit comes from the server, out of the visit rules, while the texts are
 * constants of rules.ts.
 */
import { Crown, Handshake } from 'lucide-react';
import { Page } from '@/components/Page';
import { RecordCard } from '@/components/RecordCard';
import { Tile } from '@/components/Tile';
import { useLoad } from '@/components/useLoad';
import { yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { RuleApi } from './api';
import { INTENTION_RULE, VISIT_RULE } from './rules';

/** What salespeople earn beside their sales. */
export default function CrmRule() {
  const { data } = useLoad(() => RuleApi.visitCustomerOutput());
  // NaN while there is no data or no limit; NaN > 0 is false, so the card names a limit only when
  // it is above zero.
  const limit = Number(data?.totalAmount);
  return (
    <Page>
      <RecordCard
        sign={<Tile icon={Handshake} hue="sales" />}
        title="拜访对象奖励规则"
        text={VISIT_RULE}
        who={limit > 0 && `当月奖励合计上限 ${yuan(limit)}`}
        onPress={() => push('CrmRuleVisitCustomer')}
      />
      <RecordCard
        sign={<Tile icon={Crown} hue="sales" />}
        title="意向客户奖励规则"
        text={INTENTION_RULE}
        onPress={() => push('CrmRuleIntentionCustomer')}
      />
    </Page>
  );
}
