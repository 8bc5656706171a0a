/*
 * Links to the pay sheets of one, two and three months ago, behind the password check. Months are
 * counted back from the company's clock: in January 2027 the rows are December, November and
 * October 2026, and each passes its count on as `item`.
 */
import { Wallet } from 'lucide-react';
import { EntryList } from '@/components/EntryList';
import { Page } from '@/components/Page';
import { Unlocked } from '@/components/signIn/Unlocked';
import { companyNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';

/** The last three months' pay sheets, in large rows. */
export default function KQSalaryCheckList() {
  return (
    <Unlocked>
      <Page>
        <EntryList
          entries={[1, 2, 3].map((item) => ({
            title: `${DateUtils.valueWords(dayjs(companyNow()).subtract(item, 'month').format('YYYY-MM'))}的工资条`,
            route: 'KQSalaryCheck',
            params: { item },
            icon: Wallet,
            hue: 'people',
          }))}
        />
      </Page>
    </Unlocked>
  );
}
