import type { Photo } from '@/components/form/fields';
import type { PickedPlace } from '@/location/picker/places';
import dayjs from '@/utils/dayjs';
import { asAddressed, namesIn } from '@/utils/regions';
import type { ContactEdit } from '../api';
import type { Chosen } from '../parts/choices';
import { asChosen, type ContactDraft, chosen, contactBody, contactDraft, phoneOf } from '../parts/contact';
import { crmFile } from '../parts/pictures';
import type {
  CustomerDetail,
  CustomerFields,
  Enterprise,
  Industry,
  PotentialInfo,
  Registration,
  Tag,
} from '../records';
import type { CustomerBody } from './api';
import type { Place } from './place';

/** A contact of the company register: the person only completes it. */
export interface ContactCard extends ContactDraft {
  id: string;
}

/** The customer's fields that stand in the form as they are. */
const texts = [
  'name',
  'shortName',
  'scale',
  'companyProfile',
  'legalMan',
  'establishTime',
  'bankDeposit',
  'accountName',
  'accountOpening',
  'dutyParagraph',
  'demand',
  'mainBusiness',
  'address',
  'econKind',
  'providerName',
  'providerPhone',
] as const;
type Texts = { [Name in (typeof texts)[number]]?: string };

/** A customer as the form holds it. */
export interface CustomerDraft extends Texts, ContactDraft, Place {
  status?: number;
  category?: Chosen;
  source?: Chosen;
  /** Its id is the industry's code. */
  industry?: Chosen;
  department?: Chosen;
  owner?: Chosen;
  tags?: Tag[];
  registeredCapital?: string;
  annualOutput?: string;
  /** What was picked on the map. */
  place?: PickedPlace;
  photos?: Photo[];
  contacts?: ContactCard[];
  /** The company of the register that was taken for the name. */
  enterprise?: Enterprise;
  /** The customer that is changed, as the server has it. */
  known?: CustomerDetail;
}

/** 0 and "0" are as good as nothing typed. The register also says amounts in words. */
const amount = (value?: string | number) => (Number(value) === 0 ? '' : String(value ?? ''));

/** What potential information says of the customer that it becomes. */
export const draftOfProspect = (prospect: PotentialInfo): CustomerDraft => ({
  name: prospect.customerName,
  contactName: prospect.contactName,
  phone: phoneOf(prospect),
  email: prospect.email,
  providerName: prospect.sourceOper,
  providerPhone: prospect.sourcePhone,
});

export function draftOfCustomer(known: CustomerDetail): CustomerDraft {
  const { customerInfoListOutputDto: item, customerContactStakeholderDto: mainContact } = known;
  const { firstContact, departmentPosition, phone, wechat, email, qq } = item;
  const { code: positionDictCode, text: positionDictName } = departmentPosition ?? {};
  return {
    known,
    ...Object.fromEntries(texts.map((name) => [name, item[name]])),
    ...contactDraft({
      name: firstContact,
      positionDictCode,
      positionDictName,
      phone,
      wechat,
      email,
      qq,
      ...mainContact,
    }),
    status: item.intentionStatus === undefined ? undefined : Number(item.intentionStatus),
    category: asChosen(item.categoryId, item.categoryName),
    source: asChosen(item.sourceId, item.sourceName),
    industry: asChosen(item.industryCode, item.industryName),
    department: asChosen(item.dept, item.deptName),
    owner: asChosen(item.chargeId, item.chargeName),
    tags: item.tags,
    latitude: item.latitude,
    longitude: item.longitude,
    region: namesIn(item.area),
    photos: item.picUrl ? [{ url: crmFile(item.picUrl)!, filePath: item.picUrl } as Photo] : [],
    registeredCapital: amount(item.registeredCapital),
    annualOutput: amount(item.annualOutput),
    establishTime: item.establishTime && dayjs(item.establishTime).format('YYYY-MM-DD'),
  };
}

/** What the register knows of a company, as far as it fills the form in. */
export function fromRegister(found: Registration): Partial<CustomerDraft> {
  const { registeredCapital, econKind, personScope, scope, operName, contactInfoPutDtos = [], bankInfo = {} } = found;
  const texts = {
    registeredCapital: amount(registeredCapital),
    // "20-99人" keeps its figures.
    scale: personScope && String(personScope).split('人')[0],
    companyProfile: scope,
    legalMan: operName,
    bankDeposit: bankInfo.bank,
    accountOpening: bankInfo.bankAccount,
    accountName: bankInfo.name,
    dutyParagraph: bankInfo.creditCode,
  };
  const known = Object.entries(texts).flatMap(([name, value]) => (value ? [[name, String(value)]] : []));
  const contacts = contactInfoPutDtos.map(({ name, phone, email }) => ({
    id: crypto.randomUUID(),
    contactName: name,
    phone: phone && String(phone),
    email,
  }));
  return { ...Object.fromEntries(known), ...(contacts.length && { contacts }), econKind };
}

