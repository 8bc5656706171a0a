import type { DepartmentNode, PickedPerson } from '@/api/people';
import { route } from '@/navigation/route';
import type { WorkBenchInfo } from './api';
import type { Widget } from './workbench/personalWidgets';

const workbenchData: WorkBenchInfo = { id: '1', name: '员工工作台', code: 'WB001' };

/** The enterprise-management screens: one folder for each thing that people do. */
export const routes = {
  // Composing the homes of other people, and arranging one's own
  QGWorkbenchConfigScreen: route({
    title: '工作台配置',
    screen: () => import('./workbench/QGWorkbenchConfigScreen'),
  }),
  QGWorkbenchDetail: route<{ workbenchData: WorkBenchInfo }>({
    title: '工作台详情',
    screen: () => import('./workbench/QGWorkbenchDetail'),
    example: { workbenchData },
  }),
  QGWorkbenchAdd: route<{ isEdit: boolean; workbenchData?: WorkBenchInfo }>({
    title: '新建工作台',
    screen: () => import('./workbench/QGWorkbenchAdd'),
    example: { isEdit: true, workbenchData },
  }),
  QGWidgetList: route<
    {
      selectedComponents?: Widget[];
      /** Without it the catalogue can only be looked at. */
      isEditMode?: boolean;
      maxSelect?: number;
    },
    Widget[]
  >({ title: '选择组件', screen: () => import('./workbench/QGWidgetList'), example: { isEditMode: true } }),
  QGWidgetSchemeList: route<{ selectedWidgets?: Widget[] }, Widget[]>({
    title: '选择组件',
    screen: () => import('./workbench/QGWidgetSchemeList'),
    example: {},
  }),
  QGWidgetLibraryList: route({ title: '组件排序', screen: () => import('./workbench/QGWidgetLibraryList') }),
  QGDeptTree: route<{ selectedUsers?: PickedPerson[] } | undefined, PickedPerson[]>({
    title: '选择部门',
    screen: () => import('./workbench/QGDeptTree'),
  }),
  QGDeptUsers: route<{ selectedUsers?: PickedPerson[]; item: DepartmentNode; title?: string }, PickedPerson[]>({
    title: '选择人员',
    screen: () => import('./workbench/QGDeptUsers'),
    example: { item: { id: 'D11', text: '装配三车间' } },
  }),
};
