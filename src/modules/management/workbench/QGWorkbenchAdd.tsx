import type { PickedPerson } from '@/api/people';
import { RecordForm } from '@/components/form/RecordForm';
import { NorBtn } from '@/components/NorBtn';
import { People } from '@/components/People';
import { useAsk } from '@/navigation/answers';
import { navigate } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { QGApiService } from '../api';
import { inOrderOf, type Widget } from './personalWidgets';
import { WidgetOrder } from './WidgetRows';
import { fromConfig, toRequest, type Workbench } from './workbench';

/** Composes a workbench: its name, the people who get it, and its widgets in their order. */
export default function QGWorkbenchAdd() {
  const { params, back } = useScreen<'QGWorkbenchAdd'>();
  const id = params.isEdit ? params.workbenchData?.id : undefined;
  useHeader({
    title: params.isEdit ? '编辑工作台' : '新建工作台',
    left: { label: translate('platform.cancel'), onPress: back },
  });
  return (
    <RecordForm<Workbench>
      initial={async () =>
        id
          ? fromConfig(await QGApiService.GetComponentConfigUserInfo({ WorkBenchId: id }))
          : { name: '', people: [], widgets: [] }
      }
      groups={[
        { fields: [{ name: 'name', label: '工作台名称', kind: 'text', required: true, max: 30 }] },
        {
          title: '可配置人员',
          note: '他们的首页会显示这个工作台',
          fields: [{ name: 'people', label: '可配置人员', kind: 'custom', draw: drawPeople }],
        },
        {
          title: '功能组件',
          note: '按住拖动，调整顺序',
          fields: [{ name: 'widgets', label: '功能组件', kind: 'custom', required: '请添加组件', draw: drawWidgets }],
        },
      ]}
      submitText="保存"
      send={async (workbench) => {
        await QGApiService.AddorEditHomePageComponentConfig(toRequest(workbench, id));
        params.callback?.();
      }}
      done={{ toast: '保存成功' }}
    />
  );
}

const drawPeople = ({ people }: Workbench, set: (people: PickedPerson[]) => void) => (
  <Receivers people={people} onChange={set} />
);

function Receivers({ people, onChange }: { people: PickedPerson[]; onChange: (people: PickedPerson[]) => void }) {
  const askPeople = useAsk('QGDeptTree', onChange);
  return (
    <People
      people={people}
      onAdd={() => askPeople({ selectedUsers: people })}
      onRemove={(person) => onChange(people.filter(({ id }) => id !== person.id))}
    />
  );
}

const drawWidgets = ({ widgets }: Workbench, set: (widgets: Widget[]) => void) => (
  <>
    <WidgetOrder
      widgets={widgets}
      onReorder={set}
      onRemove={(widget) => set(widgets.filter(({ id }) => id !== widget.id))}
    />
    <NorBtn
      text="添加组件"
      look="plain"
      className="mt-3 w-full"
      onPress={() =>
        void navigate('QGWidgetList', {
          selectedComponents: widgets,
          isEditMode: true,
          // The catalogue has an order of its own; what was put in order here stays so.
          onSelect: (chosen) => set(inOrderOf(chosen, widgets)),
        })
      }
    />
  </>
);
