/*
 * Shows the shared value form for reception levels, with the route's params passed on.
 */
import { useScreen } from '@/navigation/useScreen';
import { AttributeForm, receptionLevels } from './Attributes';

export default function FKAddInfoReceptionLevel() {
  return <AttributeForm of={receptionLevels} {...useScreen<'FKAddInfoReceptionLevel'>().params} />;
}
