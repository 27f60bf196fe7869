import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { portrait } from '../../figures/cast';

/** Gods that players can collect, each with the name of the figure that shows it. */
export const gods = {
  azuredragon: 'boss_07',
  whitetiger: 'boss_02',
  vermilionbird: 'pet_03',
  blacktortoise: 'boss_11',
  fire: 'boss_06',
  frostwolf: 'boss_05',
  sand: 'boss_10',
  sword: 'boss_09',
  night: 'boss_03',
  lava: 'boss_04',
  fox: 'pet_01',
  panda: 'pet_02',
  moonwolf: 'boss_01',
  sun: 'robe_01_0',
  flowers: 'pet_07',
  mountains: 'robe_02_0',
  rivers: 'robe_07_1',
  thunder: 'robe_03_0',
  lightninglady: 'robe_03_1',
  venus: 'robe_04_0',
} as const;

export const paintGod = (figure: string): Promise<Canvas> => portrait(figure, 232, 312);

/** Paints the small picture of a god for an item slot. */
export const paintGodIcon = (figure: string): Promise<Canvas> => portrait(figure, 68, 68);

/** Paints the pale picture of a locked god. */
export async function paintSleepingGod(figure: string): Promise<Canvas> {
  const god = await paintGod(figure);
  return paintCanvas(god.width, god.height, (context) => {
    context.filter = 'saturate(0.7) brightness(0.9)';
    context.drawImage(god, 0, 0);
    context.filter = 'none';
    context.globalCompositeOperation = 'source-atop';
    context.fillStyle = 'rgba(70,96,190,0.26)';
    context.fillRect(0, 0, god.width, god.height);
  });
}
