import { PAPER } from '../../icons/things/dyes';
import { letter, openedLetter, wax } from '../../icons/things/emblems';

/** Pictures of a new and a read mail. */
export const letters = { sealed: letter(PAPER, wax), opened: openedLetter };
