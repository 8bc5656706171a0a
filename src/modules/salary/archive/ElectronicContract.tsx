/*
 * Lists the companies that myCompanies returns, one card each with the person's post, department
 * and signing date. Loaded makes the request and hands the companies to the function below, which
 * only draws them. A press on any card runs switchTenant.
 */
import { Building2 } from 'lucide-react';
import { myCompanies } from '@/api/companies';
import { FactLines } from '@/components/FormRow';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { RecordCard } from '@/components/RecordCard';
import { switchTenant } from '@/components/signIn/switchTenant';
import { Tile } from '@/components/Tile';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';

/** The companies in which the person has signed; a press leads to another one. */
export default function ElectronicContract() {
  // The same function is given to every card, without the id of its company, so the choice of the
  // company isn't made here. A missing creation time is passed on as it is and never reaches the
  // date formatter, and the company id is the key, so it must be unique in the list.
  return (
    <Loaded load={myCompanies} empty="还没有签约的公司">
      {(companies) => (
        <Page>
          {companies.map(({ id, companyName, createTime, position, departmentName }) => (
            <RecordCard
              key={id}
              sign={<Tile icon={Building2} hue="people" />}
              title={companyName}
              text={
                <FactLines
                  rows={[
                    [translate('platform.sign_post_title'), position],
                    [translate('platform.sign_dept_title'), departmentName],
                  ]}
                />
              }
              who={
                <FactLines
                  rows={[[translate('platform.sign_time_title'), createTime && DateUtils.dayWords(createTime)]]}
                />
              }
              onPress={switchTenant}
            />
          ))}
        </Page>
      )}
    </Loaded>
  );
}
