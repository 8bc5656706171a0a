import type { WorkbenchSummary } from '../api';

export const ALL = '全部';

const fixed = ['财务审批', '销售审批', '售后审批', '项目管理审批', '无形资产审批', '行政审批', '人事审批', '采购审批'];

/** Everything first, then what the server counts, then what there is anyway; each once. */
export const categoriesOf = (summary?: WorkbenchSummary | null): string[] => {
  const told = summary?.categories?.map(({ category }) => category ?? '') ?? [];
  return [...new Set([ALL, ...told.filter(Boolean), ...fixed])];
};

export const categoryLabel = (category: string) => category.replace('审批', '');

/** Whose approvals don't come here yet. */
export const categoryNotices: Record<string, string> = {
  售后审批: '数据来源售后管理系统，该模块在设计开发中……',
  项目管理审批: '数据来源项目管理系统，即将完成对接！',
};
