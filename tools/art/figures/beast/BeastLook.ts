import type { Regalia } from '../regalia';
import type { Adornment } from './adornments';

export type Blaze = readonly [core: string, flame: string, rim: string];

/** Properties that distinguish four-legged animals, such as a wolf and a panda. Lengths are in pixels. */
export interface BeastLook {
  fur: [light: string, base: string, deep: string];
  /** Colour of chest, muzzle and cheeks. */
  pale: string;
  paws: string;
  eyes: string;
  nose: string;
  /** Whether the animal has slanted eyelids, which look hostile. */
  fierce: boolean;
  ears: 'pointed' | 'long' | 'round' | 'none';
  /** Colour of the inside of the ears. Round ears have this colour everywhere if it differs from the head's. */
  earColour: string;
  markings?: 'stripes' | 'patches' | 'scales';
  /** Colour of stripes, patches and dark ear tips. */
  marks: string;
  /** Colours of the mane from its roots to its tips, and its length; 1, the default, is a lion's. */
  mane?: readonly [root: string, tip: string, long?: number];
  /** Colour of a stag's antlers. */
  antlers?: string;
  /** Colours of the fire around the feet. */
  blaze?: Blaze;
  /** Colour of a horn on the forehead. */
  horn?: string;
  /** Colour of a bell on a golden collar. */
  bell?: string;
  /** Length of the muzzle, relative to the head. */
  muzzle: number;
  /** Pose of a boss: ready to jump, or with a raised paw. */
  stance?: 'crouching' | 'rampant';
  /** Wings or crystals on the back of a boss. */
  adornment?: Adornment;
  regalia?: Regalia;
  body: { length: number; girth: number; legs: number };
  tail: {
    length: number;
    width: number;
    lift: number;
    tip: string;
    bushy?: boolean;
    /** Whether the tail is a flame. */
    burns?: boolean;
    count?: number;
  };
}
