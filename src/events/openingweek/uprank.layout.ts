// Package "uprank": the weekly race after the opening week
import { component, group } from '#engine/ui/layout';
import { raceHead, raceTabs } from './sevenactivity.layout';

export { GiftItem, RankItem, TargetItem } from './sevenactivity.layout';

export const UpRank = component({ w: 640, h: 1136 })({
  ...raceHead('冲榜大赛'),
  detail: group({ cover: true })(raceTabs),
});
