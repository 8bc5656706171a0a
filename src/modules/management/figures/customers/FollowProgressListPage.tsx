/*
 * Pages through the customers of one stage and shows each as a card with its figures and steps.
 * Pressing a card hands the whole customer on to CustomerFollowRecordPage, which needs the
 * relation's id and type to ask for records and the plans to fall back on. A change of stageId
 * loads the list anew.
 */
import { quiet } from '@/api/Request';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { Steps } from '@/components/Steps';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { FigureCard } from '../../parts/FigureCard';
import { type FollowedCustomer, FollowUpApi } from './api';

/** Whom the sales people are winning, and how far they have come with each. */
export default function FollowProgressListPage() {
  const { stageId } = useScreen<'FollowProgressListPage'>().params;
  return (
    <ListScreen<FollowedCustomer>
      deps={[stageId]}
      load={(_, page, size) => FollowUpApi.GetFollowProgressPage({ stageId }, page, size, quiet)}
      rowKey={({ relationId }) => String(relationId)}
      row={(customer) => <FollowCard customer={customer} />}
      empty={<EmptyView title="没有跟进中的客户" />}
    />
  );
}

/**
 * An amount of 0 is still shown, as '0万'; only an undefined one leaves the side empty. A lone step
 * is given to Steps as 1 whatever currentStep says, and several steps without a currentStep are
 * given -1. The steps are left out altogether when there are none.
 */
const FollowCard = ({ customer }: { customer: FollowedCustomer }) => {
  const { title = '--', customerName, contactName, amount, lastFollowTime, owner, steps, currentStep } = customer;
  return (
    <FigureCard
      title={title}
      side={amount !== undefined && <b className="type-17 font-semibold">{`${amount}万`}</b>}
      figures={[
        ['客户', customerName || '--'],
        ['联系人', contactName || '--'],
        ['负责人', owner || '--'],
        ['最近跟进', lastFollowTime ? DateUtils.dayWords(lastFollowTime) : '--'],
        ['跟进计划', `${customer.followCount ?? 0}项`],
      ]}
      onPress={() => push('CustomerFollowRecordPage', { customer })}
      spoken={`${title}，查看跟进记录`}
    >
      {Array.isArray(steps) && steps.length > 0 && (
        <div className="mt-3">
          <p className="type-13 mb-1.5 text-soft">进度节点</p>
          <Steps inCard names={steps} now={steps.length === 1 ? 1 : (currentStep ?? -1)} />
        </div>
      )}
    </FigureCard>
  );
};
