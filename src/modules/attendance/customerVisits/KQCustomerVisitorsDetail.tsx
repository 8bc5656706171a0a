/*
 * Loads the visit anew by its id, so the item handed over serves only to identify it. The flag
 * isMySelf comes from the list that opened the page: it decides both the heading and whether the
 * edit button is offered. Editing opens the form with just the id, which makes the form load the
 * record for itself.
 */
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Facts } from '@/components/FormRow';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { many } from '@/utils/many';
import { CustomerVisitApi } from './api';

/** One contact with a customer; its writer can change it. */
export default function KQCustomerVisitorsDetail() {
  const { item, isMySelf, title = '' } = useScreen<'KQCustomerVisitorsDetail'>().params;
  // One's own visit needs no name. For somebody else's, the list passes the writer's name as the
  // title, and the heading is built around it.
  useHeader({ title: isMySelf ? '客户详情' : `${title}的拜访计划` });
  return (
    <RecordDetail
      load={() => CustomerVisitApi.GetCustomerInfo({ guid: item.id })}
      deps={[item.id]}
      actions={[
        { text: '编辑', when: () => isMySelf, opens: () => push('KQCustomerVisitReminder', { item: { id: item.id } }) },
      ]}
    >
      {(record) => (
        <>
          <Card>
            <h2 className="type-22 mb-3 font-semibold break-words">{record.name}</h2>
            <Facts
              rows={[
                ['联系方式', record.contactWay],
                ['获取方式', record.accessWay],
                ['客户特征', record.customerCharacteristics],
                ['客户需求', record.customerDemand],
                ['本次联系时间', DateUtils.timeWords(record.startTime)],
                ['下次联系时间', DateUtils.timeWords(record.endTime)],
                ['备注', record.remark],
              ]}
            />
          </Card>
          {many(record.imgurls).length > 0 && (
            <Card title="照片">
              <PhotoStrip photos={many(record.imgurls).map((url) => ({ url }))} />
            </Card>
          )}
        </>
      )}
    </RecordDetail>
  );
}
