/*
 * Keeps the catalogue of widgets and the workbenches that hand them to people. The catalogue is
 * fixed and the same for every company, while workbenches are a collection per company that refers
 * to widgets by id and to people by userGuid. A person's home page joins the widgets of the
 * workbenches that name them; administrators list, read, save and delete workbenches. Widget
 * pictures are drawn here as SVG and served from an address that asWidget puts in place of the
 * drawing.
 */
import dayjs from 'dayjs';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { asOperator } from '../base/directory';
import { allow, type Call, main, refuse } from '../base/sandbox';

/** The workbenches: which widgets administrators give to which people. */

interface Component {
  id: string;
  code: string;
  name: string;
  description: string;
  /** The picture's width by its height. */
  aspectRatio: number;
  /** Shapes of the picture, on a board of 100 by 100 divided by the ratio. */
  art: string;
}

const box = (x: number, y: number, width: number, height: number, fill = '#eef2f4') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="3" fill="${fill}"/>`;
/**
 * Four shortcut tiles, each a 14 by 14 square with a bar 10 wide below it. The bar starts 2
 * further right, half of the difference of 4, which centres it.
 */
const tiles = [8, 31, 54, 77].map((x) => box(x, 22, 14, 14, '#dcecf8') + box(x + 2, 40, 10, 3)).join('');

/**
 * The ids come from the position in this list, from C1 for the banner to C8 for the sales data.
 * Workbenches store these ids, so a new widget belongs at the end: one put in between would shift
 * the later ids and change what existing workbenches show.
 */
const components: Component[] = (
  [
    [
      'VK_Banner_Widget',
      '首页封面',
      '轮播展示企业的封面图片',
      3,
      `${box(0, 0, 100, 34, '#4d7ea8')}<circle cx="76" cy="14" r="8" fill="#ffc46b"/>`,
    ],
    [
      'VK_Notice_Component',
      '通知公告',
      '最新一条企业公告',
      4,
      `${box(8, 7, 12, 11, '#fff0dc')}${box(28, 7, 62, 4)}${box(28, 14, 40, 4)}`,
    ],
    [
      'VK_Attendance_Widget',
      '考勤打卡',
      '上下班打卡、本月出勤和异常',
      1.7,
      `${box(8, 7, 40, 10, '#14212e')}${box(8, 24, 84, 13, '#ff8a00')}${box(8, 42, 40, 11)}${box(52, 42, 40, 11)}`,
    ],
    [
      'VK_Food_Widget',
      '今日用餐',
      '今天预订的餐食和取餐状态',
      3,
      `${box(8, 7, 20, 20, '#fbe5dc')}${box(34, 9, 40, 5)}${box(34, 18, 26, 4)}${box(80, 12, 14, 8, '#e3f5eb')}`,
    ],
    [
      'VK_Message_Widget',
      '待办提醒',
      '等您签字的工资条',
      2.4,
      `${box(8, 6, 30, 5, '#14212e')}${box(8, 17, 84, 7)}${box(8, 28, 84, 7)}`,
    ],
    ['VK_Shortcut_Workbench_Widget', '快捷工作台', '自己挑选的常用功能', 2, `${box(8, 7, 34, 5, '#14212e')}${tiles}`],
    [
      'VK_Attendance_Management',
      '团队考勤',
      '管理者查看今日到岗和申请数量',
      2,
      `${box(8, 7, 34, 5, '#14212e')}${[8, 26, 44, 62, 80].map((x) => box(x, 22, 13, 20)).join('')}`,
    ],
    [
      'VK_Sales_Data_Widget',
      '销售数据',
      '意向客户、年销售额、外勤计划和待审单据',
      2,
      `${box(8, 6, 34, 5, '#14212e')}${[8, 52].map((x) => box(x, 16, 40, 13, '#dcecf8') + box(x, 32, 40, 13, '#dcecf8')).join('')}`,
    ],
  ] as const
).map(([code, name, description, aspectRatio, art], index) => ({
  id: `C${index + 1}`,
  code,
  name,
  description,
  aspectRatio,
  art,
}));

/**
 * The drawing stays out of the answers; the client gets an address for it and keeps aspectRatio to
 * reserve the right space.
 */
const asWidget = ({ art: _, ...component }: Component) => ({
  ...component,
  imageUrl: `/api/HomePageComponent/Picture?id=${component.id}`,
});
/**
 * An id outside the catalogue ends in a refusal, so callers can use the result without checking
 * it.
 */
const componentOf = (id: string) => components.find((each) => each.id === id) ?? refuse('组件不存在');

main.open.get('/api/HomePageComponent/Picture', 'id', ({ args }) => {
  const { aspectRatio, art } = componentOf(args.id);
  // The viewBox is 100 wide and 100 / aspectRatio high, so a ratio of 4 gives a height of 25. The
  // white ground is drawn 100 by 100 and the viewBox cuts off what is too much.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 ${100 / aspectRatio}"><rect width="100" height="100" fill="#fff"/>${art}</svg>`;
  return new Response(svg, { headers: { 'content-type': 'image/svg+xml' } });
});

interface Workbench {
  id: string;
  name: string;
  code: string;
  createTime: string;
  updateTime: string;
  /**
   * The userGuid of each person, compared with that of the caller when the home page is put
   * together.
   */
  operatorIds: string[];
  /** In their order. */
  componentIds: string[];
}

