/*
 * Shows one cost without any way to change it. All but the attachments comes with the cost in
 * preData; the files are loaded by its id in a card of their own. Relations and invoices get a
 * card only if there are some, while the attachment card says so when it is empty.
 */
import { Card } from '@/components/Card';
import { CostLine } from '@/components/claims/CostLine';
import { Facts, FormRow } from '@/components/FormRow';
import { LoadedCard } from '@/components/LoadedCard';
import { Page } from '@/components/Page';
import { openFile, suffixIn, type ViewedFile } from '@/components/viewers/openFile';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { FormatFileSize } from '@/utils/ComUtils';
import { DateUtils } from '@/utils/DateUtils';
import type { Attachment } from '../records';
import { RelationRows } from '../related/RelationRows';
import { attachmentsOf } from './attachments';
import { invoiceCost } from './invoice';

/**
 * The suffix is read from the name, not from the address. The size gets lost here, so the list
 * below takes it from the attachment at the same place; that works only while the viewed files
 * keep the order and number of the loaded ones.
 */
const viewed = ({ url, name }: Attachment): ViewedFile => ({ url, name, suffix: suffixIn(name) });

/** One cost of a document, to read, with all that belongs to it. */
export default function ErpExpenseDetail() {
  const { preData: line } = useScreen<'ErpExpenseDetail'>().params;
  // Either list may be missing, and an empty one hides its card. The relations come from
  // expenseRelationInfos, not from relationEdits, which the cost's form reads and fills.
  const { expenseRelationInfos: relations = [], invoiceDtos: invoices = [] } = line;
  return (
    <Page>
      <Card title={line.expenseType} extra={<Yuan value={line.amount} className="type-22" />}>
        <Facts
          rows={[
            ['日期', DateUtils.daysWords(line.date, line.endDate)],
            ['城市', line.city],
            ['归属人', line.belongerName],
            ['临时任务', line.isTemporaryTask ? '是' : undefined],
            ['事由说明', line.memo],
          ]}
        />
      </Card>
      {relations.length > 0 && (
        <Card className="divide-y divide-line px-4 py-1">
          <RelationRows relations={relations} />
        </Card>
      )}
      {invoices.length > 0 && (
        <Card title="发票" note={`${invoices.length} 张`} className="px-4 pt-3 pb-1">
          <ul>
            {invoices.map((invoice) => {
              // The whole invoice goes along, because the next screen reads it from preData.
              const open = () => push('ErpInvoiceInfoDetail', { preData: invoice });
              return <CostLine key={invoice.id} small {...invoiceCost(invoice)} onPress={open} />;
            })}
          </ul>
        </Card>
      )}
      <LoadedCard title="附件" load={() => attachmentsOf(line.id)} deps={[line.id]} empty="没有附件">
        {(files) =>
          files.map(viewed).map((file, place, all) => (
            <FormRow
              key={file.url}
              label={<span className="break-all">{file.name}</span>}
              onPress={() => openFile(file, all)}
            >
              <span className="type-13 text-mute">{FormatFileSize(files[place]?.size)}</span>
            </FormRow>
          ))
        }
      </LoadedCard>
    </Page>
  );
}
