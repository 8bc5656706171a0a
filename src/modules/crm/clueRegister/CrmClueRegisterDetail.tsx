/*
 * Loads one registered lead by id and shows it in two cards of labelled facts, the lead itself and
 * its first contact. `RecordDetail` gets the loader and calls the function below with what was
 * loaded, so the cards deal only with a present record.
 */
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Facts } from '@/components/FormRow';
import { useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import { ClueRegisterApi } from './api';

export default function CrmClueRegisterDetail() {
  // Only the id comes with the navigation, so the page shows what the server holds and not the
  // list's copy.
  const { id } = useScreen<'CrmClueRegisterDetail'>().params;
  // `clueInfo` is the part the page can't do without, and its fields are read unchecked. The
  // contact may be missing, and its card is then left out.
  return (
    <RecordDetail load={() => having(ClueRegisterApi.getClueRegisterDetail({ id }), 'clueInfo')}>
      {({ clueInfo, customerContactStakeholderDto: contact }) => (
        <>
          <Card title="线索">
            <Facts
              rows={[
                ['线索名称', clueInfo.name],
                ['线索状态', clueInfo.statusName],
                ['线索来源', clueInfo.sourceName],
                ['客户名称', clueInfo.customername],
                ['所在地区', clueInfo.area],
                ['详细地址', clueInfo.address],
                ['线索提供人', clueInfo.providerName],
                ['提供人电话', clueInfo.providerPhone],
              ]}
            />
          </Card>
          {contact && (
            <Card title="首联系人">
              <Facts
                rows={[
                  ['首联系人', contact.name],
                  ['部门职务', contact.positionDictName],
                  ['联系电话', contact.phone],
                  ['微信号码', contact.wechat],
                  ['电子邮箱', contact.email],
                  ['QQ号码', contact.qq],
                ]}
              />
            </Card>
          )}
        </>
      )}
    </RecordDetail>
  );
}
