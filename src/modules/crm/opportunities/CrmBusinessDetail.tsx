import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { Status } from '@/components/Status';
import { navigate } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { CrmApi } from '../api';
import { CrmRefreshEvents } from '../events';
import { SectionedRecord } from '../parts/SectionedRecord';
import { FollowPlans, FollowRecords, RelatedAnnex, Stakeholders, Team } from '../parts/sections';
import type { OpportunityDetail } from '../records';

/** An opportunity: whom it concerns, what was said and planned, and the way to a quotation. */
export default function CrmBusinessDetail() {
  const { id } = useScreen<'CrmBusinessDetail'>().params;
  return (
    <SectionedRecord
      load={() => CrmApi.opportunityById({ id })}
      deps={[id]}
      events={[CrmRefreshEvents.OPPORTUNITY_REFRESH, CrmRefreshEvents.CONTACT_REFRESH]}
      head={({ opportunityInfo: { name, stage, customername, principal } }) => (
        <section className="flex-none px-4 pt-1 pb-2">
          <h2 className="type-22 leading-snug font-semibold">{name}</h2>
          <p className="type-13 flex flex-wrap items-center gap-2 text-soft">
            {stage && <Status tone="running">{stage}</Status>}
            {[customername, principal && `归属 ${principal}`].filter(Boolean).join(' · ')}
          </p>
        </section>
      )}
      sections={[
        {
          key: 'overview',
          label: '商机概览',
          draw: (record) => <Overview record={record} />,
          actions: (preData) => [
            { text: '更新商机', run: () => navigate('CrmBusinessAdd', { preData }) },
            {
              text: '申请报价',
              run: () => navigate('CrmOfferRequest', { id, name: preData.opportunityInfo.name }),
            },
          ],
        },
        {
          key: 'people',
          label: '干系人',
          draw: ({ opportunityInfo }) => <Stakeholders customerId={opportunityInfo.customerid} recordId={id} />,
          actions: ({ opportunityInfo: item }) => [
            { text: '添加干系人', run: () => navigate('TrackStakeholderAdd', { selectObjects: 6, item }) },
          ],
        },
        {
          key: 'plans',
          label: '跟进计划',
          draw: () => <FollowPlans relationId={id} />,
          actions: (item) => [
            {
              text: '添加跟进计划',
              run: () => navigate('FollowPlanAddForClueOrOpportunity', { item, relationBusiness: 5 }),
            },
          ],
        },
        { key: 'files', label: '相关附件', draw: () => <RelatedAnnex recordId={id} /> },
        { key: 'team', label: '团队成员', draw: () => <Team recordId={id} /> },
      ]}
    />
  );
}

const Overview = ({ record }: { record: OpportunityDetail }) => {
  const { opportunityInfo: opportunity, customerContactStakeholderDto: contact } = record;
  return (
    <>
      <Card title="基本信息">
        <Facts
          rows={[
            ['预计金额', Number(opportunity.estimateprice) ? `${opportunity.estimateprice}万元` : undefined],
            ['赢率', Number(opportunity.winrate) ? `${opportunity.winrate}%` : undefined],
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
