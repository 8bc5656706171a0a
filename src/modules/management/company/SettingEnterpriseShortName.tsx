/*
 * Describes the form for the company's own details and hands it to RecordForm. The server's record
 * becomes details through detailsOf, the field groups edit them, and detailsForm turns them back
 * into form data for the update. Licence and identity card are filled in on screens of their own,
 * whose answers are kept whole in the details, while photos and place are drawn by their own
 * components.
 */
import type { FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import type { Answer } from '@/navigation/NavigationService';
import { ToastUtils } from '@/utils/toast';
import { QGApiService } from '../api';
import { CompanyPhotos } from './CompanyPhotos';
import { type CompanyDetails, detailsForm, detailsOf } from './details';
import { PlaceField } from './PlaceField';

/**
 * Each kind is both the saved value and its label, so new wording here also changes what is sent
 * to the server.
 */
const kinds = ['有限责任公司', '股份有限公司', '个人独资企业', '合伙企业', '个体工商户', '事业单位', '其他'];

const groups: FieldGroup<CompanyDetails>[] = [
  {
    title: '企业',
    fields: [
      { name: 'abbreviation', label: '企业简称', kind: 'text', placeholder: '显示在首页' },
      {
        name: 'licence',
        label: '营业执照',
        lasts: true,
        ...pickedOn('BusinessLicenseIdentification', {
          // A credit number that was typed meanwhile comes back with the licence.
          params: ({ licence, socialCreditNo: reg_num }: CompanyDetails) => ({
            businessLicenseItem: licence && {
              ...licence,
              businessLicenseData: { ...licence.businessLicenseData, reg_num },
            },
          }),
          // detailsOf builds a licence even for a record that has none, so this name can be empty
          // while the object exists.
          text: ({ businessLicenseData }) => businessLicenseData.name,
        }),
        placeholder: '拍照自动填写',
        // A new licence overwrites the credit number: with a reg_num of "91" the field below
        // becomes "91", and without a licence it is emptied.
        also: (licence?: Answer<'BusinessLicenseIdentification'>) => ({
          socialCreditNo: licence?.businessLicenseData.reg_num ?? '',
        }),
      },
      { name: 'socialCreditNo', label: '统一社会信用代码', kind: 'text', required: '请输入统一社会信用代码' },
      {
        name: 'orgType',
        label: '企业类型',
        lasts: true,
        kind: 'choice',
        look: 'sheet',
        options: kinds.map((kind) => ({ value: kind, label: kind })),
      },
    ],
  },
  {
    title: '法人代表',
    fields: [
      {
        name: 'idCard',
        label: '身份证',
        lasts: true,
        ...pickedOn('CorporateIDCardAuthentication', {
          params: ({ idCard }: CompanyDetails) => ({ corporateIDCardItem: idCard }),
          // As with the licence, the object is there even for an empty record, so frontData can be
          // read but its name may be empty.
          text: ({ frontData }) => frontData.name,
        }),
        placeholder: '拍照自动填写',
      },
    ],
  },
  {
    title: '照片',
    fields: [
      {
        name: 'photos',
        label: '照片',
        kind: 'custom',
        draw: ({ photos }, set) => <CompanyPhotos photos={photos} onChange={set} />,
      },
    ],
  },
  {
    title: '位置',
    fields: [
      {
        name: 'place',
        label: '位置',
        kind: 'custom',
        // The setter is passed on as it is, so it gets the promise of a place as well as a
        // finished one.
        draw: ({ place }, set) => <PlaceField place={place} onChange={set} />,
      },
    ],
  },
];

/** The company's own details, from its short name to its place on the map. */
export default function SettingEnterpriseShortName() {
  // Where the server answers with nothing, an empty record stands in, and detailsOf makes blank
  // fields of it.
  return (
    <RecordForm<CompanyDetails>
      changes={[['place']]}
      initial={async () => detailsOf((await QGApiService.GetOrganizationInfo()) ?? {})}
      groups={groups}
      submitText="platform.save_btn"
      prepare={async (details) => {
        // Pictures are fetched here, before the returned function sends anything. If one can't be
        // read, detailsForm throws and the company stays as it was.
        const { form, lost } = await detailsForm(details);
        return async () => {
          await QGApiService.UpdateOrganizationInfo(form);
          // The update has gone through by now, so lost pictures only need a notice. Two names,
          // 公司门头 and 营业执照, are joined as “公司门头”“营业执照”.
          if (lost.length) ToastUtils.info(`“${lost.join('”“')}”的照片已经丢失，请重新拍摄`, 4);
          // Also where it was emptied.
          if (details.abbreviation !== undefined) emit(AppEventNames.UPDATE_ABBREVIATION);
        };
      }}
      done={{ toast: '企业信息已保存', list: 'nowhere' }}
    />
  );
}
