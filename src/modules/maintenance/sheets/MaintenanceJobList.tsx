/*
 * Without `upkeep` the list asks for faults, Type 0.
 */
import { Jobs } from './Jobs';

export default function MaintenanceJobList() {
  return <Jobs />;
}
