/** Machines: their faults and repairs, their upkeep, and who looks after them. */
import './equipment';
import './plans';
import './sheets';
import './staff';
