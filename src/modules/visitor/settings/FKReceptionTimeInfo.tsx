/*
 * Edits the start and the end of the daily reception hours in one form. The current hours are read
 * from the company's configuration, `endFault` judges the pair, and the result goes to
 * EditSysConfig without the other settings. After saving, the settings screen is pushed.
 */
import { endFault } from '@/components/form/faults';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { FKApiService, type VisitorConfig } from '../api';
import { hoursOf } from '../parts/hours';
import { SettingsApi } from './api';

/**
 * The id travels with the hours through the form without a field of its own. `send` leaves it out
 * when it is null or missing, as for a company without a configuration.
 */
type Hours = Partial<Pick<VisitorConfig, 'id' | 'startTime' | 'endTime'>>;

/** The hours in which a pass opens the gate. Hours that end before they begin go on past midnight. */
export default function FKReceptionTimeInfo() {
  return (
    <RecordForm<Hours>
      changes
      initial={async () => {
        // The answer can be empty, hence `config?.id`.
        const config = await FKApiService.GetSysConfig();
        return { id: config?.id, ...hoursOf(config) };
      }}
      groups={[
        {
          fields: [
            { name: 'startTime', label: '允许接待开始时间', kind: 'time', placeholder: '请选择', required: true },
            {
              name: 'endTime',
              label: '允许接待结束时间',
              kind: 'time',
              placeholder: '请选择',
              required: true,
              // The end can't be chosen before the start; the returned words give the reason, and
              // undefined leaves the field open.
              blocked: ({ startTime }) =>
                startTime ? undefined : translate('attendance.select_start_time_first_tips'),
            },
          ],
        },
      ]}
      check={({ startTime, endTime }) => ({ endTime: endFault(startTime, endTime) })}
      bottom={
        <p className="type-13 px-4 pt-2 leading-relaxed text-soft">
          在【允许接待时间段】内，访客才可以通过访客通行证进入企业。一般情况下，该时间可以设定为公司上下班时间。若您的企业24小时有接待人员在岗，也可以将接待时间设定为0:00～23:59。
        </p>
      }
      submitText="platform.save_btn"
      send={({ id, ...hours }) => SettingsApi.EditSysConfig({ ...(id && { id }), ...hours })}
      done={{ list: () => void push('FKVisitorSetting') }}
    />
  );
}
