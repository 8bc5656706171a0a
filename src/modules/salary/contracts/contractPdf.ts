import { ApiException, refusal } from '@/api/ApiException';
import { writtenBy } from '@/api/ids';
import { sendToSide } from '@/api/sideSystem';
import { ask } from '@/components/overlay/dialogs';
import { AppConfig } from '@/config/AppConfig';
import { fromHere, type Here } from '@/navigation/here';
import { whenClosed } from '@/navigation/NavigationService';
import { saveFile } from '@/platform/files';
import { shownPerson } from '@/platform/shownPerson';
import { ToastUtils } from '@/utils/toast';
import { tenantHeader } from '../api';
import { salarySystem } from '../session';
import type { Contract } from './contract';

const PATH = '/api/pelora/contract/instance/export/pdf';

/** A name that every phone can keep a file under. */
export const pdfName = (contract: string | number = '合同', time = Date.now()) =>
  `${String(contract).replace(/[\\/:*?"<>|\p{Cc}]/gu, '_')}_${time}.pdf`;

/** A contract as a PDF. What the service refuses comes with status 200 too, so only a PDF counts as one. */
const contractPdf = (id: string): Promise<Blob> =>
  sendToSide(salarySystem, { asks: true }, async () => {
    const wanted = encodeURIComponent(writtenBy(AppConfig.PQ_BASE_URL, id));
    const answer = await fetch(`${AppConfig.PQ_BASE_URL}${PATH}?id=${wanted}`, {
      headers: {
        Authorization: `Bearer ${salarySystem.identity.token.get()}`,
        'x-velkor-person': shownPerson,
        ...tenantHeader(),
      },
      // The person decides whether the phone keeps it.
      cache: 'no-store',
      signal: AbortSignal.timeout(60_000),
    });
    const content = await answer.arrayBuffer();
    const text = new TextDecoder().decode(content.slice(0, 500));
    if (answer.status === 401 || text.includes('"TOKEN_INVALID"'))
      throw new ApiException(ApiException.ERROR_UNAUTHORIZED);
    if (!answer.ok || !text.startsWith('%PDF-')) throw refusal('PDF下载失败');
    return new Blob([content], { type: 'application/pdf' });
  });

async function offerPreview({ push }: Here, uri: string, name: string, title = '合同PDF') {
  if (await ask('PDF下载成功', { fact: name, yes: '预览查看', no: '取消' })) {
    await push('PDFViewer', { pdfSource: { uri }, title });
    await whenClosed('PDFViewer');
  }
  URL.revokeObjectURL(uri);
}

/** Keeps a contract as a PDF on the phone, and shows it if the person likes. */
export async function downloadPdf({ id, instanceName }: Contract) {
  const here = fromHere();
  try {
    const uri = URL.createObjectURL(await contractPdf(id));
    const name = pdfName(instanceName);
    if (!(await saveFile(uri, name))) return;
    if (here.isInFront()) void offerPreview(here, uri, name, instanceName);
    else ToastUtils.success('PDF下载成功');
  } catch (error) {
    const refused = error instanceof ApiException && error.isRefusal;
    ToastUtils.fail(refused ? 'PDF下载失败' : 'PDF下载失败，请重试');
  }
}
