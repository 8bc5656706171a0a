/*
 * Shows four notes on one company and lets them be edited in place, with the phone's store as
 * their home. The record is loaded under a key made of person and company. The header button
 * starts a draft from it, the inputs change that draft, and the same button then saves it. While
 * there is a draft the rows are inputs; otherwise they are plain text, with a copy button where
 * something is filled in.
 */
import { Copy } from 'lucide-react';
import { useState } from 'react';
import { me } from '@/api/me';
import { Card } from '@/components/Card';
import { FormRow, Label } from '@/components/FormRow';
import { keptOnPhone } from '@/components/keptOnPhone';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { mayDropChanges, useUnsavedChanges } from '@/components/useUnsavedChanges';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { stored } from '@/platform/store';
import { translate } from '@/translations';
import { CopyToClipboard } from '@/utils/ComUtils';

/**
 * The names are also the keys of the stored record: after renaming one, notes already on phones
 * would no longer be found under it.
 */
const rows = [
  ['legalName', '法人姓名'],
  ['idCardNumber', '身份证号'],
  ['openBankName', '开户行'],
  ['dutyParagraph', '税号'],
] as const;
type CompanyRecord = Record<(typeof rows)[number][0], string>;
const nothing: CompanyRecord = { legalName: '', idCardNumber: '', openBankName: '', dutyParagraph: '' };

/**
 * What people have noted of their companies. It outlasts the session, and only its writer finds it again: by their phone
 * number, since at each company they are another person.
 */
const records = stored<CompanyRecord>('companyFile', 'device');
const fileOf = async (company: string) => {
  const { phoneNumber, userGuid } = await me();
  // With the phone number 555 and the company c1 the key is "555/c1"; userGuid steps in where the
  // number is empty.
  return `${phoneNumber || userGuid}/${company}`;
};

/** What somebody notes of a company for themselves, on this phone only. */
export default function QGAddCompanyFileData() {
  const { item } = useScreen<'QGAddCompanyFileData'>().params;
  // A company without notes must still count as loaded, because missing data disables the button
  // and shows Missing below. Hence the blank record instead of undefined.
  const record = useLoad(async () => (await records.loadSurely(await fileOf(item.id))) ?? nothing);
  const [draft, setDraft] = useState<CompanyRecord>();
  const { data: shown = nothing } = record;
  // Compares by identity. Pressing edit makes the draft the very object that is shown, which is no
  // change yet; the first keystroke copies it, which is one. Typing the old value back still
  // counts as a change.
  useUnsavedChanges(!!draft && draft !== shown, mayDropChanges);

  const save = async (next: CompanyRecord) => {
    // If this rejects, the two steps below don't run, so the draft stays open with what was typed.
    await keptOnPhone(records.save(next, await fileOf(item.id)));
    // The saved record takes its place before the draft goes, so the rows show the new values
    // without another load.
    record.setData(next);
    setDraft(undefined);
  };
  // Until the record is loaded the button is disabled. Otherwise an edit could start from the
  // blank record and overwrite notes that exist.
  useHeader({
    title: item.companyName,
    right: {
      label: draft ? translate('platform.save_btn') : '编辑',
      disabled: !record.data,
      onPress: () => (draft ? save(draft) : setDraft(shown)),
    },
  });

  if (!record.data) return <Missing of={record} />;
  return (
    <Page>
      <Card className="divide-y divide-line px-4 py-1">
        {rows.map(([name, label]) =>
          draft ? (
            <label key={name} className="flex min-h-12 flex-wrap items-center gap-x-3 py-2">
              <Label label={label} />
              <input
                value={draft[name]}
                placeholder={`请输入${label}`}
                onChange={({ target }) => setDraft({ ...draft, [name]: target.value })}
                className="type-15 min-w-0 flex-1 basis-[9em] bg-transparent text-right outline-none placeholder:text-mute"
              />
            </label>
          ) : (
            <FormRow key={name} label={label}>
              {shown[name] || <span className="text-mute">暂无</span>}
              {shown[name] && (
                <button
                  type="button"
                  aria-label={`复制${label}`}
                  onClick={() => void CopyToClipboard(shown[name])}
                  className="-my-3 grid min-h-11 min-w-9 place-items-center text-link active:opacity-60"
                >
                  <Copy aria-hidden className="box-16" />
                </button>
              )}
            </FormRow>
          ),
        )}
      </Card>
    </Page>
  );
}
