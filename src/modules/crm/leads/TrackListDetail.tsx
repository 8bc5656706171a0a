import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { Status } from '@/components/Status';
import { navigate } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { CrmApi } from '../api';
import { CrmRefreshEvents } from '../events';
import { SectionedRecord } from '../parts/SectionedRecord';
import { FollowPlans, FollowRecords, RelatedAnnex, Stakeholders, Team } from '../parts/sections';
import type { LeadDetail } from '../records';
import { conversionFault } from './leadStatuses';

const convert = (record: LeadDetail) => {
  const fault = conversionFault(record.clueInfo.statusName);
  if (fault) ToastUtils.info(fault, 1);
  else navigate('CrmBusinessAdd', { clueInfo: record });
};

/** A lead: what the customer needs, whom it concerns, what was said and what is planned. */
export default function TrackListDetail() {
  const { id } = useScreen<'TrackListDetail'>().params;
  return (
    <SectionedRecord
      load={() => CrmApi.crmClueDetailById({ id })}
      deps={[id]}
      events={[CrmRefreshEvents.LEAD_REFRESH, CrmRefreshEvents.CONTACT_REFRESH]}
      head={({ clueInfo: { name, statusName, customername, chargeName } }) => (
        <section className="flex-none px-4 pt-1 pb-2">
          <h2 className="type-22 leading-snug font-semibold">{name}</h2>
          <p className="type-13 flex flex-wrap items-center gap-2 text-soft">
            {statusName && <Status tone="running">{statusName}</Status>}
            {[customername, chargeName && `归属 ${chargeName}`].filter(Boolean).join(' · ')}
          </p>
        </section>
      )}
      sections={[
        {
          key: 'overview',
          label: '线索概览',
          draw: (record) => <Overview record={record} />,
          actions: (record) => [
            { text: '更新线索', run: () => navigate('TrackAdd', { trackItem: record }) },
            { text: '转为商机', run: () => convert(record) },
          ],
        },
        {
          key: 'people',
          label: '干系人',
          draw: ({ clueInfo }) => <Stakeholders customerId={clueInfo.customerid} recordId={id} />,
          actions: ({ clueInfo }) => [
            { text: '新增联系人', run: () => navigate('TrackStakeholderAdd', { selectObjects: 5, item: clueInfo }) },
          ],
        },
        {
          key: 'plans',
          label: '跟进计划',
          draw: () => <FollowPlans relationId={id} />,
          actions: (item) => [
            {
              text: '添加跟进计划',
              run: () => navigate('FollowPlanAddForClueOrOpportunity', { item, relationBusiness: 15 }),
            },
          ],
        },
        { key: 'files', label: '相关附件', draw: () => <RelatedAnnex recordId={id} /> },
        { key: 'team', label: '团队成员', draw: () => <Team recordId={id} /> },
      ]}
    />
  );
}

const Overview = ({ record: { clueInfo, customerContactStakeholderDto: contact } }: { record: LeadDetail }) => (
  <>
    <Card title="需求描述">
      <p className="type-15 whitespace-pre-line">{clueInfo.describe || '-'}</p>
    </Card>
    <Card title="基本信息">
      <Facts
        rows={[
          ['首联系人', contact?.name],
          ['部门职务', contact?.positionDictName],
          ['联系电话', contact?.phone],
          ['电子邮箱', contact?.email],
          ['微信号码', contact?.wechat],
          ['QQ号码', contact?.qq],
          ['线索来源', clueInfo.sourceName],
          ['提供人', [clueInfo.providerName, clueInfo.providerPhone].filter(Boolean).join(' · ')],
          ['所在地区', clueInfo.area],
          ['详细地区', clueInfo.address],
        ]}
      />
    </Card>
    <FollowRecords relationId={clueInfo.id} relationType={1} />
  </>
);
