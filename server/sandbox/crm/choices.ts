/*
 * Builds the CRM's fixed choice lists and answers a GET under combo/ for each of them. Entry ids
 * come from the place in a list, counted from 1, so 联系中 is lead status 2. A new text belongs at
 * the end, because one put in between would shift the ids that records already hold. The sample
 * customers draw on the same arrays, so ids and texts agree between records and lists.
 */
import { at, crm } from './backEnd';

/** The CRM's choice lists. */
const numbered = (...texts: string[]) => texts.map((text, index) => ({ id: String(index + 1), text }));

export const categories = numbered('重点客户', '普通客户', '渠道客户', '战略客户');
export const sources = numbered('展会', '老客户介绍', '网络咨询', '电话开发', '官网留言', '合作伙伴');
export const leadStatuses = numbered('未处理', '联系中', '已联系', '已转商机', '无效');
export const stages = numbered('初步接触', '需求确认', '方案报价', '商务谈判', '赢单', '输单');
export const followWays = numbered('上门拜访', '电话', '微信', '邮件', '来访接待');
export const positions = ['总经理', '采购总监', '采购经理', '技术总监', '生产经理', '设备主管', '财务'].map(
  (text, index) => ({ id: String(index + 1), code: `P${index + 1}`, text }),
);

export const industries = [
  {
    id: '1',
    code: 'C',
    name: '制造业',
    children: [
      { id: '11', code: 'C34', name: '通用设备' },
      { id: '12', code: 'C35', name: '专用设备', children: [{ id: '121', code: 'C352', name: '模具' }] },
      { id: '13', code: 'C39', name: '电子设备' },
      { id: '14', code: 'C22', name: '包装制品' },
    ],
  },
  { id: '2', code: 'F', name: '批发和零售业' },
  { id: '3', code: 'G', name: '仓储物流' },
  { id: '4', code: 'M', name: '科学研究' },
];

/**
 * A tag's id joins its group's id and its place in the group: 交期急 becomes g2-2. Each tag also
 * carries its group's colour, so a customer's tags can be drawn without the groups.
 */
const tagGroups = [
  { id: 'g1', groupName: '客户等级', isMultiple: false, colorName: '#D9262B', tags: ['重点', '普通', '观察'] },
  { id: 'g2', groupName: '采购特点', isMultiple: true, colorName: '#0B6BDB', tags: ['价格敏感', '交期急', '要求定制'] },
  { id: 'g3', groupName: '合作意愿', isMultiple: true, colorName: '#0B7F47', tags: ['长期合作', '可转介绍'] },
].map(({ tags, ...group }) => ({
  ...group,
  tagList: tags.map((name, index) => ({
    id: `${group.id}-${index + 1}`,
    name,
    tagGroupId: group.id,
    colorName: group.colorName,
  })),
}));
const allTags = tagGroups.flatMap(({ tagList }) => tagList);
/** Tags by their names, or by the ids under which a form sends them. */
export const tagsOf = (...names: string[]) =>
  allTags.filter(({ id, name }) => names.includes(name) || names.includes(id));

const lists = {
  // The first entry of the categories stands for "all".
  customerCategoryCombo: [{ id: '', text: '全部' }, ...categories],
  customerIndustryCombo: industries.map(({ id, code, name }) => ({ id, code, text: name })),
  customerIndustryTree: industries,
  customerSourceCombo: sources,
  clueStatusCombo: leadStatuses,
  stageCombo: stages,
  followWayCombo: followWays,
  deptPositionCombo: positions,
  tagGroupList: tagGroups,
};
// Each key of lists is the end of a path, such as /api/CRM/combo/stageCombo, so renaming a key
// renames the route.
for (const [name, list] of Object.entries(lists)) crm.get(at(`combo/${name}`), '', () => list);
