import { int, pairs, raw } from '../columns';
import { record } from '../record';

export class ArenaCfg extends record({
  id: int,
  tiaozhancd: raw,
  tiaozhancishu: raw,
  yifangxzhou: raw,
  yifangyzhou: raw,
  difangxzhou: raw,
  difangyzhou: raw,
  bianhao: raw,
  time: raw,
  daoju1: raw,
  daoju2: raw,
  shenglijifen: raw,
  shibaijifen: raw,
  shenglijinbi: raw,
  shibaijinbi: raw,
  buymoney: pairs,
  buynumber: raw,
  vipmax: raw,
}) {}
