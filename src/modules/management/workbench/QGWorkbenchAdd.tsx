/*
 * Serves both the making and the editing of a workbench with a single form. The form holds a
 * `Workbench`: `fromConfig` builds it from the server's answer, the custom fields for people and
 * widgets replace their part of it, and `toRequest` turns it back for sending. People and widgets
 * are picked on other screens, whose answers come back through `useAsk`. After a successful save
 * the form is given an event to emit, which the detail screen listens for.
 */
import { FormRow } from '@/components/FormRow';
import { RecordForm } from '@/components/form/RecordForm';
import { NorBtn } from '@/components/NorBtn';
import { People } from '@/components/People';
import { useAsk } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import type { PickedPerson } from '@/utils/people';
import { QGApiService } from '../api';
import { WORKBENCH_SAVED } from '../events';
import type { Widget } from './personalWidgets';
import { WidgetOrder } from './WidgetRows';
import { fromConfig, inOrderOf, toRequest, type Workbench } from './workbench';

/** Composes a workbench: its name, the people who get it, and its widgets in their order. */
export default function QGWorkbenchAdd() {
  const { params } = useScreen<'QGWorkbenchAdd'>();
  // This id decides between the two uses: with it the workbench is loaded and changed, without it
  // the form starts blank and the request carries no `workBenchId`.
  const id = params.isEdit ? params.workbenchData?.id : undefined;
  useHeader({
    title: params.isEdit ? '编辑工作台' : '新建工作台',
    left: { label: translate('platform.cancel') },
  });
  // An edit starts from a fresh answer of the server, as only the id is taken from the params.
  // Name and widgets are required; a workbench may be saved without people.
  return (
    <RecordForm<Workbench>
      changes={!!id}
      initial={async () =>
        id
          ? fromConfig(await QGApiService.GetComponentConfigUserInfo({ WorkBenchId: id }))
          : { name: '', people: [], widgets: [] }
      }
      groups={[
        { fields: [{ name: 'name', label: '工作台名称', kind: 'text', required: true, max: 30 }] },
        {
          title: '可配置人员',
          note: '首页选了“自定义工作台”的人会看到它',
          fields: [{ name: 'people', label: '可配置人员', kind: 'custom', draw: drawPeople }],
        },
        {
          title: '功能组件',
          note: '按住拖动，调整顺序',
          fields: [{ name: 'widgets', label: '功能组件', kind: 'custom', required: '请添加组件', draw: drawWidgets }],
        },
      ]}
      submitText="保存"
      send={(workbench) => QGApiService.AddorEditHomePageComponentConfig(toRequest(workbench, id))}
      done={{ toast: '保存成功', emit: WORKBENCH_SAVED, list: () => void push('QGWorkbenchConfigScreen') }}
    />
  );
}

/**
 * Returning an element instead of drawing here gives `Receivers` a place of its own in the tree,
 * which it needs for its hooks.
 */
const drawPeople = ({ people }: Workbench, set: (people: PickedPerson[]) => void) => (
  <Receivers people={people} onChange={set} />
);

/** So many people are shown one by one; of more only their number. */
const FEW = 3;

function Receivers({ people, onChange }: { people: PickedPerson[]; onChange: (people: PickedPerson[]) => void }) {
  // Either answer takes the place of the whole list. The present people therefore go along with
  // both questions; otherwise adding somebody would lose those chosen before.
  const askPeople = useAsk('QGDeptTree', onChange);
  const askWhoStays = useAsk('PersonnelRolesSelectedList', onChange);
  const add = () => askPeople({ selectedUsers: people });
  // With 3 people each can be removed right here; with 4 a single row opens the screen that asks
  // who stays.
  if (people.length <= FEW)
    return (
      <People
        people={people}
        onAdd={add}
        onRemove={(person) => onChange(people.filter(({ id }) => id !== person.id))}
      />
    );
  // People without a `realName` are left out of the joined names but still count in the number.
  return (
    <>
      <FormRow
        label={`${people.length} 人`}
        spoken={`查看或移除${people.length}人`}
        onPress={() => askWhoStays({ people })}
      >
        <span className="line-clamp-1 text-soft">{people.flatMap(({ realName }) => realName || []).join('、')}</span>
      </FormRow>
      <NorBtn text="添加人员" look="plain" className="mt-2 w-full" onPress={add} />
    </>
  );
}

const drawWidgets = ({ widgets }: Workbench, set: (widgets: Widget[]) => void) => (
  <Widgets widgets={widgets} onChange={set} />
);

/**
 * Say the order here is C, A and the picker answers A, B, C: `inOrderOf` makes it C, A, B, so the
 * new widget comes last and the old ones don't move. Widgets unticked in the picker are missing
 * from its answer and so disappear here too.
 */
function Widgets({ widgets, onChange: set }: { widgets: Widget[]; onChange: (widgets: Widget[]) => void }) {
  // The catalogue has an order of its own; what was put in order here stays so.
  const askWidgets = useAsk('QGWidgetList', (chosen) => set(inOrderOf(chosen, widgets)));
  return (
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
        onPress={() => askWidgets({ selectedComponents: widgets, isEditMode: true })}
      />
    </>
  );
}
