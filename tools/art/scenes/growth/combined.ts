import type { Canvas } from '@napi-rs/canvas';
import { writeWords } from '../../common/brush';
import { paintCanvas } from '../../common/canvas';
import { paintSpeaker } from '../speakers';

interface CombinedSkill {
  name: string;
  pet: string;
}

/** Joint skills of hero and pet, one a line: `p/heji/aID.png` shows the pet, `p/heji/nID.png` the skill's name. */
export const combinedSkills: Readonly<Record<string, CombinedSkill>> = {
  4001: { name: '天雷合击', pet: 'pet_01' },
  4002: { name: '万竹合击', pet: 'pet_02' },
  4003: { name: '涅槃合击', pet: 'pet_03' },
  4004: { name: '镇岳合击', pet: 'pet_04' },
  4005: { name: '冰魄合击', pet: 'pet_05' },
  4006: { name: '幽影合击', pet: 'pet_06' },
  4007: { name: '月华合击', pet: 'pet_07' },
  4008: { name: '赤霞合击', pet: 'pet_08' },
};

const WIDTH = 520;
const ROOM = { width: WIDTH, height: 438 };
const VIOLET = { edge: '#2a1147', fill: ['#ffffff', '#ffe28a', '#ff9a3a'] };

export const paintPet = ({ pet }: CombinedSkill): Promise<Canvas> =>
  paintSpeaker({ name: pet }, ROOM);

export const paintName = ({ name }: CombinedSkill): Canvas =>
  paintCanvas(WIDTH, 150, (context) => {
    writeWords(context, name, { x: WIDTH / 2, y: 75 }, { size: 110, ...VIOLET });
  });
