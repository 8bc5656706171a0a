/*
 * Shows a labour contract and takes the reader through agreeing, drawing a signature and
 * submitting both. Agreement and drawing live in one state together with the text they were given
 * for, and consentTo reads that state against the contract at hand, so a changed text starts again
 * from nothing. The signature is drawn on another screen and comes back through useAsk; the
 * submission then prepares the picture and sends it with the contract's id.
 */
import { PenLine } from 'lucide-react';
import { useRef, useState } from 'react';
import { asRead } from '@/components/asRead';
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { usePhotoUrl } from '@/components/form/usePhotoUrl';
import { MyImage } from '@/components/MyImage';
import { CheckBox } from '@/components/Tick';
import { useOnePress } from '@/components/useOnePress';
import { useAsk } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { recordOf, SalaryApiService } from '../api';
import { ContractPage } from './ContractPage';
import { type ContractText, SIGNING } from './contract';
import { downloadPdf } from './contractPdf';
import { pictureOf, signatureToSend, storeSignature } from './signature';

/** Nobody signs what can't be read. */
const maySign = ({ contractStatus, contractContent }: ContractText) => contractStatus === SIGNING && !!contractContent;

/** What somebody has given, and for which text: another one is agreed to and signed anew. */
interface Consent {
  /**
   * The contract content that the other two fields belong to. Undefined counts as the present
   * text.
   */
  text?: string;
  agreed?: boolean;
  /**
   * Drawn in this visit; it takes precedence over a signature that the contract already carries.
   */
  drawn?: File;
}

/** A labour contract to read, and to sign as long as it waits for that. */
export default function ContractSignDetail() {
  const { id } = useScreen<'ContractSignDetail'>().params;
  // recordOf fills in the id where the answer lacks one, which matters because the submission
  // sends it as instanceId; an empty answer becomes undefined.
  const load = async () => recordOf(id, await SalaryApiService.getContractSign({ id }));
  // Read it through consentTo, not directly. If somebody agreed to text A and a reload brings text
  // B, consentTo yields only B, without agreement or drawing, while this state still holds those
  // for A.
  const [consent, setConsent] = useState<Consent>({});
  // A signature that comes after a reload of the page names no text.
  const consentTo = ({ contractContent: text }: ContractText): Consent =>
    (consent.text ?? text) === text ? { ...consent, text } : { text };
  // Called when the signature screen answers, which can be long after the press that opened it.
  const drawSignature = useAsk('SignaturePage', (drawn) => {
    // Builds on the latest state, so that the text and the agreement set before the signature
    // screen opened are kept.
    setConsent((given) => ({ ...given, drawn }));
    // Whether it arrives, the submission finds out.
    storeSignature(drawn).catch(() => {});
  });
  const sign = async (contract: ContractText, reload: () => Promise<void>) => {
    // If this rejects, the consent stays as it was and the signature screen doesn't open.
    await asRead(contract, load, () => void reload());
    // Ties the state to this text before the drawing comes back, so that the drawing is kept
    // beside the text it was made for.
    setConsent(consentTo(contract));
    drawSignature();
  };

  // Lets a submission without a signature scroll to the place where one can be given.
  const signatureArea = useRef<HTMLDivElement>(null);
  // Hands back the submission as a function once everything is there, and nothing when agreement
  // or signature is missing.
  const signing = async (contract: ContractText) => {
    const { agreed, drawn } = consentTo(contract);
    const signature = drawn ?? contract.signatureImage;
    // Agreement is asked for first: with both missing, the message speaks only of the terms. Only
    // when the signature alone is missing does the page scroll to its card.
    if (!agreed || !signature) {
      ToastUtils.info(agreed ? '请先完成签名并点击确认签名' : '请先阅读并同意合同全部条款');
      if (agreed) signatureArea.current?.scrollIntoView({ behavior: 'smooth' });
      return;
    }
    // Awaited before the submission is handed back, so if the picture can't be prepared, no
    // contract is submitted.
    const signatureImage = await signatureToSend(signature);
    return () => SalaryApiService.contractSignSubmit({ instanceId: contract.id, signatureImage });
  };
  return (
    <RecordDetail<ContractText>
      load={load}
      bar={(contract) => (
        <div className="basis-full px-1">
          <CheckBox
            checked={!!consentTo(contract).agreed}
            onChange={(agreed) => setConsent({ ...consentTo(contract), agreed })}
          >
            我已阅读并同意合同全部条款
          </CheckBox>
        </div>
      )}
      actions={[
        {
          text: '提交签署',
          when: maySign,
          prepare: signing,
          toast: '签署成功',
          close: 1,
        },
      ]}
    >
      {(contract, reload) => (
        <>
          <Contents contract={contract} />
          <div ref={signatureArea}>
            <SignatureCard
              drawn={consentTo(contract).drawn}
              stored={contract.signatureImage}
              onSign={maySign(contract) ? () => sign(contract, reload) : undefined}
            />
          </div>
        </>
      )}
    </RecordDetail>
  );
}

const Contents = ({ contract }: { contract: ContractText }) => {
  // The header button is set from here because this component is drawn only with a loaded
  // contract, which the download needs. While a download runs, the label changes and the button is
  // disabled.
  const { busy, press } = useOnePress(() => downloadPdf(contract));
  useHeader({ right: { label: busy ? '下载中...' : '下载PDF', onPress: () => press(), disabled: busy } });
  return (
    <Card className="px-5 pt-4 pb-5">
      <h2 className="type-22 leading-snug font-semibold">{contract.instanceName ?? '--'}</h2>
      <p className="type-13 mb-3 text-mute">{contract.instanceCode ?? '--'}</p>
      {contract.contractContent ? (
        <ContractPage html={contract.contractContent} />
      ) : (
        <p className="type-15 text-soft">没有读到合同内容，暂时不能签署</p>
      )}
    </Card>
  );
};

interface SignatureCardProps {
  drawn?: File;
  /**
   * The signature that came with the contract; shown only as long as there is no new drawing.
   */
  stored?: string;
  /** Without it the signature can only be looked at. */
  onSign?: () => Promise<void>;
}

const SignatureCard = ({ drawn, stored, onSign }: SignatureCardProps) => {
  // May get undefined, but the buttons that call press are drawn only where onSign exists.
  const { press } = useOnePress(onSign);
  // The new drawing wins over the stored signature. Both hooks have to run before the early return
  // below, since React needs the same hooks in each render.
  const source = usePhotoUrl(drawn) ?? (stored && pictureOf(stored));
  // Nothing to show and nothing to do, as with a contract that is neither signed nor open for
  // signing. Past this line a missing source means that signing is possible, so the empty field
  // can offer it.
  if (!source && !onSign) return null;
  return (
    <Card
      title="签名区域"
      className="px-5 py-4"
      extra={
        source &&
        onSign && (
          <button type="button" onClick={() => press()} className="type-15 -my-3 min-h-11 text-link">
            重新签名
          </button>
        )
      }
    >
      {source ? (
        <MyImage source={source} alt="我的签名" className="mx-auto max-h-28 max-w-full" />
      ) : (
        <button
          type="button"
          onClick={() => press()}
          className="type-15 flex min-h-24 w-full items-center justify-center gap-2 rounded-m border-2 border-dashed border-faint text-soft active:opacity-60"
        >
          <PenLine aria-hidden className="box-20" />
          点击此处签名
        </button>
      )}
    </Card>
  );
};
