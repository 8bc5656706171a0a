/*
 * Fills and files a new intent form. The initial draft takes the date, the initiator and the
 * reward from today and the current user, and the rest is typed or picked. On sending, the picked
 * opportunity, product and presales person are flattened into ids and names, while the other
 * values go as they are. Afterwards the list of forms opens.
 */
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { companyToday } from '@/utils/companyTime';
import { type Chosen, chosenField, colleagues } from '../parts/choices';
import { whoAmI } from '../parts/me';
import type { Opportunity, Product } from '../records';
import { IntentFormApi } from './api';

/**
 * Picked things are whole objects here, since `send` needs several of their fields; the
 * opportunity also supplies the customer, which the form therefore doesn't ask for.
 */
interface IntentDraft {
  launchDate: string;
  /**
   * Has no field in the form; it is set at the start and sent along with the name.
   */
  initiatorId?: string;
  initiator?: string;
  opportunity?: Opportunity;
  product?: Product;
  presales?: Chosen;
  amount?: string;
  rewardAmount?: string;
  memo?: string;
}

/** Files that an opportunity is expected to close; the reward comes with the person. */
export default function CrmIntentConfirmationFormAdd() {
  return (
    <RecordForm<IntentDraft>
      initial={async () => {
        // May come back without a person, hence the optional reads below. A reward of 0 is kept as
        // "0"; just null and undefined count as having none.
        const me = await whoAmI();
        return {
          launchDate: companyToday(),
          initiatorId: me?.id,
          initiator: me?.realName,
          rewardAmount: me?.amount === undefined || me.amount === null ? undefined : String(me.amount),
        };
      }}
      groups={[
        {
          fields: [
            {
              name: 'opportunity',
              label: '商机名称',
              required: '请选择商机',
              ...pickedOn('CrmOpportunitySelect', { text: ({ name }) => name }),
            },
            { name: 'amount', label: '预成交额', kind: 'number', unit: '万元', required: '请输入预成交额' },
            {
              name: 'product',
              label: '销售产品',
              ...pickedOn('CrmProductSelect', { text: ({ intangibleAssetName }) => intangibleAssetName }),
            },
            chosenField('presales', colleagues, { label: '售前人员' }),
          ],
        },
        { title: '描述说明', fields: [{ name: 'memo', label: '描述说明', kind: 'memo', max: 500 }] },
        {
          fields: [
            { name: 'launchDate', label: '发起时间', kind: 'date', required: true },
            { name: 'initiator', label: '发起人员', kind: 'text', readOnly: true },
            {
              name: 'rewardAmount',
              label: '认定奖励',
              kind: 'text',
              unit: '元',
              readOnly: true,
              // Tests a string, so a reward of "0" still shows, while an absent one hides the
              // line.
              when: (d) => d.rewardAmount,
            },
          ],
        },
      ]}
      submitText="提交"
      send={({ opportunity, product, presales, ...typed }) =>
        IntentFormApi.letterOfIntentCreate({
          ...typed,
          customerId: opportunity?.customerid,
          customerName: opportunity?.customername,
          opportunityId: opportunity?.id,
          opportunityName: opportunity?.name,
          sqUserId: presales?.id,
          sqUserName: presales?.text,
          productId: product?.id,
          productName: product?.intangibleAssetName,
          isSumbit: true,
        })
      }
      done={{
        toast: '添加成功',
        // Opens the list without a filter, as the draft is no longer needed there.
        list: () => push('CrmIntentConfirmationForm'),
      }}
    />
  );
}
