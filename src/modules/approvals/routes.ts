/*
 * Maps the name of a screen to its title, the type of its parameters and a function that imports
 * its module. The import runs when that function is called, so reading this table loads no screen.
 * The keys are what push and useScreen are given as strings, as in the delegate screens, so
 * renaming one means changing those calls too.
 */
import { route } from '@/navigation/route';
import type { NodeParams } from './parts/source';
import type { Raw } from './parts/values';
import type { ApprovalDelegate, ApprovalThreshold } from './settings/rules';

/**
 * Both the parameters and the id in them may be missing, so a screen has to allow for undefined
 * before it reads the id.
 */
type Request = { copyFromApplicationId?: string } | undefined;

/** The screens of approvals: one folder for each thing that people do. */
export const routes = {
  // Asking for a car, a seal or supplies
  AdministrativeVehicleRequest: route<Request>({
    title: '用车申请',
    screen: () => import('./requests/AdministrativeVehicleRequest'),
  }),
  AdministrativeSealRequest: route<Request>({
    title: '用章申请',
    screen: () => import('./requests/AdministrativeSealRequest'),
  }),
  AdministrativeOfficeSupplyRequest: route<Request>({
    title: '办公用品/礼品领用',
    screen: () => import('./requests/AdministrativeOfficeSupplyRequest'),
  }),

  // Deciding them step by step, and giving an opinion to other approvers
  ApprovalApplicationNodePending: route({
    title: '行政审批',
    screen: () => import('./nodes/ApprovalApplicationNodePending'),
  }),
  ApprovalApplicationNodeHandled: route({
    title: '我已审批',
    screen: () => import('./nodes/ApprovalApplicationNodeHandled'),
  }),
  ApprovalTransferPending: route({ title: '协审待办', screen: () => import('./nodes/ApprovalTransferPending') }),
  ApprovalApplicationNodeDetail: route<NodeParams>({
    title: '审批详情',
    // The title 审批详情 is shared by three routes; the key alone tells them apart.
    screen: () => import('./nodes/ApprovalApplicationNodeDetail'),
    example: { applicationId: '1', nodeId: '102' },
  }),
  ApprovalApplicationDetail: route<NodeParams>({
    title: '申请详情',
    // This example names an application without a node, unlike those of the two node screens.
    screen: () => import('./nodes/ApprovalApplicationDetail'),
    example: { applicationId: '2' },
  }),
  OaApprovalNodeDetail: route<NodeParams>({
    title: '审批详情',
    screen: () => import('./nodes/OaApprovalNodeDetail'),
    example: { sourceSystem: 'OA', applicationId: '12', nodeId: '1201', taskId: '1201' },
  }),
  ApprovalTransferDetail: route<{ transferId: string; preview?: Raw }>({
    title: '协审详情',
    // Only transferId is certain to be passed; the screen must manage without a preview.
    screen: () => import('./nodes/ApprovalTransferDetail'),
    example: { transferId: '1' },
  }),
  ApprovalTransferForm: route<{ taskId: string; version: unknown; about: string; isOa?: boolean }>({
    title: '转签审批',
    // The version is typed unknown, so it has to be narrowed before it is used as a number or a
    // text.
    screen: () => import('./nodes/ApprovalTransferForm'),
    example: { taskId: '601', version: 1, about: '马秀兰的用车申请' },
  }),

  // Everything that waits for one's decision, in one place
  ApprovalWorkbenchHomeRoute: route({
    title: '审批工作台',
    screen: () => import('./workbench/ApprovalWorkbenchHomeRoute'),
  }),
  ApprovalWorkbenchDetailRoute: route<{ approvalId: string; row?: Raw }>({
    title: '审批详情',
    // As with the transfer above, the id is required and the row is an extra that may be absent.
    screen: () => import('./workbench/ApprovalWorkbenchDetailRoute'),
    example: { approvalId: '901' },
  }),
  ApprovalRisks: route({ title: '异常审批', screen: () => import('./workbench/ApprovalRisks') }),
  ApprovalHistory: route({ title: '审批记录', screen: () => import('./workbench/ApprovalHistory') }),

  // An approver's own rules
  ApprovalSettings: route({ title: '审批设置', screen: () => import('./settings/ApprovalSettings') }),
  ApprovalDelegateList: route({ title: '临时授权', screen: () => import('./settings/ApprovalDelegateList') }),
  ApprovalDelegateForm: route<{ existing?: ApprovalDelegate }>({
    title: '新增授权',
    // The title fits a new rule; the form replaces it with 编辑授权 when existing is passed. The empty
    // example therefore stands for creating one.
    screen: () => import('./settings/ApprovalDelegateForm'),
    example: {},
  }),
  ApprovalThresholdList: route({ title: '金额门槛', screen: () => import('./settings/ApprovalThresholdList') }),
  ApprovalThresholdForm: route<{ existing?: ApprovalThreshold }>({
    title: '新增金额门槛',
    // A threshold follows the same pattern: without existing, the parameters describe a new one.
    screen: () => import('./settings/ApprovalThresholdForm'),
    example: {},
  }),
  ApprovalSettingChanges: route({ title: '设置变更记录', screen: () => import('./settings/ApprovalSettingChanges') }),
  ApprovalSignature: route({ title: '我的电子签名', screen: () => import('./settings/ApprovalSignature') }),
  ApprovalExpenseScan: route({ title: '扫码核验', screen: () => import('./settings/ApprovalExpenseScan') }),
};