const guids = (company: Company, passes: (person: Person) => boolean) =>
  company.people.filter(passes).map(({ userGuid }) => userGuid);

export const workbenches = collection<Workbench>('workbench', (company) => {
  const since = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD HH:mm');
  // The employee workbench goes to the first 13 people of the company; those after them get
  // widgets only through their role or department, or when an administrator adds them.
  const named = company.people.slice(0, 13);
  return [
    {
      id: '1',
      name: '员工工作台',
      code: 'WB001',
      createTime: since(90),
      updateTime: since(12),
      operatorIds: named.map(({ userGuid }) => userGuid),
      componentIds: ['C3', 'C2', 'C6', 'C4', 'C5', 'C1'],
    },
    {
      id: '2',
      name: '管理者工作台',
      code: 'WB002',
      createTime: since(60),
      updateTime: '',
      operatorIds: guids(company, ({ role }) => role !== 'employee'),
      componentIds: ['C3', 'C7'],
    },
    {
      id: '3',
      name: '销售工作台',
      code: 'WB003',
      createTime: since(30),
      updateTime: since(2),
      operatorIds: guids(company, ({ departmentId }) => departmentId === 'D2'),
      componentIds: ['C8', 'C3'],
    },
  ];
});

/** What a person sees: the widgets of all their workbenches, one after the other. */
main.get('/api/HomePageComponent/GetHomePageComponentList', '', ({ company, me }) =>
  workbenches(company)
    .all.filter(({ operatorIds }) => operatorIds.includes(me.userGuid))
    .flatMap(({ componentIds }) => componentIds.map((id) => asWidget(componentOf(id)))),
);
// Searches the catalogue by a part of the name. Without SearchKey the empty default is contained
// in each name, so the whole catalogue comes back.
main.get('/api/HomePageComponent/GetComponentInfoList', '', ({ args: { SearchKey = '' } }) =>
  components.filter(({ name }) => name.includes(SearchKey)).map(asWidget),
);

/**
 * The handlers that manage workbenches call this first, before they read or change anything.
 */
const administers = ({ me }: Call) => allow(me.role === 'administrator');

main.get('/api/HomePageComponent/GetWorkBenchInfoList', 'SearchKey', (call) => {
  administers(call);
  const key = call.args.SearchKey;
  // The key may be a part of the name but has to be the whole id: '1' finds the workbench with id
  // 1, not one with id 12, unless its name contains a 1.
  return workbenches(call.company)
    .all.filter(({ name, id }) => name.includes(key) || id === key)
    .map(({ id, name, code, createTime, updateTime }) => ({ id, name, code, createTime, updateTime }));
});
main.get('/api/HomePageComponent/GetComponentConfigUserInfo', 'WorkBenchId', (call) => {
  administers(call);
  const { name, operatorIds, componentIds } = workbenches(call.company).get(call.args.WorkBenchId);
  // Each component gets an id of its own within the workbench, such as 2-C7, beside the plain
  // componentId. The number in sort is taken before the list is reversed: C3 and C7 go out as C7
  // with 1, then C3 with 0. Whoever reads the list has to order it by sort, not by its position.
  return {
    workBenchName: name,
    operatorList: operatorIds.flatMap((guid) => {
      // A guid that no longer leads to a person is dropped from the list instead of failing the
      // whole answer.
      const person = call.company.person(guid);
      if (!person) return [];
      const { id, realName, image } = asOperator(person);
      return { operatorId: id, operatorName: realName, operatorHeader: image };
    }),
    componentList: componentIds
      .map((id, sort) => ({
        ...asWidget(componentOf(id)),
        id: `${call.args.WorkBenchId}-${id}`,
        componentId: id,
        sort,
      }))
      .reverse(),
  };
});
main.post(
  '/api/HomePageComponent/AddorEditHomePageComponentConfig',
  'workBenchName operatorIdList componentIdList',
  (call) => {
    administers(call);
    const { workBenchId, workBenchName, operatorIdList, componentIdList } = call.args;
    const all = workbenches(call.company);
    const now = dayjs().format('YYYY-MM-DD HH:mm');
    if (!workBenchName.trim()) refuse('请填写工作台名称');
    // The order comes from sort, not from the order of arrival: C7 with 1 and C3 with 0 are stored
    // as C3, C7. Passing each id through componentOf refuses an unknown widget before anything is
    // saved, which the home page relies on when it looks the ids up again.
    const change = {
      name: workBenchName,
      operatorIds: operatorIdList,
      componentIds: (componentIdList as { componentId: string; sort: number }[])
        .sort((one, other) => one.sort - other.sort)
        .map(({ componentId }) => componentOf(componentId).id),
    };
    // A workBenchId decides between changing and adding. Only a new workbench receives a code and
    // a createTime here; a change sets updateTime.
    if (workBenchId) all.change(workBenchId, { ...change, updateTime: now });
    else all.add({ ...change, code: `WB${call.company.nextId()}`, createTime: now, updateTime: '' });
  },
);
main.post('/api/HomePageComponent/DeleteWorkBench', 'idList', (call) => {
  administers(call);
  workbenches(call.company).remove(...call.args.idList);
});
