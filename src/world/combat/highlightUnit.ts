import { singleton } from '#framework/core/singleton';
import type { GUnit } from '../units/GUnit';
import { AniController, Place } from './AniController';
import { Spotlight } from './Spotlight';

const DURATION_MS = 600;

/** Lights up a unit while its surroundings turn dark, for example when a hero revives or a boss dies. */
export function highlightUnit(unit: GUnit): void {
  singleton(Spotlight).shine(DURATION_MS);
  AniController.playAniByType(Place.GROUND, 'burst_earth', unit);
}
