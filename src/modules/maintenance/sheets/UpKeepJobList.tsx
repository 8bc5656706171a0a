/*
 * With `upkeep` the list asks for Type 1.
 */
import { Jobs } from './Jobs';

export default function UpKeepJobList() {
  return <Jobs upkeep />;
}
