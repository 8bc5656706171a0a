import type { Field } from '@/components/form/fields';
import { companyToday } from '@/utils/companyTime';
import { phonesIn } from '@/utils/phones';
import { CrmApi } from '../api';
import type { ContactFields, PotentialInfo } from '../records';
import { type Chosen, chosenField } from './choices';

/** A day of birth or of founding: far back, and never still to come. */
export const longAgo = { min: () => '1800-01-01', max: () => companyToday() };

/** Somebody at a customer's, as the forms of customers, leads and opportunities hold them beside their own fields. */
export interface ContactDraft {
  /** Whose details these are, where the back end knows them already. */
  contactId?: string;
  contactName?: string;
  /** Its id is the position's code. */
  position?: Chosen;
  phone?: string;
  wechat?: string;
  email?: string;
  qq?: string;
}

/** They are one person's: nobody gets another one's number. */
export const contactNames = ['contactId', 'contactName', 'position', 'phone', 'wechat', 'email', 'qq'] as const;

/** A record's code and words as something that was chosen. One of them may be missing. */
export const asChosen = (id?: string, text?: string): Chosen | undefined =>
  id || text ? { id: id ?? '', text: text ?? '' } : undefined;

/** A field of what was chosen, or emptied: what is left out would stay as the server has it, and so does what it never had. */
export const chosen = (from: Chosen | undefined, name: 'id' | 'text') => (from ? from[name] || undefined : from);

export function contactDraft(contact?: (ContactFields & { id?: string }) | null): ContactDraft {
  const { id: contactId, name, positionDictCode, positionDictName, phone, wechat, email, qq } = contact ?? {};
  return {
    contactId,
    contactName: name,
    position: asChosen(positionDictCode, positionDictName),
    phone,
    wechat,
    email,
    qq,
  };
}

/**
 * The contact as the saves take it: only what is there, and nothing without any of it. Of a contact that is known already
 * the emptied fields go along too, so that they are emptied there.
 */
export function contactBody(draft: ContactDraft): (ContactFields & { id?: string }) | undefined {
  const { contactId: id, contactName: name, position, phone, wechat, email, qq } = draft;
  const fields = {
    name,
    positionDictName: chosen(position, 'text'),
    positionDictCode: chosen(position, 'id'),
    phone,
    email,
    wechat,
    qq,
  };
  if (id) return { id, ...fields };
  const given = Object.entries(fields).filter(([, value]) => value);
  return given.length ? Object.fromEntries(given) : undefined;
}

/** The first number of potential information; what isn't recognised as one stays in its words. */
export const phoneOf = ({ phone }: PotentialInfo) => phonesIn(phone)[0] ?? (phone && String(phone));

const positions = {
  title: '部门职务',
  load: async () => (await CrmApi.deptPositionCombo()).map(({ id, code, text }) => ({ id: code ?? id, text })),
};
const positionField = chosenField('position', positions);

/** The contact's rows. Where several numbers are known one is chosen; otherwise it is typed. */
export function contactFields<Draft extends ContactDraft>(phones: string[] = [], required?: string): Field<Draft>[] {
  const fields: Field<ContactDraft>[] = [
    { name: 'contactName', label: '联系人', kind: 'text', required },
    positionField,
    phones.length > 1
      ? {
          name: 'phone',
          label: '联系电话',
          kind: 'choice',
          // Another customer brings a number of its own.
          options: ({ phone }) =>
            [...new Set([...phones, phone])].flatMap((value) => (value ? { value, label: value } : [])),
        }
      : { name: 'phone', label: '联系电话', kind: 'phone' },
    { name: 'wechat', label: '微信号码', kind: 'text' },
    { name: 'email', label: '电子邮箱', kind: 'text' },
    { name: 'qq', label: 'QQ号码', kind: 'text' },
  ];
  return fields as unknown as Field<Draft>[];
}
