import type { Pose } from './pose';

/** Poses for screens that show several players, by the end of the picture's name. */
export const stances: Readonly<Record<string, Partial<Pose>>> = {
  /** Pose with the weapon on the shoulder and the other hand at the belt. */
  s1: {
    mood: 'proud',
    twist: 0.3,
    step: 0.45,
    rightHand: [-15, 10, 52],
    leftHand: [17, 9, 45],
    blade: [-0.62, -0.5, 0.72],
  },
  /** Pose with a raised weapon. */
  s2: {
    mood: 'merry',
    twist: -0.15,
    lean: -0.08,
    rightHand: [-25, 4, 74],
    leftHand: [24, 6, 50],
    blade: [-0.3, 0.1, 0.95],
  },
  /** Pose with crossed arms and the weapon on the back. */
  s3: {
    mood: 'stern',
    twist: 0,
    step: 0.25,
    rightHand: [7, 15, 49],
    leftHand: [-8, 16, 46],
    blade: [0.75, -0.4, 0.62],
  },
};
