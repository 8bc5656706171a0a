/*
 * Shows one customer as a head, a row of sections and a footer, and offers the actions that fit
 * its ownership. `load` brings the detail, and `isFree` derives from it whether the customer may
 * be claimed or assigned, or rather followed up and returned to the pool. Actions that change the
 * owner check the shown record first and send their request afterwards. Most sections get just the
 * customer's id and load their own rows.
 */
import { PenLine } from 'lucide-react';
import { useRef } from 'react';
import { sayOnPage } from '@/api/failures';
import { asRead } from '@/components/asRead';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { Facts } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Status } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import { momentWords } from '@/utils/momentWords';
import { someId } from '@/utils/someId';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { CrmApi } from '../api';
import { isClosed, SectionedRecord } from '../parts/SectionedRecord';
import { ContactCard, FollowPlans, RelatedAnnex, Rows } from '../parts/sections';
import type { Customer, CustomerDetail as Detail } from '../records';
import { CustomerApi } from './api';
import { BasicInfo } from './BasicInfo';
import { CustomerPicture } from './CustomerCard';
import { intentionName } from './customerFilter';
import { addSalesMembers, assignCustomer, returnToPool, SalesMembers } from './ownership';

/** A customer with everything that is known and planned, and what a salesperson does about them. */
export default function CustomerDetail() {
  const { params, back } = useScreen<'CustomerDetail'>();
  // `chargeId` may be missing, as when the page is opened with an id alone after an edit; the
  // first load then supplies it.
  const { id, chargeId: lastOwner } = params.item;
  /** Whom it had when it was opened: a pool may still name the last one. */
  const owner = useRef(lastOwner);
  // The blue sea and the public pool: the customer is nobody's, until it has another owner.
  const isFree = ({ chargeId }: Customer) =>
    (params.position ?? 0) >= 2 && (!someId(chargeId) || chargeId === owner.current);

  // Serves the first display as well as the check before an action.
  const load = async () => {
    const found = await having(CrmApi.customerInfoFirst({ id }), 'customerInfoListOutputDto');
    // `??=` notes the owner once and later loads leave it alone. Opened from position 3 with owner
    // A, the customer is free as long as A is named; when a reload brings B, `isFree` turns false.
    // Overwriting the note on each load would make B look like the last owner and keep the claim
    // on offer.
    owner.current ??= found?.customerInfoListOutputDto.chargeId ?? '';
    return found;
  };
  /** Before they go to somebody: whose they are may have changed. */
  const asShown = (shown: Detail) => () =>
    asRead(shown, load).catch((error) => {
      // That they are a colleague's now, the server says better when it refuses.
      if (!isClosed(error)) throw error;
      // Swallowing this error lets the caller go on to its request, which the server then refuses
      // by naming the colleague. Other errors are thrown on and stop the action.
      sayOnPage(error);
    });
  // Leaves the page after the toast, since the customer has gone from the list it was opened from
  // to an owner.
  const hasNewOwner = (toast: string) => {
    ToastUtils.success(toast);
    back();
  };
  // Asks, checks, then sends. Declining the question ends it before any request is made.
  const receive = async (shown: Detail) => {
    const { name } = shown.customerInfoListOutputDto;
    if (!(await ask(told`领取${name}？`, { fact: '领取后由您负责跟进。', yes: '领取客户' }))) return;
    // Comes after the question because the record may change while the dialog is open.
    await asShown(shown)();
    // When a colleague was quicker, the page shows that too.
    await CrmApi.customerReceive([id]);
    // Reached only when the claim went through; a refusal throws on the line before and the page
    // stays open.
    hasNewOwner('领取成功');
  };
  const assign = async (shown: Detail) => {
    // The check is passed on as a function, so that `assignCustomer` can run it when the time has
    // come. Without a truthy result nothing is announced and the page stays.
    if (await assignCustomer(shown.customerInfoListOutputDto, asShown(shown))) hasNewOwner('分配成功');
  };
  const addRecord = ({ name }: Customer) => push('CrmFollowRecord', { customer: { id, name } });
  const addPlan = ({ name }: Customer) => push('FollowPlanAdd', { customer: { id, name } });
  // Built from the detail as shown, so the choice of actions follows a reload.
  const actions = (shown: Detail) => {
    const { customerInfoListOutputDto: customer } = shown;
    const { name } = customer;
    // The contact form wants both an associated record and a customer; here the two are the same,
    // so id and name appear twice.
    const item = { id, name, customerid: id, customername: name };
    // `run` is false where ownership rules the action out. Claiming and assigning need a free
    // customer and returning needs one that isn't, so they are never offered together.
    return [
      { text: '领取客户', run: isFree(customer) && (() => receive(shown)) },
      { text: '分配客户', run: isFree(customer) && (() => assign(shown)) },
      { text: '更新客户信息', run: () => push('CustomerAdd', { id }) },
      { text: '添加联系人', run: () => push('TrackStakeholderAdd', { selectObjects: 1, item }) },
      { text: '添加跟进计划', run: () => addPlan(customer) },
      { text: '添加跟进记录', run: () => addRecord(customer) },
      { text: '添加销售成员', run: () => addSalesMembers(customer) },
      { text: '退回公海', danger: true, run: !isFree(customer) && (() => returnToPool(customer, asShown(shown))) },
    ];
  };

  // The loaders of the sections sit inside `draw`, so a section's rows are not asked for before it
  // is drawn. `begin` names the section to open first: adding a contact leads back here with
  // `second`.
  return (
    <SectionedRecord
      load={load}
      deps={[id]}
      begin={params.section}
      actions={actions}
      head={({ customerInfoListOutputDto }) => <Head customer={customerInfoListOutputDto} />}
      sections={[
        { key: 'first', label: '基本信息', draw: (detail) => <BasicInfo detail={detail} /> },
        {
          key: 'second',
          label: '联系人',
          // Both ids are the customer's, since the contacts wanted are those tied to the customer
          // itself.
          draw: () => (
            <Rows
              load={() => CrmApi.customerContactStakeholderSelect({ customerId: id, associationId: id })}
              empty="还没有联系人"
            >
              {(contact) => <ContactCard contact={contact} />}
            </Rows>
          ),
        },
        { key: 'three', label: '跟进计划', draw: () => <FollowPlans relationId={id} /> },
        {
          key: 'four',
          label: '线索',
          // A card leads to the lead's own page, for which the id is enough.
          draw: () => (
            <Rows load={() => CrmApi.clueInfoForCustomer({ id })} empty="还没有线索">
              {(lead) => (
                <LinkCard
                  title={lead.name}
                  state={lead.statusName}
                  rows={[
                    ['线索归属', lead.chargeName],
                    ['最后跟进', momentWords(lead.lastFollowTime)],
                  ]}
                  onPress={() => push('TrackListDetail', { id: lead.id })}
                />
              )}
            </Rows>
          ),
        },
        {
          key: 'five',
          label: '商机',
          // Works like the leads above, with the stage in place of a status and the final offer as
          // an additional row.
          draw: () => (
            <Rows load={() => CrmApi.opportunityInfoForCustomer({ id })} empty="还没有商机">
              {(opportunity) => (
                <LinkCard
                  title={opportunity.name}
                  state={opportunity.stage}
                  rows={[
                    ['商机归属', opportunity.principal],
                    ['最后跟进', momentWords(opportunity.lastFollowerTime)],
                    ['最终报价', opportunity.finalOffer],
                  ]}
                  onPress={() => push('CrmBusinessDetail', { id: opportunity.id })}
                />
              )}
            </Rows>
          ),
        },
        { key: 'six', label: '合同', draw: () => <EmptyView title="还没有合同" /> },
        { key: 'seven', label: '费用', draw: () => <EmptyView title="还没有费用" /> },
        {
          key: 'eight',
          label: '归属记录',
          // A period without an end is the current one and reads 至今.
          draw: () => (
            <Rows load={() => CustomerApi.chargeLogList({ id })} empty="还没有归属记录">
              {(period) => (
                <Card>
                  <Facts
                    rows={[
                      ['归属部门', period.deptName],
                      ['归属人员', period.memberName],
                      ['开始时间', momentWords(period.startTime)],
                      ['截止时间', momentWords(period.endTime) || '至今'],
                    ]}
                  />
                </Card>
              )}
            </Rows>
          ),
        },
        { key: 'nine', label: '附件', draw: () => <RelatedAnnex recordId={id} /> },
        { key: 'ten', label: '销售成员', draw: () => <SalesMembers customerId={id} /> },
        {
          key: 'affiliateCompany',
          label: '关联公司',
          // These cards can't be pressed; they show nothing but a name.
          draw: () => (
            <Rows load={() => CustomerApi.affiliateCompanies({ id })} empty="没有关联公司">
              {({ name }) => <Card className="type-15 p-4">{name}</Card>}
            </Rows>
          ),
        },
      ]}
      footer={(shown) =>
        isFree(shown.customerInfoListOutputDto) ? (
          <>
            <NorBtn text="分配客户" look="plain" className="flex-1" onPress={() => assign(shown)} />
            <NorBtn text="领取客户" className="flex-[1.4]" onPress={() => receive(shown)} />
          </>
        ) : (
          <>
            <NorBtn
              text="加跟进计划"
              look="plain"
              className="flex-1"
              opens={() => addPlan(shown.customerInfoListOutputDto)}
            />
            <NorBtn
              text="写跟进记录"
              icon={<PenLine aria-hidden className="box-20" />}
              className="flex-[1.4]"
              opens={() => addRecord(shown.customerInfoListOutputDto)}
            />
          </>
        )
      }
    />
  );
}

