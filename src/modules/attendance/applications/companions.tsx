import type { AttachedSign } from '@/api/kqRecords';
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
      placeholder: '选填',
      kind: 'link',
      text: ({ signs }) => (signs.length ? `${signs.length} 条` : undefined),
      open: ({ signs }, set) =>
        void push('AssociatedMultiSignList', {
          associatedOrder: new Map(signs.map((sign) => [sign.guid, sign])),
          returnData: (chosen: Map<string, AttachedSign>) => set([...chosen.values()]),
        }),
    },
    {
      name: 'signList',
      label: '关联签到',
      kind: 'custom',
      when: ({ signs }) => signs.length,
      draw: (_, __, { signs }) => <SignList signs={signs} />,
    },
  ],
};
