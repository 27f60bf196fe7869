/*
 * Lets the hero climb stages with automatic challenges while the bag is open, then simulates a
 * night offline. The first half measures the longest pause between two stages and expects chapter
 * 4 to have been shown. The second half closes the session, moves the server's progress and clock
 * ahead, and expects chapter 5 after the client has reconnected.
 */
import { expect, it } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { $getSet } from '#framework/core/savedSettings';
import { singleton } from '#framework/core/singleton';
import { TaskProxy } from '#pve/tasks/TaskProxy';
import { stageProgress } from '#server/game/pve/stages/stageLadder';
import { HOUR } from '#server/rules/Clock';
import { LAST_CHAPTER } from '#world/map/unseenChapter';
import { closePages } from '#world/overlayQueue';
import { tap } from '../finger';
import { bed } from '../gameBed';

/**
 * The environment variable makes a longer climb possible; without it the loop lasts at most 240
 * seconds.
 */
const MINUTES = Number(process.env.MINUTES ?? 4);
/**
 * Maximum seconds from one won stage to the next, including the monsters that the hero kills on the field before it.
 */
const LONGEST_STAGE = 200;
const STRONG = { hp: 1e7, atk: 1e7 };
/**
 * Stage before the one at which the fourth chapter starts. `FIFTH_CHAPTER` is the stage at which the fifth one starts.
 */
const BEFORE_CHAPTER = 32;
const FIFTH_CHAPTER = 63;

const { BAG, QUIT_BTN_VIEW } = ScreenId;
const nextStage = () => singleton(TaskProxy).nextGuanka!.id;

it('the hero wins stages by itself while a screen is open, and every new chapter is shown, even after a night', async () => {
  await bed.enterAsNewPlayer();
  const { clock, players, strength } = bed.server!.game;
  const [player] = players.online;
  strength.add(() => [STRONG]);
  for (const line of ['@ task 3010', `@ stage ${BEFORE_CHAPTER}`]) bed.type(line);
  await bed.celebrate();
  closePages();
  await bed.live(1000);
  tap(bed.skinOf(QUIT_BTN_VIEW).m_btn_custom.m_btn_auto);
  toggle(BAG, 1);
  await bed.until(() => bed.isOpen(BAG));

  let before = nextStage();
  let rest = 0;
  for (let second = 0; second < 60 * MINUTES && rest < LONGEST_STAGE; second++) {
    await bed.live(1000, 66);
    // Counts the seconds since the next stage last changed. At 200 the loop stops early and the
    // check after it fails.
    rest = nextStage() === before ? rest + 1 : 0;
    before = nextStage();
  }
  expect(rest).toBeLessThan(LONGEST_STAGE);
  expect($getSet(LAST_CHAPTER)).toBe('4');

  // Taken before the session is closed, so that a larger number later shows a new connection and
  // not the old one.
  const connections = bed.sockets.length;
  player!.session!.close();
  // The server's progress is set to stage 65 while the client is cut off, so the client passes the
  // chapter's start at 63 without seeing it happen.
  Object.assign(stageProgress(player!), { next: FIFTH_CHAPTER + 2, waves: 0 });
  clock.skip(12 * HOUR);
  await bed.until(() => bed.sockets.length > connections && players.online.length > 0);
  await bed.live(30_000);
  expect($getSet(LAST_CHAPTER)).toBe('5');
}, 1_200_000);
