import { EmptyView } from '../EmptyView';

export default function BarcodeScanner() {
  return <EmptyView />;
}
