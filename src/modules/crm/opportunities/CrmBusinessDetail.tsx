/*
 * Shows one opportunity and leads on to changing it or asking for a quotation. PursuitDetail gets
 * the loader, the summary for the head and the overview tab, and Overview draws the facts and the
 * follow-up records. Both actions hand on only the id, so the next screen loads the record for
 * itself.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import { CrmApi } from '../api';
import { figureWords } from '../parts/figures';
import { PursuitDetail } from '../parts/PursuitDetail';
import { FollowRecords } from '../parts/sections';
import type { OpportunityDetail } from '../records';

/** An opportunity: whom it concerns, what was said and planned, and the way to a quotation. */
export default function CrmBusinessDetail() {
  const { id, section } = useScreen<'CrmBusinessDetail'>().params;
  return (
    <PursuitDetail
      id={id}
      begin={section}
      load={() => having(CrmApi.opportunityById({ id }), 'opportunityInfo')}
      about={({ opportunityInfo: record }) => ({ record, state: record.stage, owner: record.principal })}
      overview={{
        label: '商机概览',
        draw: (record) => <Overview record={record} />,
        // The record isn't consulted here, unlike for a lead: both actions are offered whatever
        // the stage or the quotation state.
        actions: () => [
          { text: '更新商机', run: () => push('CrmBusinessAdd', { id }) },
          { text: '申请报价', run: () => push('CrmOfferRequest', { id }) },
        ],
      }}
      addPerson="添加干系人"
      selectObjects={6}
      relationBusiness={5}
    />
  );
}

/**
 * Amount and win rate pass through figureWords with their units instead of being shown as stored.
 * The contact may be missing, which leaves its rows without a value.
 */
const Overview = ({ record }: { record: OpportunityDetail }) => {
  // The id for the follow-up records is the opportunity's own, and relationType 2 has to go with
  // it; the lead screen passes 1 with the id of a lead.
  const { opportunityInfo: opportunity, customerContactStakeholderDto: contact } = record;
  return (
    <>
      <Card title="基本信息">
        <Facts
          rows={[
            ['预计金额', figureWords(opportunity.estimateprice, '万元')],
            ['赢率', figureWords(opportunity.winrate, '%')],
            ['认定状态', opportunity.offerStatusName],
            ['线索提供人', opportunity.providerName],
            ['提供人电话', opportunity.providerPhone],
            ['首联系人', contact?.name],
            ['部门职务', contact?.positionDictName],
            ['联系电话', contact?.phone],
            ['电子邮箱', contact?.email],
            ['微信号码', contact?.wechat],
            ['QQ号码', contact?.qq],
            ['所在地区', opportunity.area],
            ['详细地区', opportunity.address],
          ]}
        />
      </Card>
      <FollowRecords relationId={opportunity.id} relationType={2} />
    </>
  );
};
