/** Private dining rooms: staff who receive guests apply for one, book it, and order the dishes ahead. */
import './applying';
import './booking';
