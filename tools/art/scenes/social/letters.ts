import { PAPER } from '../../icons/things/dyes';
import { letter, openedLetter, wax } from '../../icons/things/emblems';

/** Icons of a new mail and of a read one. */
export const letters = { sealed: letter(PAPER, wax), opened: openedLetter };
