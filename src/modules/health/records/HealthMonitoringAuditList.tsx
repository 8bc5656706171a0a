/*
 * Shows the checks that the signed-in monitor made on one day, today unless the filter names
 * another. One request brings the day's figures and all its records; load parts them, so that the
 * figures go to the card at the top and the records become rows in two sections. Both the order of
 * the rows and the section of each record rest on isWell, so they have to change together.
 */
import { me } from '@/api/me';
import { Card } from '@/components/Card';
import { Figure, Figures } from '@/components/Figure';
import { ListScreen } from '@/components/list/ListScreen';
import { PersonLine } from '@/components/PersonLine';
import { PhoneNumber } from '@/components/PhoneNumber';
import { useToday } from '@/components/useToday';
import { translate } from '@/translations';
import { momentWords } from '@/utils/momentWords';
import { type ConfirmConditionRecord, JKApiService } from '../api';
import { isWell, SymptomTags } from './SymptomTags';

/**
 * Both are optional, because a day without an answer brings no figures.
 */
interface Counts {
  totalPeople?: number;
  unusualPeople?: number;
}

/** Whom one has checked on a day, and how many of them weren't well. */
export default function HealthMonitoringAuditList() {
  const today = useToday();
  return (
    <ListScreen<ConfirmConditionRecord, { conditionDate: string }, Counts>
      load={async ({ conditionDate = today }) => {
        const { userGuid: operatorId } = await me();
        const day = await JKApiService.GetConfirmConditionList({ conditionDate, operatorId });
        // Whatever isn't the list of records stays in counts and reaches the top card. An empty
        // answer gives no rows and no figures.
        const { confirmConditionListDtos, ...counts } = day ?? {};
        const all = confirmConditionListDtos ?? [];
        // The unwell come first, and each group keeps the order of the server: well A, unwell B,
        // well C, unwell D becomes B, D, A, C. Each section is thereby one unbroken run of rows.
        const rows = [...all.filter((record) => !isWell(record)), ...all.filter(isWell)];
        // The whole day arrives at once, so the total is simply the number of rows and there is no
        // further page to ask for.
        return { ...counts, rows, total: rows.length };
      }}
      filter={{
        fields: [{ name: 'conditionDate', label: 'health.date_title', kind: 'date', required: true, max: () => today }],
        start: { conditionDate: today },
      }}
      top={(day) =>
        day && (
          <Card>
            <Figures>
              <Figure
                label={translate('health.monitoring_total_nums')}
                value={day.totalPeople}
                unit="人"
                look="type-28"
              />
              <Figure
                label={translate('health.monitoring_abnormal_number')}
                value={day.unusualPeople}
                unit="人"
                look={`type-28 ${day.unusualPeople ? 'text-alert' : ''}`}
              />
            </Figures>
          </Card>
        )
      }
      rowKey={({ id, operatorName, createTime }) => id ?? operatorName + createTime}
      sections={{
        of: (record) => (isWell(record) ? 'health.body_health' : 'health.abnormal_details'),
        // The first record speaks for its section, as all records in it give the same answer to
        // isWell.
        head: ([first]) => (
          <h2 className="type-17 px-1 pt-2 font-semibold">
            {translate(first && isWell(first) ? 'health.body_health' : 'health.abnormal_details')}
          </h2>
        ),
      }}
      row={(record) => <PersonRow record={record} />}
    />
  );
}

/**
 * One checked person with the time and the symptoms; the phone number appears only where the
 * record has one.
 */
const PersonRow = ({ record }: { record: ConfirmConditionRecord }) => {
  const { operatorName, createTime, phone } = record;
  return (
    <div className="flex flex-wrap items-center gap-x-2 px-3 py-2">
      <div className="min-w-0 flex-1 basis-[11em]">
        <PersonLine name={operatorName} note={momentWords(createTime)}>
          <SymptomTags {...record} />
        </PersonLine>
      </div>
      {phone && <PhoneNumber phone={phone} name={operatorName} />}
    </div>
  );
};
