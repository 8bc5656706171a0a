import { EmptyView } from '../EmptyView';

export default function ImageViewerScreen() {
  return <EmptyView />;
}
