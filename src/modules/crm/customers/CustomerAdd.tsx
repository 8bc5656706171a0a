/*
 * Holds one form for three tasks, told apart by the screen's parameters: with `id` it changes a
 * customer, with `latentItem` it turns potential information into one, and with neither it enters
 * a new one. The draft is loaded or made up first; while it is edited, `onChange` fills in company
 * data from the register and keeps address, map place and region in step. On saving, `prepare`
 * makes the body and chooses the request for the task.
 */
import { useRef } from 'react';
import { taken } from '@/api/ApiException';
import type { FieldGroup, Suggestion } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { AppConstants } from '@/config/AppConstants';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import { phonesIn } from '@/utils/phones';
import { CrmApi } from '../api';
import { chosenField, colleagues, departments } from '../parts/choices';
import { contactFields, contactNames, longAgo } from '../parts/contact';
import { isOwn, whoAmI } from '../parts/me';
import { tagField } from '../parts/TagSheet';
import { useControlId } from '../parts/useControlId';
import type { PotentialInfo } from '../records';
import { CustomerApi } from './api';
import { categories, intentionStatuses } from './customerFilter';
import {
  type ContactCard,
  type CustomerDraft,
  customerBody,
  draftOfCustomer,
  draftOfProspect,
  flattenIndustryTree,
  fromRegister,
  hasCards,
  hasFixedStatus,
} from './customerForm';
import { placeAtPoint, placeOfAddress } from './place';

/** The place at which the map starts for a customer without one. */
const MAP_START = { latitude: 30.677233, longitude: 121.015142 };

/** Not every service tells what belongs to what. */
const industries = {
  title: '客户行业',
  // A tree that fails or comes back empty is replaced by the flat list, where `above` stays empty.
  // In both cases `code` is preferred as the id, and the entry's own id serves when there is no
  // code.
  async load() {
    const tree = flattenIndustryTree(await CustomerApi.customerIndustryTree({ showError: false }).catch(() => []));
    const all = tree.length ? tree : (await CrmApi.customerIndustryCombo()).map((each) => ({ ...each, above: '' }));
    return all.map(({ id, code = id, text, above }) => ({ id: code, text, above }));
  },
  note: ({ above }: { above: string }) => above,
};

/** Companies of the register whose name begins like what is typed. */
const companies = async (typed: string): Promise<Suggestion<CustomerDraft>[]> => {
  // A single character is not sent to the register, as it would match too much.
  if (typed.length < 2) return [];
  const found = await CustomerApi.pageList({ name: typed }, { showError: false });
  // Besides its text, a suggestion puts the whole `enterprise` into the draft; that is how
  // `onChange` later recognises a company that was taken from the register.
  return (found?.result ?? []).map((enterprise) => ({ text: enterprise.name, fill: { enterprise } }));
};

/** An address goes with its place. */
const placeNames = ['address', 'place', 'latitude', 'longitude', 'region', 'placeNote'] as const;

/**
 * Used for changing a customer; the words passed to `taken` are for a record that is gone.
 */
async function loadCustomer(id: string) {
  const known = await having(CrmApi.customerInfoFirst({ id }), 'customerInfoListOutputDto');
  return taken(known, '记录不存在或已被删除');
}

/**
 * Both questions run at the same time, and the sources are asked for only when there is a
 * prospect. Failing sources merely leave the source empty, whereas a failing `whoAmI` fails the
 * whole draft. Owner, department and source stand after the prospect's values and so replace them;
 * the source is found by comparing its text with the prospect's `sourceName`.
 */
async function newDraft(prospect?: PotentialInfo): Promise<CustomerDraft> {
  const [me, sources] = await Promise.all([whoAmI(), prospect ? CrmApi.customerSourceCombo().catch(() => []) : []]);
  return {
    ...(prospect && draftOfProspect(prospect)),
    owner: me && { id: me.id, text: me.realName },
    department: me?.deptId ? { id: me.deptId, text: me.deptTitle ?? '' } : undefined,
    source: sources.find(({ text }) => text === prospect?.sourceName),
  };
}

