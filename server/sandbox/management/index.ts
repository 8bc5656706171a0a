/** What the management back end tells executives, and their schedule. */
import './assets';
import './schedule';
import './urging';
import './contracts';
import './costs';
import './followUp';
import './projectFigures';
import './salesDay';
import './staff';
import './stock';
