import { BaseDB } from '../BaseDB';

/** The festival's boss stands among the field bosses, but on no list. */
const FESTIVAL_BOSS = 20000;

export class BossDB extends BaseDB {
  readonly personalBossList = this.rows('PersonalBOSS');
  readonly multiplayerBossList = this.rows('Multiplayer').filter(({ id }) => id !== FESTIVAL_BOSS);
  readonly vipBossList = this.rows('VipBoss');
}
