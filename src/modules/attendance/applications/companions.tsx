import type { AttachedSign } from '@/api/kqRecords';
import { FormRow } from '@/components/FormRow';
import type { FieldGroup } from '@/components/form/fields';
import { push } from '@/navigation/NavigationService';
import { SignList } from './ApplicationBody';
import type { ApplicationDraft } from './draft';

/** Who comes along, and the field sign-ins that prove it. */
export const companyGroup: FieldGroup<ApplicationDraft> = {
  fields: [
    { name: 'togetherFriends', label: '同行人员', kind: 'people', many: true },
    {
      name: 'signs',
      label: '关联签到',
      kind: 'custom',
      draw: ({ signs }, set) => (
        <>
          <FormRow label="关联签到" onPress={() => void chooseSigns(signs, set)}>
            {signs.length ? `${signs.length} 条` : <span className="text-mute">选填</span>}
          </FormRow>
          <SignList signs={signs} />
        </>
      ),
    },
  ],
};

const chooseSigns = (signs: AttachedSign[], set: (signs: AttachedSign[]) => void) =>
  push('AssociatedMultiSignList', {
    associatedOrder: new Map(signs.map((sign) => [sign.guid, sign])),
    returnData: (chosen: Map<string, AttachedSign>) => set([...chosen.values()]),
  });
