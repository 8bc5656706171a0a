/*
 * Shows the shared ordered list for visitor categories.
 */
import { AttributeList, visitorCategories } from './Attributes';

export default function FKVisitorCategorySetting() {
  return <AttributeList of={visitorCategories} />;
}
