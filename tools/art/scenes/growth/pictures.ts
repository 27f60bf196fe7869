import { holyBodies } from '#content/growth/holyBody';
import { mounts } from '#content/growth/mountNames';
import { spirits } from '#content/growth/spiritNames';
import type { ArtJob } from '../../job';
import {
  drawing,
  drawings,
  landscape,
  page,
  paintedName,
  place,
  scene,
  terrace,
  withCast,
} from '../pictureJobs';
import { type Landscape, moods } from '../places/landscape';
import { paintWidePlace } from '../places/places';
import { paintBossFace } from '../pve/bosses';
import { combinedSkills, paintName, paintPet } from './combined';
import { gods, paintGod, paintGodIcon, paintSleepingGod } from './gods';
import { holyBodyPictures } from './holyBody';
import { courses, paintMeridian, paintMeridianIcon } from './meridians';
import { paintWideName, petNames } from './petNames';
import { divineWeapons, paintWeaponName } from './weapons';

const moonlitMountains: Landscape = { ...page, sky: moods.night, sun: [0.5, 0.3], seed: 21 };
const dawnOfLooks: Landscape = {
  width: 560,
  height: 400,
  sky: moods.day,
  sun: [0.5, 0.4],
  seed: 12,
};

export const growthPictures: ArtJob[] = [
  terrace('p/role/bg.jpg', 'court'),
  place('p/equip/bg.jpg', 'smithy'),
  place('p/godequips/bg.jpg', 'armoury'),
  place('p/godrune/bg.jpg', 'runeHall'),

  place('p/skill/bg.jpg', 'library'),
  place('p/skill/jingmaiBg.jpg', 'veinCave'),
  place('p/skill/collectbg.jpg', 'weaponHall'),
  ...Object.keys(courses).flatMap((id) => [
    drawing(`p/meridians/body_${id}.png`, 'growth/meridians', () => paintMeridian(Number(id))),
    drawing(`p/meridians/icon_${id}.png`, 'growth/meridians', () => paintMeridianIcon(Number(id))),
  ]),
  ...divineWeapons.flatMap(({ name, paint }, index) => [
    drawing(`p/skill/icon_${index + 1}.png`, 'growth/weapons', () => paint(68)),
    drawing(`p/skill/center_${index + 1}.png`, 'growth/weapons', () => paint(220)),
    drawing(`p/skill/name_${index + 1}.png`, 'growth/weapons', () => paintWeaponName(name)),
  ]),
  ...Object.entries(combinedSkills).flatMap(([id, skill]) => [
    withCast(
      drawing(`p/heji/a${id}.png`, 'growth/combined', () => paintPet(skill)),
      skill,
      [skill.pet],
    ),
    drawing(`p/heji/n${id}.png`, 'growth/combined', () => paintName(skill)),
  ]),

  scene('p/pet/bg.jpg', 'places/places', () => paintWidePlace('den', 900)),
  ...Object.entries(petNames).map(([id, name]) =>
    drawing(`p/pet/name${id}.png`, 'growth/petNames', () => paintWideName(name)),
  ),

  place('p/mount/mountbg.jpg', 'stable'),
  terrace('p/mount/roost.jpg', 'roost'),
  ...mounts.map(({ id, name }) => paintedName(`p/mount/name${id}.png`, name)),

  place('p/lingchong/bg.jpg', 'spiritGrove'),
  landscape('p/lingchong/bg2.png', moonlitMountains),
  ...spirits.flatMap(({ kind, name, figure }) => [
    paintedName(`p/lingchong/name${kind}.png`, name),
    withCast(
      drawing(`p/lingchong/${figure}.png`, 'pve/bosses', () => paintBossFace(figure)),
      figure,
      [figure],
    ),
  ]),

  place('p/fashion/fashionbg.jpg', 'wardrobe'),
  landscape('p/fashion/jinjieBg.jpg', dawnOfLooks),
  landscape('p/fashion/fabao.png', { ...dawnOfLooks, sky: moods.night }),
  place('p/huanwu/huanwuBg.jpg', 'swordTomb'),
  place('p/huanwu/fabaoBg.jpg', 'treasureCave'),

  place('p/shengti/bg.jpg', 'bathHall'),
  ...drawings('p/shengti', 'growth/holyBody', holyBodyPictures, 0, holyBodies),
  place('p/shenshu/bg.jpg', 'shrine'),
  place('p/godbook/bg.jpg', 'pantheon'),
  ...Object.entries(gods).flatMap(([name, figure]) => [
    withCast(
      drawing(`p/godbook/${name}.png`, 'growth/gods', () => paintGod(figure)),
      figure,
      [figure],
    ),
    withCast(
      drawing(`p/godbook/${name}_gray.png`, 'growth/gods', () => paintSleepingGod(figure)),
      figure,
      [figure],
    ),
    withCast(
      drawing(`i/${name}.png`, 'growth/gods', () => paintGodIcon(figure)),
      figure,
      [figure],
    ),
  ]),
];
