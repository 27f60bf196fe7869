import { BaseDB } from '../BaseDB';

/** Id of the festival's boss, which is in the table of field bosses but in no list. */
const FESTIVAL_BOSS = 20000;

export class BossDB extends BaseDB {
  readonly personalBossList = this.rows('PersonalBOSS');
  readonly multiplayerBossList = this.rows('Multiplayer').filter(({ id }) => id !== FESTIVAL_BOSS);
  readonly vipBossList = this.rows('VipBoss');
}
