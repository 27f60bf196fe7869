/** Damage that the hero has dealt to the boss of the current map */
export class BossDamageProxy {
  selfDamage = 0;
}
