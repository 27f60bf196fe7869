import type { ArtJob } from '../../job';
import { throne } from '../../maps/props/furniture';
import { drawing, drawings, place, scene, withCast } from '../pictureJobs';
import { paintPaperLantern } from '../places/lanterns';
import { paintPlaceAt } from '../places/places';
import { tierEmblems } from '../ui/emblems';
import { duelVerdicts } from '../ui/verdict';
import { paintArena, paintDuel } from './arena';
import { campNames, paintCamp, paintCourt, paintHall } from './camp';
import { paintFormation } from './formation';
import {
  paintAbyss,
  paintBattlefield,
  paintBeast,
  paintInspired,
  paintNobody,
  paintTrial,
} from './lairs';
import { letters } from './letters';
import { paintCouple, paintSky, paintWishes } from './marriage';

const showing = (names: readonly string[], job: ArtJob): ArtJob => withCast(job, names, names);
const couple = ['groom', 'bride'];
/** Heroes on the pictures of two damage bonuses: one for the whole camp, and one for the hero alone. */
const inspired = [['robe_01_1', 'robe_01_0', 'robe_03_0'], ['robe_01_0']];

export const socialPictures: ArtJob[] = [
  scene('p/lib/formation.png', 'social/formation', () => paintFormation(440, '#ffb84a')),

  showing(['boss_07'], scene('p/camp/bg_01.jpg', 'social/camp', paintCamp)),
  showing(['boss_07'], scene('p/camp/bossbg_01.jpg', 'social/lairs', paintBeast)),
  ...[1, 2, 3].map((depth) =>
    scene(`p/camp/abyss_${depth}.jpg`, 'social/lairs', () => paintAbyss(depth - 1)),
  ),
  ...inspired.map((names, index) =>
    showing(
      names,
      drawing(`p/camp/bufferbg${index + 1}.png`, 'social/lairs', () => paintInspired(names)),
    ),
  ),
  ...campNames.map((name, index) =>
    scene(`p/camp/camp_${index + 1}.jpg`, 'social/camp', () => paintHall(name)),
  ),
  ...campNames.map((name, index) =>
    scene(`p/camp/beijing_${index + 1}.jpg`, 'social/camp', () => paintCourt(name)),
  ),
  place('p/camp/bg_02.jpg', 'campHall'),
  drawing('p/camp/bg_08.png', '../maps/props/furniture', throne),
  scene('p/campbattle/bg.jpg', 'social/lairs', paintBattlefield),
  showing(['robe_03_0'], drawing('p/campbattle/roleIcon.png', 'social/lairs', paintNobody)),

  showing(['pet_05', 'robe_04_1'], place('p/mail/bg.jpg', 'postHouse')),
  ...drawings('p/mail', 'social/letters', letters, 92),
  place('p/rank/bg.jpg', 'fameHall'),
  showing(['pet_02', 'robe_03_0', 'robe_07_1', 'pet_05'], place('p/friend/bg.jpg', 'campfire')),

  scene('p/arena/bg.jpg', 'social/arena', paintArena),
  showing(['robe_03_0', 'robe_01_1'], scene('p/arena/kuafupkbg.jpg', 'social/arena', paintDuel)),

  ...drawings('p/arena', 'ui/verdict', duelVerdicts),
  ...drawings('p/sanqianhuiwu', 'ui/emblems', tierEmblems),

  showing(
    ['NA10', 'NA11'],
    scene('p/chat/teahouse.jpg', 'places/places', () => paintPlaceAt('teaHouse', 540)),
  ),

  drawing('p/marriage/lantern.png', 'places/lanterns', () => paintPaperLantern(456, 318)),
  scene('p/marriage/wishes.jpg', 'social/marriage', paintWishes),
  showing(couple, scene('p/marriage/marriageBg.jpg', 'social/marriage', paintCouple)),
  showing(
    [...couple, 'boss_09'],
    scene('p/marriage/marriagefubenBg.jpg', 'social/lairs', paintTrial),
  ),
  showing(couple, place('p/marriage/marriagehouseBg.jpg', 'home')),
  drawing('p/marriage/marriageproposalBg.png', 'social/marriage', () => paintSky(14)),
  drawing('p/marriage/marriageseekingBg.png', 'social/marriage', () => paintSky(30)),
];
