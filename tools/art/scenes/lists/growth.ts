import { mounts } from '../../../sample-world/mountNames';
import { spirits } from '../../../sample-world/spiritNames';
import type { ArtJob } from '../../job';
import { paintBossFace } from '../bosses';
import { combinedSkills, paintName, paintPet } from '../combined';
import { gods, paintGod, paintSleepingGod } from '../gods';
import { holyBodyPictures } from '../holyBody';
import { type Landscape, moods } from '../landscape';
import { courses, paintMeridian, paintMeridianIcon } from '../meridians';
import { paintPetName, petNames } from '../petNames';
import { drawing, drawings, landscape, page, paintedName, terrace, withCast } from '../pictureJobs';
import { divineWeapons, paintWeaponName } from '../weapons';

const moonlitMountains: Landscape = { ...page, sky: moods.night, sun: [0.5, 0.3], seed: 21 };
const morningMountains: Landscape = { ...page, sky: moods.day, sun: [0.5, 0.3], seed: 51 };
const burningMountains: Landscape = { ...page, sky: moods.fire, sun: [0.5, 0.28], seed: 34 };
const dawnOfLooks: Landscape = {
  width: 560,
  height: 400,
  sky: moods.day,
  sun: [0.5, 0.4],
  seed: 12,
};

export const growthPictures: ArtJob[] = [
  terrace('p/role/bg.jpg', 'court'),
  terrace('p/godequips/bg.jpg', 'forge'),

  landscape('p/skill/jingmaiBg.jpg', moonlitMountains),
  landscape('p/skill/collectbg.jpg', burningMountains),
  ...Object.keys(courses).flatMap((id) => [
    drawing(`p/meridians/body_${id}.png`, 'meridians', () => paintMeridian(Number(id))),
    drawing(`p/meridians/icon_${id}.png`, 'meridians', () => paintMeridianIcon(Number(id))),
  ]),
  ...divineWeapons.flatMap(({ name, paint }, index) => [
    drawing(`p/skill/icon_${index + 1}.png`, 'weapons', () => paint(68)),
    drawing(`p/skill/center_${index + 1}.png`, 'weapons', () => paint(220)),
    drawing(`p/skill/name_${index + 1}.png`, 'weapons', () => paintWeaponName(name)),
  ]),
  ...Object.entries(combinedSkills).flatMap(([id, skill]) => [
    withCast(
      drawing(`p/heji/a${id}.png`, 'combined', () => paintPet(skill)),
      skill,
      [skill.pet],
    ),
    drawing(`p/heji/n${id}.png`, 'combined', () => paintName(skill)),
  ]),

  ...Object.entries(petNames).map(([id, name]) =>
    drawing(`p/pet/name${id}.png`, 'petNames', () => paintPetName(name)),
  ),

  landscape('p/mount/mountbg.jpg', morningMountains),
  ...mounts.map(({ id, name }) => paintedName(`p/mount/name${id}.png`, name)),

  terrace('p/lingchong/bg.jpg', 'night'),
  landscape('p/lingchong/bg2.png', moonlitMountains),
  ...spirits.flatMap(({ kind, name, figure }) => [
    paintedName(`p/lingchong/name${kind}.png`, name),
    withCast(
      drawing(`p/lingchong/${figure}.png`, 'bosses', () => paintBossFace(figure)),
      figure,
      [figure],
    ),
  ]),

  terrace('p/fashion/fashionbg.jpg', 'sunrise'),
  landscape('p/fashion/jinjieBg.jpg', dawnOfLooks),
  landscape('p/fashion/fabao.png', { ...dawnOfLooks, sky: moods.night }),
  terrace('p/huanwu/huanwuBg.jpg', 'forge'),
  landscape('p/huanwu/fabaoBg.jpg', moonlitMountains),

  terrace('p/shengti/bg.jpg', 'night'),
  ...drawings('p/shengti', 'holyBody', holyBodyPictures),
  terrace('p/shenshu/bg.jpg', 'night'),
  ...Object.entries(gods).flatMap(([name, figure]) => [
    withCast(
      drawing(`p/godbook/${name}.png`, 'gods', () => paintGod(figure)),
      figure,
      [figure],
    ),
    withCast(
      drawing(`p/godbook/${name}_gray.png`, 'gods', () => paintSleepingGod(figure)),
      figure,
      [figure],
    ),
  ]),
];
