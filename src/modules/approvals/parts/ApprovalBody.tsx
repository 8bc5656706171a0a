/*
 * Lays out an approval document as a column of cards from a view that is already mapped, and
 * fetches nothing until an attachment is pressed. A view marked as under construction gets a
 * notice with a way back instead. Otherwise the head comes first, then the caller's children, then
 * the cards for which the view has content. Unknown values are shown as dashes rather than as
 * zero, while sums simply pass over them.
 */
import { CircleAlert, Construction as Construct, FileText, Info } from 'lucide-react';
import type { ReactNode } from 'react';
import { ApprovalSteps } from '@/components/ApprovalSteps';
import { Card } from '@/components/Card';
import { Notice as NoticePage } from '@/components/EmptyView';
import { Facts } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { PersonLine } from '@/components/PersonLine';
import { Status } from '@/components/Status';
import { Tile } from '@/components/Tile';
import { useOnePress } from '@/components/useOnePress';
import { Yuan } from '@/components/Yuan';
import { useScreen } from '@/navigation/useScreen';
import { FormatFileSize } from '@/utils/ComUtils';
import { figureIn } from '@/utils/figure';
import { momentWords } from '@/utils/momentWords';
import { cents, isTold, totalOf } from '@/utils/money';
import { canPreview, getAttachmentExtension, getAttachmentFileName, openAttachment, type Preview } from './attachments';
import { type Fact, hasValue, isAmount } from './values';
import type { ApprovalAttachment, ApprovalView, Handover, SupplyLine } from './view';

interface ApprovalBodyProps {
  view: ApprovalView;
  preview: Preview;
  /** Stands under the head. */
  children?: ReactNode;
  /** Stands beside it all where the screen is wide, and only there. */
  aside?: ReactNode;
}

/** All that a document says: who wants what, why, what belongs to it, and who has said what so far. */
export const ApprovalBody = ({ view, preview, children, aside }: ApprovalBodyProps) => {
  // This comes first, so such a view shows neither the children nor the aside, even where the
  // caller passes them.
  if (view.construction) return <Construction {...view.construction} />;
  const content = (
    <Content view={view} preview={preview}>
      {children}
    </Content>
  );
  // Without an aside the cards are returned bare, for the surrounding screen to lay out. With one
  // they need a column of their own. The aside is hidden by styling alone, so it is rendered on
  // narrow screens too.
  if (!aside) return content;
  return (
    <div className="flex flex-none gap-2">
      <div className="flex min-w-0 flex-1 flex-col gap-2">{content}</div>
      <aside className="hidden w-72 flex-none landscape:min-[700px]:block">{aside}</aside>
    </div>
  );
};

/**
 * The lists of the view must be there, if only empty, since their lengths are read unchecked. A
 * group without facts leaves no card with a lone title, and a file without an id is keyed by its
 * place.
 */
const Content = ({ view, preview, children }: ApprovalBodyProps) => (
  <>
    <Head view={view} />
    {view.notice && <Notice text={view.notice} />}
    {children}
    {view.transfer && <HandoverCard transfer={view.transfer} />}
    {view.groups.map(
      ({ title, facts }, place) =>
        facts.length > 0 && (
          <Card key={place} title={title}>
            <Facts rows={facts.map(shownFact)} />
          </Card>
        ),
    )}
    {view.supplyItems.length > 0 && <SupplyItems items={view.supplyItems} />}
    {view.attachments.length > 0 && (
      <Card title="附件" note={`${view.attachments.length} 个`} className="px-4 pt-4 pb-1">
        <ul className="divide-y divide-line">
          {view.attachments.map((attachment, place) => (
            <AttachmentRow key={attachment.attachmentId ?? place} attachment={attachment} preview={preview} />
          ))}
        </ul>
      </Card>
    )}
    {view.steps.length > 0 && (
      <Card title="流程记录">
        <ApprovalSteps steps={view.steps} />
      </Card>
    )}
    {view.history.length > 0 && (
      <Card title="审批操作记录" note={`${view.history.length} 条`}>
        <ApprovalSteps steps={view.history} />
      </Card>
    )}
  </>
);

/** Stands in place of a document whose kind can't be decided here yet. */
const Construction = ({ title, text, back }: NonNullable<ApprovalView['construction']>) => {
  const screen = useScreen();
  return (
    <NoticePage icon={Construct} hue="flow" title={title} text={text}>
      <NorBtn look="plain" text={back} onPress={screen.back} />
    </NoticePage>
  );
};

const Head = ({ view }: { view: ApprovalView }) => {
  const { person, dept, type, time, title, amount, status, purpose, code, risk, owner } = view;
  // Only the number 0 hides the amount; an undefined one still reaches Yuan, which shows it in its
  // own way. A lent asset with amount 0 shows one unit instead of a price. The purpose is left out
  // where it merely repeats the title, and the owner appears only along with a risk.
  return (
    <Card>
      <PersonLine name={person} note={dept}>
        <Status tone={status[0]}>{status[1]}</Status>
      </PersonLine>
      <h2 className="type-22 mt-3 leading-snug font-semibold wrap-anywhere">{title}</h2>
      {amount !== 0 ? (
        <Yuan value={amount} className="type-28" />
      ) : (
        type === '资产借出' && <span className="type-28 font-semibold">1台</span>
      )}
      {purpose && purpose !== title && <p className="type-15 mt-1 text-soft wrap-anywhere">{purpose}</p>}
      <p className="type-13 mt-2 text-mute">{[type, code, momentWords(time)].filter(Boolean).join(' · ')}</p>
      {risk && <RiskStrip risk={risk} note={owner && `责任人：${owner}`} />}
    </Card>
  );
};

