import { FileX } from 'lucide-react';
import { useState } from 'react';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { webAddress } from '@/utils/webAddress';
import { Notice } from '../EmptyView';
import { MyImage } from '../MyImage';
import { NorBtn } from '../NorBtn';
import { Page } from '../Page';
import { openElsewhere, withEnding } from './openElsewhere';
import { PdfPages } from './PdfPages';
import { TextPage } from './TextPage';

/** A document as far as a browser can show it, and the way to open it elsewhere. */
export default function FilePreviewScreen() {
  const { params } = useScreen<'FilePreviewScreen'>();
  const address = webAddress(params.fileUrl, location.origin)?.href;
  const [failed, setFailed] = useState(false);

  const open = () => openElsewhere(address!, withEnding(params.fileName, params.fileType));
  useHeader({ title: params.fileName, right: !!address && { label: '外部打开', onPress: open } });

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
      {address && <NorBtn text="用外部应用打开" onPress={open} />}
      {failed && <NorBtn text="重试" look="plain" onPress={() => setFailed(false)} />}
    </Notice>
  );
}
