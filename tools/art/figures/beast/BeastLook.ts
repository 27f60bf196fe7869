import type { Regalia } from '../regalia';
import type { Adornment } from './adornments';

export type Blaze = readonly [core: string, flame: string, rim: string];

/** What makes a four-legged animal a wolf or a panda. Lengths are pixels. */
export interface BeastLook {
  fur: [light: string, base: string, deep: string];
  /** Chest, muzzle and cheeks. */
  pale: string;
  paws: string;
  eyes: string;
  nose: string;
  /** Lids that slant: a beast that means harm. */
  fierce: boolean;
  ears: 'pointed' | 'long' | 'round' | 'none';
  /** The inside of the ears; round ears of another colour than the head have it all over. */
  earColour: string;
  markings?: 'stripes' | 'patches' | 'scales';
  /** The colour of stripes, patches and dark ear tips. */
  marks: string;
  /** Locks that stand out all around the head, from their roots to their tips, and how long they are for a lion's. */
  mane?: readonly [root: string, tip: string, long?: number];
  /** The colour of a stag's antlers. */
  antlers?: string;
  /** The fire around its feet. */
  blaze?: Blaze;
  /** The colour of a horn on its forehead. */
  horn?: string;
  /** The colour of a bell on a golden collar. */
  bell?: string;
  /** How far the muzzle stands out, as a share of the head. */
  muzzle: number;
  /** How a lord of its kind stands: ready to leap, or with a paw raised. */
  stance?: 'crouching' | 'rampant';
  /** What a lord has on its back. */
  adornment?: Adornment;
  regalia?: Regalia;
  body: { length: number; girth: number; legs: number };
  tail: {
    length: number;
    width: number;
    lift: number;
    tip: string;
    bushy?: boolean;
    /** It is a fire that never goes out. */
    burns?: boolean;
    count?: number;
  };
}