const given = (value?: string | number) => String(value ?? '').trim() || undefined;
/** A coordinate of 0 stands for none. */
const coordinate = (value?: string) => (Number(value) ? String(value) : undefined);

/** What somebody has emptied isn't left out: the service would keep what it has. */
const orEmptied = <Value>(value: Value | undefined, before: unknown) => value ?? (before ? null : undefined);
const customerFields = (draft: CustomerDraft): CustomerFields => ({
  ...(Object.fromEntries(texts.map((name) => [name, draft[name]])) as Texts),
  name: draft.name ?? '',
  intentionStatus: draft.status,
  dept: chosen(draft.department, 'id'),
  deptName: chosen(draft.department, 'text'),
  categoryId: chosen(draft.category, 'id'),
  categoryName: chosen(draft.category, 'text'),
  sourceId: chosen(draft.source, 'id'),
  sourceName: chosen(draft.source, 'text'),
  chargeId: chosen(draft.owner, 'id'),
  chargeName: chosen(draft.owner, 'text'),
  industryCode: chosen(draft.industry, 'id'),
  industryName: chosen(draft.industry, 'text'),
  annualOutput: given(draft.annualOutput),
  registeredCapital: given(draft.registeredCapital),
  latitude: coordinate(draft.latitude),
  longitude: coordinate(draft.longitude),
  area: draft.region && asAddressed(draft.region).join(' '),
  tags: draft.tags?.map(({ id, name }) => ({ id, name })),
});

/** The register's contacts stand as cards, unless somebody has entered one already. */
export const hasCards = (draft: CustomerDraft) => !!draft.contacts?.length && !contactBody(draft);

/** The path of the photo that the form ends with; one that was taken comes as the server has filed it. */
const pictureOf = ({ photos = [] }: CustomerDraft) => (photos[0] as { filePath?: string } | undefined)?.filePath;

/** The body of each of the three saves: of a new customer, a known one, or one that was potential information. */
export function customerBody(draft: CustomerDraft, wasPotential?: boolean): CustomerBody {
  const item = draft.known?.customerInfoListOutputDto;
  const block = contactBody(draft);
  const fields = customerFields(draft);
  const edit = (contact: ContactEdit) => ({ customerName: draft.name, isMain: true, ...contact });
  if (wasPotential) return { pcOrApp: 1, customerInfoEdit: fields, customerContactEditDtos: [edit(block ?? {})] };
  const picUrl = pictureOf(draft);
  if (item)
    return {
      pcOrApp: 1,
      customerInfoEdit: {
        id: item.id,
        code: item.code,
        ...fields,
        intentionStatus: hasFixedStatus(draft) ? item.intentionStatus : fields.intentionStatus,
        registeredCapital: orEmptied(fields.registeredCapital, item.registeredCapital),
        annualOutput: orEmptied(fields.annualOutput, item.annualOutput),
        // Where a new address wasn't found, the old place is no longer true.
        latitude: orEmptied(fields.latitude, item.latitude),
        longitude: orEmptied(fields.longitude, item.longitude),
        picUrl: orEmptied(picUrl, item.picUrl),
      },
      customerContactEditDtos: [edit({ customerId: item.id, ...block })],
    };
  const cards = hasCards(draft) && draft.contacts?.map((card, index) => ({ ...contactBody(card), isMain: !index }));
  return {
    pcOrApp: 1,
    customerInfoEdit: { ...fields, picUrl },
    customerContactEditDtos: cards || (block && [{ ...block, isMain: true }]),
  };
}

interface IndustryEntry {
  id: string;
  code: string;
  text: string;
  depth: number;
  /** The industries that it belongs to. */
  above: string;
}
/** The industries as one list, each followed by what belongs to it. */
export const flattenIndustryTree = (nodes: Industry[], depth = 0, above = ''): IndustryEntry[] =>
  nodes.flatMap(({ id, code, name, children }) => [
    { id, code, text: name, depth, above },
    ...(Array.isArray(children)
      ? flattenIndustryTree(children, depth + 1, [above, name].filter(Boolean).join(' / '))
      : []),
  ]);

/** A customer who has bought, or was lost, keeps that status. */
export const hasFixedStatus = ({ known }: CustomerDraft) =>
  [10, 15].includes(Number(known?.customerInfoListOutputDto.intentionStatus));
