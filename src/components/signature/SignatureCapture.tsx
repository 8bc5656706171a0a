import { EmptyView } from '../EmptyView';

export default function SignatureCapture() {
  return <EmptyView />;
}
