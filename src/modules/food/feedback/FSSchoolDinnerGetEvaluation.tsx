/*
 * Shows the rating given to the order in the params, read only.
 */
import { useScreen } from '@/navigation/useScreen';
import { Evaluation } from './Evaluation';

export default function FSSchoolDinnerGetEvaluation() {
  return <Evaluation readOnly order={useScreen<'FSSchoolDinnerGetEvaluation'>().params.item} />;
}
