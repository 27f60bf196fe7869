/*
 * Starts the couple dungeon, the camp dungeon and the camp boss with the buttons of their screens,
 * after commands have given the hero progress, a camp and a spouse. Each part opens its screen,
 * enters the fight and hands over to `winOn`, which returns only when the hero is on the field
 * again, so the next part can begin there.
 */
import { expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { CampCallBossModel } from '#social/campbeast/CampCallBossModel';
import { CampDungeonModel } from '#social/campdungeon/CampDungeonModel';
import { MarriageProxy } from '#social/marriage/MarriageProxy';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { bed } from '../gameBed';

/**
 * Wins the fight on the given map by command and waits until the hero is home. The order of the
 * waits matters: just after the tap the hero may still be on the field, where the command would
 * miss the fight and the last wait would end at once.
 */
async function winOn(mapType: number): Promise<void> {
  await bed.watch(() => MapManager.mapType === mapType);
  await bed.live(5000);
  bed.type('@ win');
  await bed.watch(() => bed.isOpen(ScreenId.CUSTOMS_RESULT));
  await bed.watch(() => MapManager.mapType === MapType.FIELD);
  await bed.live(2000);
}

it('every evening fight with the spouse or the camp can be started from its screen, and leads back afterwards', async () => {
  await bed.enterAsNewPlayer();
  for (const line of ['@ stage 110', '@ task 3010', '@ rich', '@ camp 1', '@ marry']) {
    bed.type(line);
    await bed.live(1000);
  }
  await bed.live(10_000);
  bed.server!.game.maps.toField(bed.server!.game.players.online[0]!);
  await bed.live(3000);

  const marriage = singleton(MarriageProxy);
  bed.open(ScreenId.MARRIAGE_FUBEN);
  await bed.live(2000);
  // Keeps the number from before the fight, since the property itself changes with it.
  const { fubenCount } = marriage;
  bed.tap(ScreenId.MARRIAGE_FUBEN, 'm_btnStart');
  await winOn(MapType.COUPLE_DUNGEON);
  expect(marriage.fubenCount).toBe(fubenCount - 1);

  const abyss = singleton(CampDungeonModel);
  bed.open(ScreenId.CAMP_FUBEN);
  await bed.live(2000);
  const tries = abyss.challengeCount;
  bed.tap(ScreenId.CAMP_FUBEN, 'm_btn_enter');
  await winOn(MapType.CAMP_DUNGEON);
  // Nothing here opens the camp dungeon's screen again, so it must have come back by itself.
  expect([abyss.challengeCount, bed.isOpen(ScreenId.CAMP_FUBEN)]).toEqual([tries - 1, true]);

  bed.type('@ beast');
  await bed.live(20_000);
  bed.open(ScreenId.CAMP_CALL_BOSS);
  await bed.live(2000);
  bed.tap(ScreenId.CAMP_CALL_BOSS, 'm_btn_enter');
  await bed.watch(() => bed.isOpen(ScreenId.IN_CAMP_CALL_BOSS));
  bed.tap(ScreenId.IN_CAMP_CALL_BOSS, 'm_btn_buff');
  await bed.live(1000);
  bed.tap(ScreenId.CAMP_BUFFER, 'm_btn_blue');
  await bed.live(1000);
  expect(singleton(CampCallBossModel).damageBonus).toBeGreaterThan(0);
  // The label is checked apart from the model, because the bonus could rise without the panel
  // showing it.
  expect(bed.skinOf(ScreenId.IN_CAMP_CALL_BOSS).m_txt_effect.text).not.toBe('伤害+0%');
  await winOn(MapType.CAMP_BOSS);
  bed.open(ScreenId.CAMP_CALL_BOSS);
  await bed.live(2000);
  // The title means "ended": after the win, the button must no longer offer the fight.
  expect(bed.skinOf(ScreenId.CAMP_CALL_BOSS).m_btn_enter.title).toBe('已结束');
}, 240_000);
