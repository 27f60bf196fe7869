/** What the hero has done to the boss of the present map. */
export class BossDamageProxy {
  selfDamage = 0;
}
