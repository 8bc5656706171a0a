import type { Photo } from '@/components/form/fields';
import type { PickedPlace } from '@/location/picker/places';
import dayjs from '@/utils/dayjs';
import type { ContactEdit } from '../api';
import type { Chosen } from '../parts/choices';
import { asChosen, type ContactDraft, contactBody, contactDraft, phonesIn } from '../parts/contact';
import { crmFile } from '../parts/pictures';
import type {
  Customer,
  CustomerFields,
  Enterprise,
  Industry,
  MainContact,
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
}

/** What the form is for: a new customer, a known one, or potential information that becomes one. */
export interface CustomerFormParams {
  item?: Customer;
  mainContact?: MainContact | null;
  latentItem?: PotentialInfo;
}

/** 0 and "0" are as good as nothing typed. The register also says amounts in words. */
const amount = (value?: string | number) => (Number(value) === 0 ? '' : String(value ?? ''));

export function customerDraft({ item, mainContact, latentItem }: CustomerFormParams): CustomerDraft {
  if (latentItem) {
    const { customerName, contactName, phone, email, sourceOper, sourcePhone } = latentItem;
    return {
      name: customerName,
      contactName,
      phone: phonesIn(phone)[0],
      email,
      providerName: sourceOper,
      providerPhone: sourcePhone,
    };
  }
  if (!item) return {};
  const { firstContact, phone, wechat, email, qq } = item;
  return {
    ...Object.fromEntries(texts.map((name) => [name, item[name]])),
    ...contactDraft({ name: firstContact, phone, wechat, email, qq, ...mainContact }),
    status: item.intentionStatus,
    category: asChosen(item.categoryId, item.categoryName),
    source: asChosen(item.sourceId, item.sourceName),
    industry: asChosen(item.industryCode, item.industryName),
    department: asChosen(item.dept, item.deptName),
    owner: asChosen(item.chargeId, item.chargeName),
    tags: item.tags,
    latitude: item.latitude,
    longitude: item.longitude,
    region: item.area?.split(' ').filter(Boolean),
    photos: item.picUrl ? [{ url: crmFile(item.picUrl)!, filePath: item.picUrl } as Photo] : [],
    registeredCapital: amount(item.registeredCapital),
    annualOutput: amount(item.annualOutput),
    establishTime: item.establishTime && dayjs(item.establishTime).format('YYYY-MM-DD'),
  };
}

/** What the register knows of a company, as far as it fills the form in. */
export function fromRegister(found: Registration): Partial<CustomerDraft> {
  const { registeredCapital, econKind, personScope, scope, operName, contactInfoPutDtos, bankInfo = {} } = found;
  const filled: Partial<CustomerDraft> = {
    registeredCapital: amount(registeredCapital),
    // "20-99人" keeps its figures.
    scale: personScope?.split('人')[0],
    companyProfile: scope,
    contacts: contactInfoPutDtos?.map(({ name, phone, email }) => ({
      id: crypto.randomUUID(),
      contactName: name,
      phone,
      email,
    })),
    legalMan: operName,
    bankDeposit: bankInfo.bank,
    accountOpening: bankInfo.bankAccount,
    accountName: bankInfo.name,
    dutyParagraph: bankInfo.creditCode,
  };
  const known = Object.entries(filled).filter(([, value]) => (Array.isArray(value) ? value.length : value));
  return { ...Object.fromEntries(known), econKind };
}

const given = (value?: string | number) => String(value ?? '').trim() || undefined;
/** A coordinate of 0 stands for none. */
const coordinate = (value?: string) => (Number(value) ? String(value) : undefined);

/** What somebody has emptied isn't left out: the service would keep what it has. */
const orEmptied = <Value>(value: Value | undefined, before: unknown) => value ?? (before ? null : undefined);
/** A field of what was chosen, or emptied. */
const chosen = (from: Chosen | undefined, name: 'id' | 'text') => (from ? from[name] : from);

const customerFields = (draft: CustomerDraft): CustomerFields => ({
  ...(Object.fromEntries(texts.map((name) => [name, draft[name]])) as Texts),
  name: draft.name ?? '',
  intentionStatus: draft.status,
  dept: chosen(draft.department, 'id'),
  deptName: chosen(draft.department, 'text'),
  categoryId: draft.category?.id,
  categoryName: draft.category?.text,
  sourceId: chosen(draft.source, 'id'),
  sourceName: chosen(draft.source, 'text'),
  chargeId: chosen(draft.owner, 'id'),
  chargeName: chosen(draft.owner, 'text'),
  industryCode: draft.industry?.id,
  industryName: draft.industry?.text,
  annualOutput: given(draft.annualOutput),
  registeredCapital: given(draft.registeredCapital),
  latitude: coordinate(draft.latitude),
  longitude: coordinate(draft.longitude),
  area: draft.region?.join(' '),
  tags: draft.tags?.map(({ id, name }) => ({ id, name })),
});

/** The path of the photo that the form ends with; one that was taken comes as the server has filed it. */
const pictureOf = ({ photos = [] }: CustomerDraft) => (photos[0] as { filePath?: string } | undefined)?.filePath;

/** The body of each of the three saves. */
export function customerBody(
  draft: CustomerDraft,
  { item, mainContact, latentItem }: CustomerFormParams,
): CustomerBody {
  const block = contactBody(draft, item && mainContact?.id);
  const fields = customerFields(draft);
  const edit = (contact: ContactEdit) => ({ customerName: draft.name, isMain: true, ...contact });
  if (latentItem) return { pcOrApp: 1, customerInfoEdit: fields, customerContactEditDtos: [edit(block ?? {})] };
  const picUrl = pictureOf(draft);
  if (item)
    return {
      pcOrApp: 1,
      customerInfoEdit: {
        id: item.id,
        code: item.code,
        ...fields,
        registeredCapital: orEmptied(fields.registeredCapital, item.registeredCapital),
        annualOutput: orEmptied(fields.annualOutput, item.annualOutput),
        picUrl: orEmptied(picUrl, item.picUrl),
      },
      customerContactEditDtos: [edit({ customerId: item.id, ...block })],
    };
  const cards = draft.contacts?.map((card, index) => ({ ...contactBody(card), isMain: !index }));
  return {
    pcOrApp: 1,
    customerInfoEdit: { ...fields, picUrl },
    customerContactEditDtos: cards?.length ? cards : block && [{ ...block, isMain: true }],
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
export const hasFixedStatus = (item?: Customer) => item?.intentionStatus === 10 || item?.intentionStatus === 15;
