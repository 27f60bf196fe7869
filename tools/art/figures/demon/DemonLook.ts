import type { Build, Look } from '../hero/Look';

/** The colours of an ogre or a ghoul; it wears a hero's robe. */
export interface DemonLook extends Look {
  skinShade: string;
  horns: 'pair' | 'single' | 'none';
  hornColour: string;
  build: Build;
}
