import { chapters } from '#content/pve/chapters';
import type { ArtJob } from '../../job';
import { drawing, drawings, place, portraits, scene, withCast } from '../pictureJobs';
import { paintLandscape } from '../places/landscape';
import { heroesAfterFight } from '../speakers';
import { banner, paintBanner } from '../ui/banner';
import { verdicts } from '../ui/verdict';
import { bossFaces, bossGrounds, paintBossFace, paintBossGround } from './bosses';
import { caveNumbers, paintCave } from './caves';
import { challengeGrounds, defenseHelps, paintChallenge } from './challenges';
import { chapterPictures, chapterViews } from './chapters';
import { type Encounter, encounterPictures, paintEncounter } from './encounters';
import { materialGrounds, materialIcons, paintMaterialGround, paintPalace } from './materials';
import { paintGains, paintRest, rest } from './offtime';
import { paintSkyTower } from './towers';

/** Background of the screen for stages. It shows no enemy, because each stage has another one. */
const stageGround = banner('dusk', []);

export const pvePictures: ArtJob[] = [
  ...caveNumbers.map((number) =>
    drawing(`p/tower/cave${number}.png`, 'pve/caves', () => paintCave(number)),
  ),
  scene('p/tower/bg.jpg', 'pve/towers', paintSkyTower),
  place('p/challengefuben/challengefubenBg1.jpg', 'jewelCave'),
  ...drawings('p/challengefuben', 'pve/challenges', defenseHelps, 116),
  ...Object.entries(challengeGrounds).map(([name, ground]) =>
    withCast(
      scene(`p/challengefuben/${name}.jpg`, 'pve/challenges', () => paintChallenge(ground)),
      ground,
      ground.actors.map(([actor]) => actor),
    ),
  ),
  ...Object.entries<Encounter>(encounterPictures).map(([name, encounter]) =>
    withCast(
      scene(`p/adventure/${name}.png`, 'pve/encounters', () => paintEncounter(encounter)),
      encounter.host,
      encounter.host ? [encounter.host.name] : [],
    ),
  ),
  ...drawings('p/result', 'ui/verdict', verdicts),
  ...portraits('p/result', heroesAfterFight),
  withCast(
    scene('p/offtime/bg_01.png', 'pve/offtime', paintRest),
    rest,
    rest.actors.map((actor) => actor.name),
  ),
  drawing('p/offtime/bg_02.png', 'pve/offtime', paintGains),
  ...drawings('p/chaptertransition', 'pve/chapters', chapterPictures, 0, chapters),
  ...chapterViews.map((view, index) => ({
    ...scene(`p/chaptertransition/place${index + 1}.jpg`, 'pve/chapters', () =>
      paintLandscape(view),
    ),
    definition: view,
  })),
  scene('p/customs/bg.jpg', 'ui/banner', () => paintBanner(stageGround)),
  ...Object.entries(bossGrounds).map(([name, ground]) =>
    scene(`p/boss/${name}.jpg`, 'pve/bosses', () => paintBossGround(ground)),
  ),
  ...bossFaces.map((name) =>
    withCast(
      drawing(`p/boss/${name}.png`, 'pve/bosses', () => paintBossFace(name)),
      name,
      [name],
    ),
  ),
  ...Object.entries(materialGrounds).map(([name, ground]) =>
    scene(`p/materials/${name}.png`, 'pve/materials', () => paintMaterialGround(ground)),
  ),
  scene('p/materials/palace.png', 'pve/materials', paintPalace),
  ...drawings('p/materials', 'pve/materials', materialIcons, 260),
];
