/*
 * Draws the shared empty view and takes no props.
 */
import { EmptyView } from '@/components/EmptyView';

export default function WorkSpace2() {
  return <EmptyView />;
}
