/*
 * Plays the same stage five times and loses the connection at a later moment each time, from the
 * enter reply to the way home. Each entry of `moments` brings the steps up to the cut and says
 * whether the stage is won by then. The test sets the stage, runs these steps, cuts the line and
 * gives the game time to return to the field. The findings are gathered and compared at the end,
 * so that one failure doesn't hide the other moments.
 */
import { expect, it, vi } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { $getSet } from '#framework/core/savedSettings';
import { singleton } from '#framework/core/singleton';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { TaskProxy } from '#pve/tasks/TaskProxy';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { LAST_CHAPTER } from '#world/map/unseenChapter';
import { bed } from '../gameBed';

/** Id of a stage after which a new chapter begins */
const STAGE = 2;

const enter = () => singleton(TaskProxy).startGuanka(STAGE);
const win = async () => {
  enter();
  await bed.live(3000);
  bed.type('@ win');
  await bed.live(500);
};
const readChapter = async () => {
  await win();
  bed.tap(ScreenId.CUSTOMS_RESULT, 'm_btnOk');
  await bed.live(500);
};

/** Moments at which the connection is lost: name, the way to get there, and whether the stage is won by then */
const moments: [name: string, come: () => unknown, isWon: boolean][] = [
  ['the enter reply', enter, false],
  [
    'the fight',
    async () => {
      enter();
      await bed.live(3000);
    },
    false,
  ],
  ['the result', win, true],
  ['the chapter text', readChapter, true],
  [
    'the way home',
    async () => {
      await readChapter();
      resizeMgr.stage.children.at(-1)!.bubble('tap');
      resizeMgr.stage.children.at(-1)!.bubble('tap');
    },
    true,
  ],
];

it('a connection lost at any moment of a stage neither loses nor repeats rewards and chapters', async () => {
  await bed.enterAsNewPlayer();
  const { game } = bed.server!;
  const give = vi.spyOn(game.goods, 'give');
  const reward = game.tables.Customs[STAGE]!.itemOrder;
  bed.type('@ task 3010');
  await bed.live(3000);
  const [player] = game.players.online;
  let kills = 0;
  game.actionCounter.listen('killed', (killer) => {
    if (killer === player) kills++;
  });

  const found: unknown[] = [];
  // The loop doesn't clear the saved chapter itself, so the moments without a win, which expect
  // none, have to stay ahead of those with one.
  for (const [name, come] of moments) {
    bed.type(`@ stage ${STAGE}`);
    await bed.live(2000);
    // Drops the calls of earlier moments and of the command above, so that `rewards` counts this
    // run only.
    give.mockClear();
    await come();
    bed.cutLine();
    // The dialogue of the new chapter takes more than half a minute.
    await bed.live(45_000);
    // Kills up to here may still belong to the stage. Only those of the next 20 seconds show that
    // the hero fights again at home.
    kills = 0;
    await bed.live(20_000);
    const rewards = give.mock.calls.filter(([, goods]) => goods === reward).length;
    const isHome = MapManager.mapType === MapType.FIELD && game.maps.isOnField(player!);
    const next = singleton(TaskProxy).nextGuanka!.id;
    const chapter = $getSet(LAST_CHAPTER);
    found.push([name, { isHome, fights: kills > 0, rewards, next, chapter }]);
  }
  expect(found).toEqual(
    moments.map(([name, , isWon]) => {
      // With stage 2, a win must give its reward once and lead on to stage 3. A cut before the win
      // gives nothing and leaves stage 2 as the next one.
      const won = isWon
        ? { rewards: 1, next: STAGE + 1, chapter: '1' }
        : { rewards: 0, next: STAGE, chapter: undefined };
      return [name, { isHome: true, fights: true, ...won }];
    }),
  );
}, 120_000);
