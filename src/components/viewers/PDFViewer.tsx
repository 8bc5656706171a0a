/*
 * Turns the screen's parameters into one of three views: a notice that there is no source, the
 * pages, or a failure with a retry and a way out to another application.
 */
import { useState } from 'react';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { FailedView } from '../EmptyView';
import { NorBtn } from '../NorBtn';
import { openable, openElsewhere, withEnding } from './openElsewhere';
import { PdfPages } from './PdfPages';

/** A PDF document, page under page. */
export default function PDFViewer() {
  const { params } = useScreen<'PDFViewer'>();
  const address = openable(params.pdfSource?.uri);
  const [failed, setFailed] = useState(false);
  // The hooks stand before the early returns, since React needs them called in the same order on
  // every render.
  useHeader({ title: params.title || 'PDF 查看器' });
  if (!address) return <FailedView text="未指定 PDF 文件源" />;
  if (failed)
    return (
      <FailedView text="PDF 文件加载失败" onRetry={() => setFailed(false)}>
        <NorBtn
          text="用外部应用打开"
          look="plain"
          onPress={() => openElsewhere(address, withEnding(params.title, '.pdf'))}
        />
      </FailedView>
    );
  return (
    <PdfPages
      url={address}
      onFail={() => {
        // This takes PdfPages off the screen. A retry clears the flag and mounts it anew, and that
        // is what starts another load.
        setFailed(true);
        ToastUtils.info('PDF 文件加载失败，请检查文件是否存在');
      }}
    />
  );
}
