import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../common/canvas';
import { BRUSH } from '../common/fonts';
import { gradient } from '../common/shapes';
import { speakers } from './speakers';

interface CombinedSkill {
  name: string;
  pet: string;
}

/** One line a skill that hero and pet cast together: `p/heji/aID.png` shows the pet, `p/heji/nID.png` names the skill. */
export const combinedSkills: Readonly<Record<string, CombinedSkill>> = {
  4001: { name: '天雷合击', pet: 'pet_01' },
};

const WIDTH = 520;
const HEIGHT = 438;
/** How much larger the pet is than when it speaks. */
const ZOOM = 1.6;

export const paintPet = ({ pet }: CombinedSkill): Canvas =>
  paintCanvas(WIDTH, HEIGHT, (context) => {
    const picture = speakers[pet]!();
    const width = picture.width * ZOOM;
    const height = picture.height * ZOOM;
    context.drawImage(picture, (WIDTH - width) / 2, HEIGHT - height, width, height);
  });

export const paintName = ({ name }: CombinedSkill): Canvas =>
  paintCanvas(WIDTH, 150, (context) => {
    context.font = `110px "${BRUSH}"`;
    context.textAlign = 'center';
    context.lineJoin = 'round';
    context.strokeStyle = '#2a1147';
    context.lineWidth = 16;
    context.strokeText(name, WIDTH / 2, 112);
    context.fillStyle = gradient(context, [0, 24], [0, 120], '#ffffff', '#ffe28a', '#ff9a3a');
    context.fillText(name, WIDTH / 2, 112);
  });
