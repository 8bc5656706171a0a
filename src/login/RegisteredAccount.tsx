/*
 * Collects a company's details in a RecordForm and applies for a trial account with them. The two
 * photo fields open recognition screens, and their also handlers turn what was read into field
 * values while the items themselves stay in the papers ref. CodeRow handles the texted code and
 * leaves its key in verificationKey, which attemptLogin sends with the fields. Consent decides the
 * path of a submit: with it the required fields are checked, without it attemptLogin asks for it
 * and sends nothing.
 */
import { useRef } from 'react';
import { AccountApi } from '@/api/AccountApi';
import { Label } from '@/components/FormRow';
import type { FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { usePersistedState } from '@/components/form/usePersistedState';
import { GAVE_UP } from '@/components/gaveUp';
import { ask } from '@/components/overlay/dialogs';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { CheckBox } from '@/components/Tick';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { mobile } from '@/utils/mobile';
import { PolicyLinks } from './ConsentDialog';
import type { LicenceItem } from './cards/BusinessLicenseIdentification';
import type { IdCardItem } from './cards/CorporateIDCardAuthentication';

/** What a company enters that asks for a trial account. */
interface Trial {
  name: string;
  socialCreditNo: string;
  /** The legal representative's. */
  realName: string;
  phoneNumber: string;
  verificationCode: string;
  /** Whether photos of the company's papers were read. */
  licence?: boolean;
  idCard?: boolean;
}
const empty: Trial = { name: '', socialCreditNo: '', realName: '', phoneNumber: '', verificationCode: '' };

/**
 * The required fields and the words for each when it is empty. licence and idCard aren't among
 * them, so a company can apply without photos.
 */
const questions = [
  ['name', '请输入公司名称'],
  ['socialCreditNo', '请输入统一社会信用代码'],
  ['realName', '请输入法人代表姓名'],
  ['phoneNumber', '请输入手机号'],
  ['verificationCode', '请输入验证码'],
] as const;
/**
 * Keeps the pairs whose field is empty: with only name and realName filled in, the result has
 * socialCreditNo, phoneNumber and verificationCode. A complete trial gives an empty object.
 */
const missing = (trial: Trial): Partial<Record<keyof Trial, string>> =>
  Object.fromEntries(questions.filter(([field]) => !trial[field]));

const AGREEMENT =
  '请您认真阅读《用户协议》和《隐私政策》的全部条款，未注册手机号申请试用，预计三个工作日内审核完毕,审核结果会短信通知到您注册的手机上，审核通过后生成账号。';

/** A company without an account asks for a trial. Photos of its papers only fill in the fields; they aren't sent. */
export default function RegisteredAccount() {
  const [agreeCheck, setAgreeCheck] = usePersistedState('agreed', false);
  // A ref, because CodeRow sets it while rendering and nothing on the screen depends on it.
  const verificationKey = useRef<string>(undefined);
  /** Apart from the form, which the phone stores for a while: it was promised that the photos aren't kept. */
  const papers = useRef<{ licence?: LicenceItem; idCard?: IdCardItem }>({}).current;

  const groups: FieldGroup<Trial>[] = [
    {
      title: '企业',
      fields: [
        {
          name: 'licence',
          label: '营业执照',
          ...pickedOn('BusinessLicenseIdentification', {
            // A function, as papers changes without a render of its own and has to be read at the
            // time of the call.
            params: () => ({ businessLicenseItem: papers.licence, isDispalyTips: true }),
            text: () => '已识别',
          }),
          placeholder: '拍照自动填写',
          // Without an item only the flag is reset, and the returned values leave out the text
          // fields. With one, both texts are returned even if unread: a licence with just reg_num
          // '123' gives name '' and socialCreditNo '123', so no name from an earlier paper is left
          // beside the new number.
          also: (item?: LicenceItem) => {
            papers.licence = item;
            if (!item) return { licence: undefined };
            const { name = '', reg_num = '' } = item.businessLicenseData;
            return { licence: true, name, socialCreditNo: reg_num };
          },
        },
        { name: 'name', label: '公司名称', kind: 'text' },
        { name: 'socialCreditNo', label: '统一社会信用代码', kind: 'text' },
      ],
    },
    {
      title: '法人代表',
      fields: [
        {
          name: 'idCard',
          label: '身份证',
          ...pickedOn('CorporateIDCardAuthentication', {
            params: () => ({ corporateIDCardItem: papers.idCard, isDispalyTips: true }),
            text: () => '已识别',
          }),
          placeholder: '拍照自动填写',
          // Works like the licence: a card whose name wasn't read gives realName '', which missing
          // then reports.
          also: (item?: IdCardItem) => {
            papers.idCard = item;
            return item ? { idCard: true, realName: item.frontData.name ?? '' } : { idCard: undefined };
          },
        },
        { name: 'realName', label: '姓名', kind: 'text' },
      ],
    },
    {
      title: '申请人',
      fields: [
        { name: 'phoneNumber', label: '手机号', kind: 'phone' },
        {
          name: 'verificationCode',
          label: '验证码',
          kind: 'custom',
          // draw is a mere callback, so the hooks for the code live in CodeRow, a component of its
          // own.
          draw: ({ phoneNumber, verificationCode }, onChangeText) => (
            <CodeRow phone={phoneNumber} code={verificationCode} onChangeText={onChangeText} keep={verificationKey} />
          ),
        },
      ],
    },
  ];

  // The two flags only tell the form that a photo was read; taking them out here leaves the
  // entered fields for the request.
  const attemptLogin = async ({ licence, idCard, ...trial }: Trial) => {
    if (!agreeCheck) {
      // Agreeing ticks the box but still ends this try. The fields weren't checked, since check
      // skips them without consent, so the person has to submit again and that press goes through
      // missing.
      if (await ask(AGREEMENT, { yes: '同意', no: '不同意' })) setAgreeCheck(true);
      return GAVE_UP;
    }
    // If this throws, the success screen isn't opened.
    await AccountApi.accountTrial({ ...trial, verificationKey: verificationKey.current });
    // The form closes itself below it.
    await push('ApplyForTrialSuccess');
  };

  return (
    <RecordForm<Trial>
      initial={empty}
      groups={groups}
      check={(trial) => (agreeCheck ? missing(trial) : undefined)}
      bottom={
        <div className="px-1">
          <CheckBox checked={agreeCheck} onChange={setAgreeCheck}>
            我已阅读并同意
            <PolicyLinks />
          </CheckBox>
        </div>
      }
      submitText="申请试用"
      send={attemptLogin}
      done={{ list: 'nowhere' }}
    />
  );
}

interface CodeRowProps {
  phone: string;
  code: string;
  onChangeText: (code: string) => void;
  /** Takes the key that belongs to the code. */
  keep: { current: string | undefined };
}

const CodeRow = ({ phone, code, onChangeText, keep }: CodeRowProps) => {
  const field = useRef<HTMLInputElement>(null);
  const sms = useSmsCode({
    phone,
    captcha: true,
    send: (result) => AccountApi.ValidateCaptcha({ ...result, phonenumber: mobile(phone) }),
    onSent: () => field.current?.focus(),
  });
  // Set on each render, so the parent's ref follows the hook's key; when the hook has none, an
  // older key is cleared as well.
  keep.current = sms.key;
  return (
    <>
      <div className="-my-3 flex min-h-12 flex-wrap items-center gap-x-3">
        <Label label="验证码" />
        <input
          ref={field}
          aria-label="验证码"
          placeholder={translate('platform.sms_code_placeholder')}
          inputMode="numeric"
          autoComplete="one-time-code"
          value={code}
          onChange={({ target }) => onChangeText(target.value)}
          className="type-15 min-h-11 min-w-0 flex-1 basis-[7em] bg-transparent text-right outline-none placeholder:text-mute"
        />
        {sms.button}
      </div>
      {sms.captcha}
    </>
  );
};
