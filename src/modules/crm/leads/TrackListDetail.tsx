/*
 * Shows one lead and offers the ways onward from it: changing it or turning it into an
 * opportunity. PursuitDetail is given the loading, a summary for the head and the overview tab,
 * while Overview draws the facts and the follow-up records. The conversion rule in conversionFault
 * is asked twice, once for the look of the button and once when it is pressed.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import { ToastUtils } from '@/utils/toast';
import { CrmApi } from '../api';
import { PursuitDetail } from '../parts/PursuitDetail';
import { FollowRecords } from '../parts/sections';
import type { LeadDetail } from '../records';
import { conversionFault, leadTone } from './leadStatuses';

/**
 * A lead that is already converted, or invalid, gets the reason as a toast and stays on this
 * screen. Otherwise only the id travels on, and CrmBusinessAdd loads the lead again by it.
 */
const convert = (record: LeadDetail) => {
  const fault = conversionFault(record.clueInfo.statusName);
  if (fault) ToastUtils.info(fault, 1);
  else push('CrmBusinessAdd', { leadId: record.clueInfo.id });
};

/** A lead: what the customer needs, whom it concerns, what was said and what is planned. */
export default function TrackListDetail() {
  const { id, section } = useScreen<'TrackListDetail'>().params;
  return (
    <PursuitDetail
      id={id}
      begin={section}
      load={() => having(CrmApi.crmClueDetailById({ id }), 'clueInfo')}
      about={({ clueInfo: record }) => ({
        record,
        state: record.statusName,
        tone: leadTone(record.statusName),
        owner: record.chargeName,
      })}
      overview={{
        label: '线索概览',
        draw: (record) => <Overview record={record} />,
        // The conversion stays in the list for a closed lead too, but without main, so that
        // pressing it can still tell why it is refused.
        actions: (record) => [
          { text: '更新线索', run: () => push('TrackAdd', { id }) },
          { text: '转为商机', run: () => convert(record), main: !conversionFault(record.clueInfo.statusName) },
        ],
      }}
      addPerson="新增联系人"
      selectObjects={5}
      relationBusiness={15}
    />
  );
}

/**
 * The contact may be absent, hence the optional chaining in its rows. Name and phone of the
 * provider share one row, and filter(Boolean) keeps a missing one from leaving a stray separator.
 */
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
