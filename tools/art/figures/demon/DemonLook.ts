import type { Build, Look } from '../hero/Look';

/** Colours of a demon, which wears a hero's robe. */
export interface DemonLook extends Look {
  skinShade: string;
  horns: 'pair' | 'great' | 'single' | 'none';
  hornColour: string;
  /** Kind of wings: `swords` are made of blades. By default, a demon has no wings. */
  wings?: 'swords';
  build: Build;
}
