/*
 * Shows the shared value form for visitor categories, with the route's params passed on.
 */
import { useScreen } from '@/navigation/useScreen';
import { AttributeForm, visitorCategories } from './Attributes';

export default function FKAddInfoVisitorCategory() {
  return <AttributeForm of={visitorCategories} {...useScreen<'FKAddInfoVisitorCategory'>().params} />;
}
