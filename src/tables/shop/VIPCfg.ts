import { bool, int, ints, items, nums, text } from '../columns';
import { record } from '../record';

export class VIPCfg extends record({
  id: int,
  rmb: int,
  des: text,
  vipitem: items,
  /** Number of hours offline that yield the full income. Some files contain a single number. */
  offlineIncome: { ...nums, read: (hours: number | readonly number[]) => [hours].flat() },
  materialsBuy: int,
  materialssweep: bool,
  energyBuy: int,
  headFrame: text,
  channel1: int,
  channel2: int,
  channel3: int,
  channelCost1: int,
  channelCost2: int,
  channelCost3: int,
  fund: ints,
  arenaMaxCount: int,
  arenBuyCount: int,
  pvpsweep: bool,
  bgicon: text,
  bgslogan: text,
  redEnvelopeNum: int,
  redEnvelopeQuota: int,
  personalSweep: int,
  killFormationCount: int,
  sevenTreasuresTowerCount: int,
  redEnvelopeMax: int,
  isAutoRecover: bool,
}) {}
