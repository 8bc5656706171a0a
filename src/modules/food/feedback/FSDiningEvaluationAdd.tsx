/*
 * Opens an editable evaluation for the order in the route's parameters.
 */
import { useScreen } from '@/navigation/useScreen';
import { Evaluation } from './Evaluation';

export default function FSDiningEvaluationAdd() {
  return <Evaluation order={useScreen<'FSDiningEvaluationAdd'>().params.item} />;
}
