/*
 * Creates or changes the limits of one approver. `loadChoices` fetches what the fields need before
 * the form is built, and `draftOf` turns a rule, or the defaults for a new one, into the texts
 * that the fields edit. An existing rule is fetched again by `loadRule` first, so editing doesn't
 * start from the copy that the list handed over. On sending, the texts become numbers again and
 * the rule is updated or created.
 */
import { taken } from '@/api/ApiException';
import { RecordForm } from '@/components/form/RecordForm';
import { Loaded } from '@/components/Loaded';
import { yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { asItCame } from '@/utils/normalized';
import { ApprovalApi } from '../api';
import { loadPeople } from '../parts/contacts';
import { WorkbenchText } from '../workbench/display';
import { loadOptions, loadThresholds, operator } from './loadThresholds';
import type { ApprovalThreshold } from './rules';

/**
 * The limits are texts while they are edited. `rule` has no field of its own; it rides along so
 * that sending still has the id, the version and the amount used so far.
 */
interface Draft {
  /** The rule that is changed, as it stands. */
  rule?: ApprovalThreshold;
  /**
   * Always a text, to equal the option values, which are made with `String(id)` too.
   */
  approverId: string;
  singleLimit: string;
  monthlyLimit: string;
  overLimitAction: string;
}

/** What is wrong with the limits, by the field. */
function limitFaults({ singleLimit, monthlyLimit }: Pick<Draft, 'singleLimit' | 'monthlyLimit'>) {
  const text = '请选择审批人，并填写正确的金额上限';
  // Written as "not above 0" so that NaN is caught as well: 'abc' gives NaN and '' gives 0, and
  // both are refused. `<= 0` would let NaN through.
  if (!(Number(singleLimit) > 0)) return { singleLimit: text };
  if (!(Number(monthlyLimit) > 0)) return { monthlyLimit: text };
  // Equal limits pass: 5000 a time and 5000 a month is fine, 5000 and 4000 is not. It runs last
  // because it needs two valid numbers; if nothing is wrong, the function returns undefined.
  if (Number(monthlyLimit) < Number(singleLimit)) return { monthlyLimit: '月度累计上限不能小于单次审批上限' };
}

/** Those whose limit may be set: oneself first. */
async function loadChoices() {
  // The three run side by side, and if one of them rejects there are no choices at all.
  const [{ thresholdActions }, approvers, { operatorId }] = await Promise.all([
    loadOptions(),
    loadPeople('当前审批负责人'),
    operator(),
  ]);
  return { actions: thresholdActions ?? [], approvers, operatorId };
}

/** A rule that names nobody is one's own. */
const draftOf = (operatorId: string, rule?: ApprovalThreshold): Draft => ({
  rule,
  approverId: String(rule?.approverId ?? operatorId),
  singleLimit: String(rule?.singleLimit ?? 200000),
  monthlyLimit: String(rule?.monthlyLimit ?? 1000000),
  overLimitAction: rule?.overLimitAction ?? 'TRANSFER_TO_BOSS',
});

/** The newest of it: its list tells more than a single rule can be asked for. */
async function loadRule({ id, approverId }: ApprovalThreshold) {
  // With an approver's id that one list is enough. A rule without one has to be looked for among
  // all the limits that the person keeps.
  const rules = approverId
    ? await ApprovalApi.GetApprovalThresholdList({ approverId: String(approverId) })
    : await loadThresholds();
  // Ids may be numbers or texts, so both sides are compared as texts: 7 and '7' are the same rule.
  return taken(
    rules?.find((rule) => String(rule.id) === String(id)),
    '这条规则已经不在了',
  );
}

/** Sets up to which amount somebody decides alone, and what happens beyond. */
export default function ApprovalThresholdForm() {
  // The list's edit key passes the rule and its key for a new one passes none, which decides the
  // title, the starting draft and the closing message.
  const { existing } = useScreen<'ApprovalThresholdForm'>().params;
  useHeader({ title: existing ? '编辑金额门槛' : '新增金额门槛' });
  return (
    <WorkbenchText>
      <Loaded load={loadChoices}>
        {({ actions, approvers, operatorId }) => (
          <RecordForm<Draft>
            changes={!!existing}
            initial={existing ? async () => draftOf(operatorId, await loadRule(existing)) : draftOf(operatorId)}
            groups={[
              {
                fields: [
                  {
                    name: 'approverId',
                    label: '指定审批人',
                    kind: 'choice',
                    look: 'sheet',
                    required: '请选择审批人，并填写正确的金额上限',
                    options: approvers.map(({ id, name, departmentName }) => ({
                      value: String(id),
                      label: name,
                      note: departmentName,
                    })),
                  },
                  { name: 'singleLimit', label: '单次审批上限', kind: 'amount', unit: '元', required: true },
                  { name: 'monthlyLimit', label: '月度累计上限', kind: 'amount', unit: '元', required: true },
                  {
                    name: 'overLimitAction',
                    label: '超限处理',
                    kind: 'choice',
                    look: 'sheet',
                    required: true,
                    options: actions.map(({ code, name }) => ({ value: code, label: name })),
                  },
                ],
              },
            ]}
            check={limitFaults}
            bottom={({ singleLimit, monthlyLimit }) => (
              <p className="type-13 flex-none px-1 text-soft">
                {`示例：单次 ${yuan(Number(singleLimit) || 0)} 或本月累计超过 ${yuan(Number(monthlyLimit) || 0)} 时，将按所选规则自动处理。`}
              </p>
            )}
            submitText="保存规则"
            send={async ({ rule: stored, approverId, singleLimit, monthlyLimit, overLimitAction }) => {
              // Finds nobody if the rule's approver is no longer among the choices; the name
              // stored with the rule is then kept.
              const chosen = approvers.find(({ id }) => String(id) === approverId);
              // `expectedVersion` is the version that `loadRule` has just read, and undefined for
              // a new rule. The month's used amount is carried over from the stored rule and
              // starts at 0 for a new one. The operator is spread in last, fetched at the moment
              // of sending.
              const rule = {
                approverId,
                approverName: chosen?.name ?? stored?.approverName,
                businessType: 'ALL',
                singleLimit: Number(singleLimit),
                monthlyLimit: Number(monthlyLimit),
                currentMonthApprovedAmount: (stored && asItCame(stored).currentMonthApprovedAmount) ?? 0,
                overLimitAction,
                expectedVersion: stored?.version,
                ...(await operator()),
              };
              // The id for the update comes from the rule in the draft, the same one that gave the
              // version.
              if (stored) await ApprovalApi.UpdateApprovalThreshold(stored.id, rule);
              else await ApprovalApi.CreateApprovalThreshold(rule);
            }}
            done={{
              toast: existing ? '金额门槛已更新' : '金额门槛已生效并记录变更日志',
              list: () => void push('ApprovalThresholdList'),
            }}
          />
        )}
      </Loaded>
    </WorkbenchText>
  );
}
