/*
 * Shows the stored signature or a pad for drawing a new one, and saves a drawing in two steps:
 * upload the file, then register its URL. The page loads the stored URL and hands it to the card,
 * which keeps its own copy and switches between picture and pad. The card reads the drawing
 * through a ref, while the pad reports whether it is empty, and that governs the keys.
 */
import { useEffect, useRef, useState } from 'react';
import { refusal } from '@/api/ApiException';
import { tellFailure } from '@/api/failures';
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { Loaded } from '@/components/Loaded';
import { MyImage } from '@/components/MyImage';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { type Signature, SignaturePad } from '@/components/signature/SignaturePad';
import { useOnePress } from '@/components/useOnePress';
import { whileHere } from '@/components/whileHere';
import { ToastUtils } from '@/utils/toast';
import { ApprovalApi } from '../api';
import { resolveAttachmentUrl } from '../parts/attachments';
import { FileService } from '../parts/FileService';
import { useWide, WorkbenchText } from '../workbench/display';

/** Stores a drawn signature and has it registered; answers where it is. */
async function persistApprovalSignature(drawing: File): Promise<string> {
  // The upload has to come first, since registering needs the URL it returns.
  const { url } = await whileHere(() => FileService.uploadFile(drawing));
  const answer = await ApprovalApi.SaveApprovalSignature({ signatureUrl: url }, quiet);
  // An answer without `saved: true` counts as a failure even if the request went through. The
  // throw reaches the `catch` in the card, which keeps the pad open.
  if (answer?.saved !== true) throw refusal('签名保存接口未确认保存成功');
  // The server's URL wins; if it is missing or blank, the one from the upload is used.
  return answer.signatureUrl?.trim() || url;
}

/**
 * A missing answer or URL becomes '', which the card takes to mean that there is no signature yet.
 */
const load = async () => ({ url: (await ApprovalApi.GetApprovalSignature())?.signatureUrl ?? '' });

/** The signature that stands on printed approvals. */
export default function ApprovalSignature() {
  return (
    <WorkbenchText>
      <Loaded load={load}>{({ url }) => <SignatureCard key={url} stored={url} />}</Loaded>
    </WorkbenchText>
  );
}

function SignatureCard({ stored }: { stored: string }) {
  // `stored` only seeds this state. The `key` set by the page is what starts a new card when
  // another URL is loaded.
  const [url, setUrl] = useState(stored);
  const [isEditing, setEditing] = useState(!stored);
  const [isEmpty, setEmpty] = useState(true);
  const pad = useRef<Signature>(null);
  // Lying, the field is another one: a drawing made for the upright one would be out of shape.
  const isWide = useWide();
  // The pad is keyed by `isWide` as well, so turning the device mounts a blank one. Without this
  // reset the save key would stay enabled over it.
  useEffect(() => setEmpty(true), [isWide]);
  const { busy, press: save } = useOnePress(async () => {
    try {
      // `pad.current` is set here because the save key is only shown together with the pad.
      setUrl(await persistApprovalSignature(await pad.current!.picture('image/png')));
    } catch (error) {
      // The drawing stays for another try.
      tellFailure(error);
      // Leaves before the pad is closed and success is announced.
      return;
    }
    setEditing(false);
    ToastUtils.success('电子签名已保存');
  });
  const keys = isEditing ? (
    <>
      <NorBtn
        text="清除重写"
        look="plain"
        btnDisabled={isEmpty || busy}
        onPress={() => pad.current!.clear()}
        className="flex-[1_0_auto]"
      />
      <NorBtn text="保存电子签名" btnDisabled={isEmpty} onPress={save} className="flex-[2_0_auto]" />
    </>
  ) : (
    <NorBtn
      text="重新签名"
      look="plain"
      onPress={() => {
        // After a save this still holds false from the last drawing, so the fresh, blank pad could
        // be saved without it.
        setEmpty(true);
        setEditing(true);
      }}
      className="flex-1"
    />
  );
  // Lying, the field takes the window's height less 170px but at least 140px: 390px gives 220px,
  // 300px gives 140px.
  const field = isWide ? 'h-[max(140px,calc(100dvh-170px))]' : 'h-56';
  return (
    <Page footer={!isWide && keys}>
      <Card
        title="签名状态"
        extra={<Status tone={url ? 'done' : 'refused'}>{url ? '已保存，可用于打印' : '尚未设置'}</Status>}
      >
        <div className={isWide ? 'flex gap-4' : undefined}>
          <div className="min-w-0 flex-1">
            {isEditing ? (
              <div className="overflow-hidden rounded-m ring-2 ring-line">
                <SignaturePad key={String(isWide)} ref={pad} onEmpty={setEmpty} className={`block w-full ${field}`} />
              </div>
            ) : (
              <MyImage
                source={resolveAttachmentUrl(url)}
                alt="我的电子签名"
                className={`w-full rounded-m object-contain ${field}`}
                fallback={<p className="type-15 py-16 text-center text-soft">签名图片没有加载出来</p>}
              />
            )}
          </div>
          <div className={isWide ? 'flex w-50 flex-none flex-col gap-2' : undefined}>
            <p className={`type-13 text-soft ${isWide ? 'flex-1' : 'mt-3'}`}>
              请在签名区域内手写签名，保存后可在打印审批单据时直接调用。
            </p>
            {isWide && <div className="flex flex-wrap gap-2">{keys}</div>}
          </div>
        </div>
      </Card>
    </Page>
  );
}