/** What looks wrong about a document, in red. */
export const RiskStrip = ({ risk, note }: { risk: string; note?: string }) => (
  <p className="type-13 mt-2 flex flex-wrap gap-x-2 rounded-m bg-alert-pale px-3 py-2 text-left text-alert">
    <span className="flex flex-1 basis-[10em] gap-1.5">
      <CircleAlert aria-hidden className="box-16 mt-px" />
      {risk}
    </span>
    {note && <span className="font-semibold">{note}</span>}
  </p>
);

/**
 * The status role lets screen readers announce the text without interrupting. The page-filling
 * component of the same name is imported as NoticePage to keep the two apart.
 */
const Notice = ({ text }: { text: string }) => (
  <p role="status" className="type-15 flex flex-none gap-2 rounded-l bg-warm-pale px-4 py-3 text-warm">
    <Info aria-hidden className="box-20" />
    {text}
  </p>
);

function shownFact([label, value]: Fact): readonly [string, ReactNode] {
  if (!hasValue(value)) return [label, '—'];
  // Both the label and the value must qualify, or the value is shown as plain text. It is kept as
  // a string because '0' is truthy, so an amount of zero that passes still gets to Yuan on the
  // next line.
  const amount = isAmount(label) && isTold(String(value)) ? String(value) : undefined;
  return [label, amount ? <Yuan key="value" value={amount} className="" /> : String(value)];
}

const HandoverCard = ({ transfer }: { transfer: Handover }) => {
  const { name, dept, status, reason, opinion } = transfer;
  return (
    <Card title="转签" extra={<Status tone={status[0]}>{status[1]}</Status>}>
      <Facts
        rows={[
          ['协审人', `${name} · ${dept}`],
          ['转签原因', reason],
          ['协审意见', opinion],
        ]}
      />
    </Card>
  );
};

/** In yuan; nothing where the quantity or the price isn't known. */
function amountOf({ quantity, unitPrice }: SupplyLine) {
  // The product is taken in cents and rounded there, which keeps floating-point remainders out:
  // 3.5 becomes 350, times 2 is 700, divided by 100 is 7. The test is against undefined, so a
  // quantity or price of 0 gives an amount of 0 and not an unknown one.
  const [pieces, price] = [quantity, unitPrice].map(figureIn);
  return pieces === undefined || price === undefined ? undefined : Math.round(cents(price) * pieces) / 100;
}

const SupplyItems = ({ items }: { items: SupplyLine[] }) => {
  // A quantity that is no figure counts as 0 here, though its own line shows a dash.
  const pieces = items.reduce((sum, { quantity }) => sum + (figureIn(quantity) ?? 0), 0);
  // Lines without a catalog id are keyed by code and place together, so two with the same code
  // stay apart. The total adds up the same rounded amounts that the lines show.
  return (
    <Card title={`领用物品（${items.length}）`}>
      <ul className="flex flex-col gap-2">
        {items.map((item, place) => (
          <li key={item.catalogItemId ?? `${item.itemCode}${place}`} className="rounded-m bg-page p-3">
            <p className="type-15 flex flex-wrap gap-x-2 font-semibold">
              <span className="flex-1 basis-[8em]">{item.itemName || `物品 ${place + 1}`}</span>
              <Yuan value={amountOf(item)} className="" />
            </p>
            <p className="type-13 text-soft">
              {[item.itemCode || '暂无物品编码', item.specification].filter(Boolean).join(' · ')}
            </p>
            <p className="type-13 text-soft">
              {figureIn(item.quantity) ?? '—'} 件 × <Yuan value={item.unitPrice} className="font-normal" />
              {` · 库存快照 ${figureIn(item.inventorySnapshot) ?? '—'} 件`}
            </p>
            {item.purchaseOrderCode && <p className="type-13 text-soft">关联采购单 {item.purchaseOrderCode}</p>}
          </li>
        ))}
      </ul>
      <p className="type-15 mt-3 flex flex-wrap items-baseline gap-x-2">
        <span className="flex-1 text-soft">
          共 {items.length} 种 · {pieces} 件
        </span>
        合计 <Yuan value={totalOf(items.map(amountOf))} />
      </p>
    </Card>
  );
};

const AttachmentRow = ({ attachment, preview }: { attachment: ApprovalAttachment; preview: Preview }) => {
  // The address is looked up only on pressing, through the preview function handed down from the
  // page.
  const { press } = useOnePress(() => openAttachment(attachment, preview));
  const name = getAttachmentFileName(attachment);
  // The same check decides the note and whether the button works, so a disabled row says why. The
  // attachment number stands in for a size that formats to nothing: a file with id 7 and neither
  // extension nor size reads '附件编号 7'.
  const note = canPreview(attachment)
    ? [
        getAttachmentExtension(attachment).toUpperCase(),
        FormatFileSize(attachment.fileSize) || `附件编号 ${attachment.attachmentId ?? '—'}`,
      ]
        .filter(Boolean)
        .join(' · ')
    : '暂无预览地址';
  return (
    <li>
      <button
        type="button"
        aria-label={`预览附件 ${name}`}
        disabled={!canPreview(attachment)}
        onClick={() => press()}
        className="flex min-h-14 w-full items-center gap-3 py-2 text-left active:opacity-60"
      >
        <Tile icon={FileText} hue="flow" />
        <span className="min-w-0 flex-1">
          <span className="type-15 line-clamp-2 wrap-anywhere">{name}</span>
          <span className="type-13 block text-soft">{note}</span>
        </span>
      </button>
    </li>
  );
};
