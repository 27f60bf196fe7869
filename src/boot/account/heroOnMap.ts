/** Shows changes of the hero on the map. Does nothing while the hero is not on a map. */
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { getRealName } from '#framework/text/getRealName';
import { AniController, Place } from '#world/combat/AniController';
import { highlightUnit } from '#world/combat/highlightUnit';
import { FightController } from '#world/units/FightController';
import { NameColour } from '#world/units/head/UnitTitlePanel';
import { getRoleCloth, getRolePst, getRoleWeapon } from '#world/units/looks';

export function showLevelUp(): void {
  const unit = Core.unitEntity?.unit;
  if (!unit) return;
  highlightUnit(unit);
  AniController.playAniByType(Place.FEET, 'upgrade', unit);
  // The words about the new level are shown above the head, where they cover combat numbers and effects on the ground.
  AniController.playAniByType(Place.HEAD, 'upgradeword', unit);
}

export function showHp(): void {
  const unit = Core.unitEntity?.unit;
  const { curHp = unit?.hp, maxHp } = Core.hero!;
  unit?.updateHp(curHp, maxHp);
}

export function showGender(): void {
  const unit = Core.unitEntity?.unit;
  if (!unit) return;
  const { gender, clothesIllusion, armsIllusion } = Core.hero!;
  unit.gender = gender;
  unit.pst = getRolePst(gender);
  unit.setCloth(getRoleCloth(gender, clothesIllusion));
  unit.setWeapon(getRoleWeapon(gender, armsIllusion));
}

const OF = ' 的 ';

/** Shows the names of hero and pet. That of the pet begins with its owner's name. */
export function showName(): void {
  const { realname } = Core.hero!;
  Core.unitEntity?.unit?.setName(realname, NameColour.OWN);
  const pet = Core.pet?.unit;
  if (pet) pet.setName(realname + OF + pet.getName().split(OF).at(-1), NameColour.OWN);
}

export function showNameOf(roleId: number, name: string): void {
  singleton(FightController).getEntity(roleId)?.setName(getRealName(name));
}
