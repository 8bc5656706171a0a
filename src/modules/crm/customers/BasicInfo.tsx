/*
 * Lays out the first section of a customer's page from a detail that was already loaded. Contact,
 * customer and company data come straight from `detail`, while the visit frequency and the
 * follow-up records are handed just the customer's id. The cards for the main contact and for the
 * company are left out when there is nothing to put in them.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { PersonLine } from '@/components/PersonLine';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import { figureWords } from '../parts/figures';
import { CallKey, FollowRecords } from '../parts/sections';
import type { CustomerDetail, Tag } from '../records';
import { VisitFrequency } from './VisitFrequency';

/**
 * Two tags named A and B become "A、B"; without a list of tags the result is undefined, not a text.
 */
const names = (tags?: Tag[]) => tags?.map(({ name }) => name).join('、');

/** What is known of a customer, and what was talked about last. */
export const BasicInfo = ({ detail }: { detail: CustomerDetail }) => {
  // The contact may be missing, hence the `contact?.name` below before its card is drawn.
  const { customerInfoListOutputDto: customer, customerContactStakeholderDto: contact } = detail;
  // Built ahead of the markup so that the card can be dropped when no row has a value. The guard
  // on `scale` keeps a missing number from being shown as "undefined人", while "50" gives "50人".
  const company = [
    ['法定代表人', customer.legalMan],
    ['注册资本', figureWords(customer.registeredCapital, '万元')],
    ['企业类型', customer.econKind],
    ['成立日期', customer.establishTime && DateUtils.dayWords(customer.establishTime)],
    ['人员规模', customer.scale && `${customer.scale}人`],
    ['年产值', figureWords(customer.annualOutput, '万元')],
    ['主营业务', customer.mainBusiness],
    ['公司简介', customer.companyProfile],
    ['开户银行', customer.bankDeposit],
    ['账户名称', customer.accountName],
    ['银行账号', customer.accountOpening],
    ['税号', customer.dutyParagraph],
  ] as const;
  return (
    <>
      {contact?.name && (
        <Card title="主要联系人">
          <PersonLine name={contact.name} note={[contact.positionDictName, contact.phone].filter(Boolean).join(' · ')}>
            <CallKey phone={contact.phone} name={contact.name} />
          </PersonLine>
        </Card>
      )}
      <Card title="客户资料">
        <Facts
          rows={[
            ['客户简称', customer.shortName],
            ['客户编号', customer.code],
            ['客户类别', customer.categoryName],
            ['客户行业', customer.industryName],
            ['客户来源', customer.sourceName],
            ['客户标签', names(customer.tags)],
            ['所在地区', customer.area],
            ['详细地址', customer.address],
            ['客户需求', customer.demand],
            ['提供人', [customer.providerName, customer.providerPhone].filter(Boolean).join(' · ')],
            ['最近跟进', momentWords(customer.finalFollowTime)],
          ]}
        />
      </Card>
      <VisitFrequency customerId={customer.id} />
      <FollowRecords relationId={customer.id} relationType={0} />
      {company.some(([, value]) => value) && (
        <Card title="企业信息">
          <Facts rows={company} />
        </Card>
      )}
    </>
  );
};
