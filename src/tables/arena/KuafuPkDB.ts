import { BaseDB } from '../BaseDB';

/** Index of the tables for duels between servers. */
export class KuafuPkDB extends BaseDB {
  readonly paragraphList = this.rows('Paragraph');
  readonly rankingList = this.rows('Ranking');
  readonly integralList = this.rows('Integral');
  readonly sanqianCfg = this.table('SanQian')[1];
}