/** Enters a customer, changes one, or makes one of potential information. */
export default function CustomerAdd() {
  const { id, latentItem } = useScreen<'CustomerAdd'>().params;
  const { uploadImageService, filesRoot } = useControlId();
  // Counts the changes of the address. It is a ref because the number must outlast a render
  // without causing one.
  const typed = useRef(0);
  /** False for what was typed over within a moment: only a whole address is looked up. */
  const isTyped = async () => {
    // Two changes 200 ms apart take turns 1 and 2. When the first wakes after its 500 ms, the
    // counter stands at 2, so it yields false; the second still finds its own number and yields
    // true.
    const turn = ++typed.current;
    await new Promise((resume) => setTimeout(resume, 500));
    return turn === typed.current;
  };
  useHeader({ title: id ? '更新客户信息' : latentItem ? '转为客户' : '添加客户' });
  // Changing and converting both count as not new, which affects the contact cards and whether a
  // status is required.
  const isNew = !id && !latentItem;
  // The cards for several contacts and the group for one main contact exclude each other, since
  // both groups ask this function.
  const showsCards = (draft: CustomerDraft) => isNew && hasCards(draft);

  const groups: FieldGroup<CustomerDraft>[] = [
    {
      fields: [
        { name: 'name', label: '客户名称', kind: 'text', required: true, suggest: companies },
        { name: 'shortName', label: '客户简称', kind: 'text', required: true },
        chosenField('category', { title: '客户类别', load: categories }, { required: '请选择客户类别' }),
        chosenField('industry', industries, { required: '请选择客户行业' }),
      ],
    },
    {
      title: '主要联系人',
      // The exact opposite of the next group's condition, so one of the two is shown at a time.
      when: (draft) => !showsCards(draft),
      fields: contactFields<CustomerDraft>(phonesIn(latentItem?.phone), '请输入联系人姓名'),
    },
    {
      title: '联系人',
      note: '来自工商信息，请补充',
      when: showsCards,
      fields: [
        {
          name: 'contacts',
          label: '联系人',
          kind: 'rows',
          fixed: true,
          // Until a name is typed the card is headed 联系人; position and phone join the note as far
          // as they are known.
          line: ({ contactName = '', phone, position }) => ({
            title: contactName || '联系人',
            note: [position?.text, phone].filter(Boolean).join(' · '),
            face: true,
          }),
          fields: contactFields<ContactCard>([], '请输入联系人姓名'),
        },
      ],
    },
    {
      title: '地址',
      // `placeNote` belongs to the looked-up place and is cleared together with it in `onChange`.
      note: ({ placeNote }) => placeNote ?? '',
      fields: [
        { name: 'address', label: '详细地址', kind: 'text', required: '请选择客户详细地址' },
        {
          name: 'place',
          label: '地图位置',
          placeholder: '在地图上选择',
          ...pickedOn('WorkOutsideSignAddress2', {
            // Coordinates that are missing or no numbers become NaN, which is falsy, so the map
            // opens at `MAP_START`. Latitude and longitude fall back separately.
            params: ({ address, latitude, longitude }: CustomerDraft) => ({
              type: AppConstants.COUNTRYWIDE_ADDRESS_ADJUST,
              loc: {
                name: address,
                latitude: Number(latitude) || MAP_START.latitude,
                longitude: Number(longitude) || MAP_START.longitude,
              },
            }),
            text: ({ name }) => name,
          }),
        },
        { name: 'region', label: '所在地区', kind: 'region', required: '请选择客户所在地区' },
      ],
    },
    {
      title: '客户照片',
      when: () => !latentItem,
      fields: [{ name: 'photos', label: '客户照片', kind: 'photos', max: 1, upload: uploadImageService }],
    },
    {
      title: '归属与来源',
      fields: [
        {
          name: 'status',
          label: '客户状态',
          kind: 'choice',
          look: 'sheet',
          // One who has bought, or was lost, keeps that status.
          options: (draft) =>
            intentionStatuses.filter(({ value }) => value <= 5 || (hasFixedStatus(draft) && value === draft.status)),
          required: isNew && '请选择客户状态',
          // A conversion doesn't show the status at all.
          when: () => !latentItem,
          // A fixed status stays in the options above so that it can be displayed, but it can't be
          // exchanged for another.
          blocked: (draft) => (hasFixedStatus(draft) ? '该客户状态不可编辑' : undefined),
        },
        chosenField('source', { title: '客户来源', load: () => CrmApi.customerSourceCombo() }),
        chosenField('owner', colleagues, { label: '归属人' }),
        chosenField('department', departments, { label: '归属部门' }),
        tagField('tags', { label: '客户标签' }),
        { name: 'providerName', label: '信息提供人', kind: 'text' },
        { name: 'providerPhone', label: '提供人电话', kind: 'phone' },
      ],
    },
    {
      title: '企业信息',
      fields: [
        { name: 'legalMan', label: '法定代表人', kind: 'text' },
        { name: 'registeredCapital', label: '注册资本（万元）', kind: 'text' },
        { name: 'econKind', label: '企业类型', kind: 'text' },
        { name: 'establishTime', label: '成立日期', kind: 'date', ...longAgo },
        { name: 'scale', label: '人员规模', kind: 'text', unit: '人' },
        { name: 'annualOutput', label: '年产值（万元）', kind: 'text' },
        { name: 'mainBusiness', label: '主营业务', kind: 'text' },
        { name: 'companyProfile', label: '公司简介', kind: 'memo' },
        { name: 'demand', label: '客户需求', kind: 'memo' },
      ],
    },
    {
      title: '开票信息',
      fields: [
        { name: 'bankDeposit', label: '开户银行', kind: 'text' },
        { name: 'accountName', label: '账户名称', kind: 'text' },
        { name: 'accountOpening', label: '银行账号', kind: 'text' },
        { name: 'dutyParagraph', label: '税号', kind: 'text' },
      ],
    },
  ];

  // `initial` loads the customer when there is an id and otherwise makes a new draft, with or
  // without a prospect. `changes` is set only for an existing customer and names the fields that
  // belong together.
  return (
    <RecordForm<CustomerDraft>
      initial={async () => (id ? draftOfCustomer(await loadCustomer(id)) : newDraft(latentItem))}
      changes={!!id && [contactNames, placeNames]}
      groups={groups}
      submitText="保存"
      onChange={(draft, patch, changed) => {
        // Taking a suggestion sets name and enterprise together, so the two names agree and the
        // register is asked. Adding a letter makes them differ and drops the enterprise; deleting
        // that letter again finds no enterprise, so values corrected by hand are not overwritten.
        if (changed === 'name' && draft.enterprise) {
          // Only who takes a company from the register asks it, not who corrects a letter later.
          if (draft.enterprise.name !== draft.name) patch({ enterprise: undefined });
          else {
            // The rest of the suggestion stays behind; these three identify the company.
            const { keyNo, creditCode, name } = draft.enterprise;
            const asked = CustomerApi.getVerifyByName({ keyNo, creditCode, name });
            // `patch` also takes a promise. A company that isn't found gives an empty patch, which
            // leaves the draft as it is.
            patch(asked.then((found) => (found ? fromRegister(found) : {})));
          }
        }
        // Once the region is chosen by hand, a remark about the looked-up place no longer fits.
        if (changed === 'region') patch({ placeNote: undefined });
        if (changed === 'address') {
          // Cleared at once, before the lookup, so that a new address is never saved with the
          // coordinates of the old one while the answer is on its way.
          patch({
            latitude: undefined,
            longitude: undefined,
            region: undefined,
            place: undefined,
            placeNote: undefined,
          });
          // An address that was typed over yields an empty patch, so of several quick changes only
          // the last is looked up.
          patch(isTyped().then((whole) => (whole ? placeOfAddress(draft.address) : {})));
        }
        // The check on `draft.place` leaves out the case where the place was emptied.
        if (changed === 'place' && draft.place) {
          // The map knows places without an address; then what was typed stays.
          patch({ address: draft.place.address || draft.address, region: undefined });
          // The region was cleared one step earlier and is to come from the chosen point, not from
          // the former address.
          patch(placeAtPoint(draft.place));
        }
      }}
      prepare={async (draft) => {
        // Must succeed before the body is built: if it fails, `prepare` ends here and no customer
        // is sent.
        await filesRoot(draft.photos);
        // The second argument tells `customerBody` whether this is a conversion.
        const body = customerBody(draft, !!latentItem);
        // A conversion wraps the customer's body and adds the id of the potential information from
        // which it is made.
        if (latentItem) return () => CustomerApi.potentialCustomer({ id: latentItem.id, customerEdit: body });
        // With an id the existing customer is changed, otherwise a new one is entered.
        return () => (id ? CustomerApi.customerInfo2(body) : CustomerApi.customerInfo(body));
      }}
      done={{
        toast: id ? '编辑成功' : latentItem ? '转客户成功' : '添加成功',
        // After a change the customer's own page opens. Otherwise the list opens at the tab where
        // the customer will be found: 我的客户 when the chosen owner is the user, 下属客户 when it is
        // somebody else.
        list: ({ owner }) =>
          void (id
            ? push('CustomerDetail', { item: { id } })
            : push('Customer', { tab: isOwn(owner?.id) ? 'first' : 'second' })),
      }}
    />
  );
}
