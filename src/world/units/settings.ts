import { UnitSetting } from './UnitSetting';

// Depths of units on the same line of the map: the hero is in front of its followers, and these are in front of all
// others.

export const heroSetting = new UnitSetting({ depthA: 0.99, depthB: 0, hasShadow: true });
export const petSetting = new UnitSetting({
  depthA: 0.95,
  depthB: 0,
  hasShadow: true,
  hasHpBar: false,
});
export const miniPetSetting = new UnitSetting({ depthA: 0.9, depthB: 0, hasHpBar: false });
export const fabaoSetting = new UnitSetting({ depthA: 0.85, depthB: 0, hasHpBar: false });
export const monSetting = new UnitSetting({ depthA: 0.2, hasShadow: true });
export const roleSetting = new UnitSetting({ hasShadow: true });
