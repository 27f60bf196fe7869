import type { Build, Look } from '../hero/Look';

/** The colours of an ogre or a ghoul; it wears a hero's robe. */
export interface DemonLook extends Look {
  skinShade: string;
  horns: 'pair' | 'great' | 'single' | 'none';
  hornColour: string;
  /** Of bare blades. */
  wings?: 'swords';
  build: Build;
}