const Head = ({ customer }: { customer: Customer }) => {
  const { name, picUrl, intentionStatus, intentionStatusStr, chargeName, deptName } = customer;
  // The service's own wording comes first; the name is looked up from the number only when that
  // wording is null or undefined.
  const status = intentionStatusStr ?? intentionName(intentionStatus);
  return (
    <section className="flex flex-none flex-wrap items-center gap-x-3 gap-y-1 px-4 pt-1 pb-2">
      <CustomerPicture path={picUrl} />
      <div className="min-w-0 flex-1 basis-[9em]">
        <h2 className="type-22 leading-snug font-semibold">{name}</h2>
        <p className="type-13 flex flex-wrap items-center gap-2 text-soft">
          {status && <Status tone="running">{status}</Status>}
          {chargeName ? [`归属 ${chargeName}`, deptName].filter(Boolean).join(' · ') : '还没有归属人'}
        </p>
      </div>
    </section>
  );
};

interface LinkCardProps {
  title: string;
  state?: string;
  /**
   * A value may be undefined, so callers can pass on fields that a record lacks.
   */
  rows: (readonly [label: string, value: string | undefined])[];
  onPress: () => void;
}
/**
 * Shared by the leads and the opportunities. The status sign is left out when there is no `state`.
 */
const LinkCard = ({ title, state, rows, onPress }: LinkCardProps) => (
  <button
    type="button"
    onClick={onPress}
    className="flex w-full flex-col gap-2 rounded-l bg-card p-4 text-left shadow-card active:opacity-80"
  >
    <span className="flex w-full flex-wrap items-start justify-between gap-2">
      <span className="type-15 min-w-0 flex-1 basis-[9em] font-semibold">{title}</span>
      {state && <Status tone="running">{state}</Status>}
    </span>
    <Facts rows={rows} />
  </button>
);
