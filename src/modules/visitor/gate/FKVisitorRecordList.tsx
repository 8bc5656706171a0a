/*
 * Lists the visits recorded at the gate, one tab for each period, with a button in the head that
 * leads to the self-service passes. A row shows 放行 when `autoPassed` is truthy and 回绝 otherwise.
 * Only rows whose `isORC` is exactly true get the button that opens the visit's people to
 * photograph their cards.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import type { GateRecord } from '../api';
import { VisitCard } from '../parts/VisitCard';
import { GateApi } from './api';

/** The periods, with how many days they go back; without a number everything. */
const periods: [label: string, times?: number][] = [['今天', 0], ['过去7天', 7], ['过去30天', 30], ['全部']];

/** Who has been at the gate, and whether they were let in. */
export default function FKVisitorRecordList() {
  return (
    <ListScreen<GateRecord>
      tabs={periods.map(([label, times]) => ({
        key: label,
        label,
        // `times` is compared with undefined and not tested for truth, because today is 0: 今天
        // sends `{ isAll: false, times: 0 }`, 过去7天 sends 7, and 全部 sends `{ isAll: true }` without
        // a number.
        load: (_, page, size) =>
          GateApi.GetVisitorRecordScanListByPage(
            times === undefined ? { isAll: true } : { isAll: false, times },
            page,
            size,
          ),
      }))}
      empty="没有访客记录"
      rowKey={({ visitorRecordGuid }) => visitorRecordGuid}
      head={{ buttons: [{ label: '自助通行', onPress: () => push('FKVisitorSelfPassRecordList') }] }}
      row={(item) => (
        <VisitCard
          party={item}
          text={item.intervieweeOrgName}
          time={item.createTime}
          exact
          status={item.autoPassed ? ['done', '放行'] : ['refused', '回绝']}
        >
          {item.isORC === true && (
            <NorBtn
              text="拍摄身份证"
              look="plain"
              opens={() => push('FKVisitorSupplementIdCardList', { item, title: '来访人员' })}
            />
          )}
        </VisitCard>
      )}
    />
  );
}
