import { PAPER } from '../../icons/things/dyes';
import { letter, openedLetter, wax } from '../../icons/things/emblems';

/** What stands before a mail: a letter that nobody has opened yet, and one that has been read. */
export const letters = { sealed: letter(PAPER, wax), opened: openedLetter };
