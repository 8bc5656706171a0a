/*
 * Builds the form for a new lead from the shared field groups and turns its draft into the
 * two-part body of the create request, the lead and its first contact. Choices are split into id
 * and text there, and the parts of the region are joined with spaces into one `area`.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { contactBody } from '../parts/contact';
import { whoAmI } from '../parts/me';
import { ClueRegisterApi } from './api';
import { type Registration, registrationGroups } from './registration';

/** Registers a lead that one has come across; oneself has provided it until another name is entered. */
export default function CrmClueRegisterAdd() {
  return (
    <RecordForm<Registration>
      initial={async () => {
        // Without a known user both provider fields start empty; as they are required, the person
        // then has to fill them in.
        const me = await whoAmI();
        return { providerName: me?.realName, providerPhone: me?.phoneNumber };
      }}
      groups={registrationGroups}
      submitText="保存"
      send={(draft) =>
        ClueRegisterApi.clueRegisterCreate({
          clueEdit: {
            name: draft.name,
            status: draft.status?.id,
            statusName: draft.status?.text,
            source: draft.source?.id,
            sourceName: draft.source?.text,
            customername: draft.customername,
            area: draft.region?.join(' '),
            address: draft.address,
            providerName: draft.providerName,
            providerPhone: draft.providerPhone,
          },
          customerContactEditDto: contactBody(draft),
        })
      }
      done={{ toast: '添加成功', list: () => push('CrmClueRegister') }}
    />
  );
}
