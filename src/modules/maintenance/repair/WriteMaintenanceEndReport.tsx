/*
 * Takes the repairman's comment and at most one photo, and finishes the order with them. Before
 * sending, prepare makes sure that there is an order and a position; either one missing stops the
 * report with a message. Once it is saved, the list that fits the order opens at its finished tab.
 */
import { refusal } from '@/api/ApiException';
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { object2FormData } from '@/utils/ComUtils';
import { WBApiService } from '../api';
import { FINISHED } from '../sheets/sheet';
import { NO_PLACE, useWhereabouts } from '../useWhereabouts';
import { RunningOrder } from './running';

interface Report {
  comment: string;
  photos: Photo[];
}

/** What the repairman has done; it ends the repair. */
export default function WriteMaintenanceEndReport() {
  const { item } = useScreen<'WriteMaintenanceEndReport'>().params;
  const { find } = useWhereabouts();
  return (
    <RecordForm<Report>
      initial={{ comment: '', photos: [] }}
      top={<RunningOrder order={item} />}
      groups={[
        {
          title: '维修心得',
          fields: [
            {
              name: 'comment',
              label: '维修心得',
              kind: 'memo',
              required: '请写下维修心得',
              placeholder: '写下维修感想或心得',
            },
          ],
        },
        { title: '照片', fields: [{ name: 'photos', label: '照片', kind: 'photos', max: 1 }] },
      ]}
      submitText="platform.save_btn"
      prepare={async ({ comment, photos }) => {
        // This comes before the position, so nobody is asked for their whereabouts when there is
        // no order to finish.
        if (!item?.id) throw refusal('没有找到这次维修，请再次扫描设备码');
        const place = await find();
        if (!place) throw refusal(NO_PLACE);
        const { longitude: Longitude, latitude: Latitude } = place;
        // The keys are the names of the parts in the request. Image is undefined when no photo was
        // added.
        const report = { SheetId: item.id, Longitude, Latitude, Comment: comment, Image: photos[0] };
        // Nothing is sent yet: prepare returns the function that does it, with the report already
        // fixed.
        return () => WBApiService.FinishSheet(object2FormData(report));
      }}
      // The clock below has nothing to count any more.
      done={{
        toast: '维修已完成',
        close: 2,
        // Type 1 is an upkeep and opens the upkeep list; 0 or a missing type opens the repair
        // list. The tab goes by the status as text.
        list: () => void push(item?.type ? 'UpKeepJobList' : 'MaintenanceJobList', { tab: String(FINISHED) }),
      }}
    />
  );
}
