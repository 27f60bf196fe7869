import { singleton } from '#framework/core/singleton';
import type { GUnit } from '../units/GUnit';
import { AniController, Place } from './AniController';
import { Spotlight } from './Spotlight';

const MOMENT_MS = 600;

/** Light bursts from under somebody while all around grows dark: a hero has risen, a lord has fallen. */
export function highlightUnit(unit: GUnit): void {
  singleton(Spotlight).shine(MOMENT_MS);
  AniController.playAniByType(Place.GROUND, 'burst_earth', unit);
}
