/** Visitors: they are invited or register, come to the gate, are received, and stand in the visitor book. */
import './gate';
import './invitations';
import './reception';
import './settings';
