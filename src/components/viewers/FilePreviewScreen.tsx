import { FileX } from 'lucide-react';
import { useState } from 'react';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { saveFile } from '@/platform/files';
import { ToastUtils } from '@/utils/toast';
import { webAddress } from '@/utils/webAddress';
import { Notice } from '../EmptyView';
import { MyImage } from '../MyImage';
import { NorBtn } from '../NorBtn';
import { ask } from '../overlay/dialogs';
import { Page } from '../Page';
import { PdfPages } from './PdfPages';
import { TextPage } from './TextPage';

/** A document as far as a browser can show it, and the way to open it elsewhere. */
export default function FilePreviewScreen() {
  const { params } = useScreen<'FilePreviewScreen'>();
  const address = webAddress(params.fileUrl, location.origin)?.href;
  const [failed, setFailed] = useState(false);

  const openElsewhere = async () => {
    if (!(await ask('是否用外部应用打开此文件？', { yes: '打开文件', no: '先不打开' }))) return;
    // Another site's file can't be fetched from here, only opened there.
    if (new URL(address!).origin !== location.origin) return void window.open(address, '_blank', 'noopener');
    try {
      await saveFile(address!, params.fileName);
    } catch {
      ToastUtils.info('无法打开文件', 1);
    }
  };
  useHeader({ title: params.fileName, right: !!address && { label: '外部打开', onPress: openElsewhere } });

  const type = params.fileType?.toLowerCase();
  const file = { url: address ?? '', onFail: () => setFailed(true) };
  if (address && !failed) {
    if (type === '.pdf') return <PdfPages {...file} />;
    if (/^\.(txt|md|csv|json|xml|log)$/.test(type)) return <TextPage {...file} />;
    if (/^\.(png|jpe?g|gif|webp|svg)$/.test(type))
      return (
        <Page className="justify-center">
          <MyImage source={address} alt={params.fileName} onError={file.onFail} />
        </Page>
      );
    // Somebody uploaded it: no script of it may run with this application's rights.
    if (/^\.html?$/.test(type))
      return <iframe sandbox="" title={params.fileName} src={address} className="w-full flex-1 border-0 bg-card" />;
  }
  return (
    <Notice icon={FileX} hue="flow" title="预览失败" text="无法预览此文件，可能是文件格式不支持或网络问题">
      {address && <NorBtn text="用外部应用打开" onPress={openElsewhere} />}
      {failed && <NorBtn text="重试" look="plain" onPress={() => setFailed(false)} />}
    </Notice>
  );
}
