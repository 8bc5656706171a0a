/*
 * Lists the companies that myCompanies gives and leads from each to QGAddCompanyFileData, passing
 * the whole company as item. That screen takes its title from companyName and part of its storage
 * key from id, so the items need both. The notes themselves are not read here.
 */
import { Building2 } from 'lucide-react';
import { myCompanies } from '@/api/companies';
import { EntryList } from '@/components/EntryList';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';

/** The companies in which the person is registered, each with notes that stay on this phone. */
export default function QGCompanyFileData() {
  return (
    <Loaded load={myCompanies} empty="没有公司">
      {(companies) => (
        <Page>
          <p className="type-13 px-1 text-soft">
            提示：当前页面所有存储的数据，仅限您本人使用，不会上传平台服务器，请放心使用。当您卸载app时，当前页面存储的数据也会丢失，请谨慎卸载。
          </p>
          <EntryList
            entries={companies.map((item) => ({
              icon: Building2,
              hue: 'people',
              title: item.companyName,
              route: 'QGAddCompanyFileData',
              params: { item },
            }))}
          />
        </Page>
      )}
    </Loaded>
  );
}
