/*
 * Names the module's screens for navigation, each with its title and a function that imports the
 * screen's code only when it is called. The type given to a route is what its opener has to pass;
 * SignaturePage has a second one, File, for what it hands back. Where a screen can't do without
 * params, an example of them stands beside it.
 */
import { route } from '@/navigation/route';
import type { PaySlipKey } from './slips/slip';

/**
 * Shared by the two pay slip routes below. Its parts have to agree: the id begins with the same
 * year and month that the two numbers give.
 */
const item: PaySlipKey = { id: '2026-12_10001', year: 2026, month: 12 };

/** Pay slips and labour contracts. */
export const routes = {
  PaySlipLogin: route({ title: '登录薪资服务', screen: () => import('./PaySlipLogin') }),

  PaySlipHistoryList: route({ title: '工资查询', screen: () => import('./slips/PaySlipHistoryList') }),
  PaySlipConfirmation: route<{ item: PaySlipKey }>({
    title: '工资条',
    screen: () => import('./slips/PaySlipConfirmation'),
    example: { item },
  }),
  ObjectionModal: route<{ item: PaySlipKey }>({
    title: '有异议',
    screen: () => import('./slips/ObjectionModal'),
    example: { item },
  }),
  /** `item` says how many months ago; the last one by default. */
  KQSalaryCheck: route<{ item?: number } | undefined>({
    title: '工资条',
    screen: () => import('./dispatched/KQSalaryCheck'),
  }),
  KQSalaryCheckList: route({ title: '工资条', screen: () => import('./dispatched/KQSalaryCheckList') }),

  ContractSignList: route({ title: '我的合同', screen: () => import('./contracts/ContractSignList') }),
  ContractSignDetail: route<{ id: string }>({
    title: '合同详情',
    screen: () => import('./contracts/ContractSignDetail'),
    example: { id: '10001-1' },
  }),
  SignaturePage: route<undefined, File>({
    title: '签名',
    header: false,
    screen: () => import('./contracts/SignaturePage'),
  }),
  ElectronicContract: route({ title: '电子档案', screen: () => import('./archive/ElectronicContract') }),

  SalarySystemContainer: route({ title: '薪资首页', screen: () => import('./sections/SalarySystemContainer') }),
  SalaryDetail: route({ title: '薪资详情', screen: () => import('./sections/SalaryDetail') }),
};
