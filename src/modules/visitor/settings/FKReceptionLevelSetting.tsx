/*
 * Shows the shared ordered list for reception levels.
 */
import { AttributeList, receptionLevels } from './Attributes';

export default function FKReceptionLevelSetting() {
  return <AttributeList of={receptionLevels} />;
}
