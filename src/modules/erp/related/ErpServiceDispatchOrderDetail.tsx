/*
 * Loads a service order by its id and shows it on two cards, the order itself and then the
 * customer. The codes for job type and priority are turned into words by the tables below. The
 * region joins whichever of province, city, county and street are filled, so a gap leaves no
 * double space.
 */
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Facts } from '@/components/FormRow';
import { PhoneNumber } from '@/components/PhoneNumber';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { RelatedApi, type ServiceOrder } from './api';

/**
 * A missing type is looked up as 0, which has no entry, so the row gets no value; an unknown
 * number ends the same way. The priorities work alike.
 */
const jobTypes: Record<number, string> = { 1: '普通派工', 2: '工程派工' };
const priorities: Record<number, string> = { 1: '普通', 2: '紧急', 3: '缓慢' };

/** The service order that a cost belongs to. */
export default function ErpServiceDispatchOrderDetail() {
  // Only the id is taken from the relation, so one that was stored with little more than its name
  // can still be opened.
  const { relationId: id } = useScreen<'ErpServiceDispatchOrderDetail'>().params.preData;
  return (
    <RecordDetail<ServiceOrder> load={() => RelatedApi.serviceJobInfo({ id })}>
      {(order) => (
        <>
          <Card title={order.code}>
            <Facts
              rows={[
                ['开单日期', order.billDate && DateUtils.dayWords(order.billDate)],
                ['服务类型', order.serviceType],
                ['派工类型', jobTypes[order.jobType ?? 0]],
                ['项目工程', order.projectName],
                ['受理方式', order.serviceWay],
                ['优先级', priorities[order.priority ?? 0]],
                ['服务需求', order.demand],
              ]}
            />
          </Card>
          <Card title={order.cusName}>
            <Facts
              rows={[
                ['联系人', order.cusContactName],
                [
                  '联系电话',
                  order.cusContactPhone && (
                    <PhoneNumber
                      phone={order.cusContactPhone}
                      name={order.cusContactName}
                      className="type-15 -my-3 text-link"
                    />
                  ),
                ],
                ['客户地址', order.cusAddress],
                ['所在地区', [order.province, order.city, order.county, order.street].filter(Boolean).join(' ')],
              ]}
            />
          </Card>
        </>
      )}
    </RecordDetail>
  );
}
