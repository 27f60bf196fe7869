import type { ArtJob } from '../../job';
import { banner, paintBanner } from '../banner';
import { bossFaces, bossGrounds, paintBossFace, paintBossGround } from '../bosses';
import { challengeGrounds, defenseHelps, paintChallenge } from '../challenges';
import { chapterPictures } from '../chapters';
import { DRAW_SIZE, draws } from '../draws';
import { type EncounterPicture, encounterPictures, paintEncounter } from '../encounters';
import { materialGrounds, materialIcons, paintMaterialGround } from '../materials';
import { paintGains, paintRest, rest } from '../offtime';
import { drawing, drawings, portraits, scene, withCast } from '../pictureJobs';
import { heroesAfterFight } from '../speakers';
import { paintCave, paintSkyTower } from '../towers';
import { verdicts } from '../verdict';
import { place } from './places';

/** Another enemy waits at each stage. */
const stageGround = banner('dusk', []);

export const pvePictures: ArtJob[] = [
  drawing('p/tower/cave.png', 'towers', paintCave),
  scene('p/tower/bg.jpg', 'towers', paintSkyTower),
  place('p/challengefuben/challengefubenBg1.jpg', 'jewelCave'),
  ...drawings('p/challengefuben', 'challenges', defenseHelps, 116),
  ...Object.entries(challengeGrounds).map(([name, ground]) =>
    withCast(
      scene(`p/challengefuben/${name}.jpg`, 'challenges', () => paintChallenge(ground)),
      ground,
      ground.actors.map(([actor]) => actor),
    ),
  ),
  ...Object.keys(encounterPictures).map((name) =>
    scene(`p/adventure/${name}.png`, 'encounters', () => paintEncounter(name as EncounterPicture)),
  ),
  ...drawings('p/result', 'verdict', verdicts),
  ...portraits('p/result', heroesAfterFight),
  withCast(
    scene('p/offtime/bg_01.png', 'offtime', paintRest),
    rest,
    rest.actors.map((actor) => actor.name),
  ),
  drawing('p/offtime/bg_02.png', 'offtime', paintGains),
  ...drawings('p/chaptertransition', 'chapters', chapterPictures),
  scene('p/customs/bg.jpg', 'banner', () => paintBanner(stageGround)),
  ...Object.entries(bossGrounds).map(([name, ground]) =>
    scene(`p/boss/${name}.jpg`, 'bosses', () => paintBossGround(ground)),
  ),
  ...bossFaces.map((name) =>
    withCast(
      drawing(`p/boss/${name}.png`, 'bosses', () => paintBossFace(name)),
      name,
      [name],
    ),
  ),
  ...Object.entries(materialGrounds).map(([name, ground]) =>
    scene(`p/materials/${name}.png`, 'materials', () => paintMaterialGround(ground)),
  ),
  ...drawings('p/materials', 'materials', materialIcons, DRAW_SIZE),
  ...drawings('p/draw', 'draws', draws, DRAW_SIZE),
];
