import type { AttachedSign } from '@/api/kqRecords';
import { FormRow } from '@/components/FormRow';
import type { FieldGroup } from '@/components/form/fields';
import { useAsk } from '@/navigation/answers';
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
      draw: ({ signs }, set) => <Signs signs={signs} onChange={set} />,
    },
  ],
};

/** A row that lets the user attach their field sign-ins, and those attached. */
export function Signs({ signs, onChange }: { signs: AttachedSign[]; onChange: (signs: AttachedSign[]) => void }) {
  const askSigns = useAsk('AssociatedMultiSignList', onChange);
  return (
    <>
      <FormRow label="关联签到" onPress={() => askSigns({ associatedOrder: signs })}>
        {signs.length ? `${signs.length} 条` : <span className="text-mute">选填</span>}
      </FormRow>
      <SignList signs={signs} />
    </>
  );
}
