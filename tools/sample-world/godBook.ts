import type { gods as pictures } from '#tools/art/scenes/gods';
import type { World } from './World';

/** The gods of the collection: name, picture and quality. */
const gods: readonly (readonly [name: string, icon: keyof typeof pictures, quality: number])[] = [
  ['花神', 'flowers', 3],
  ['山神', 'mountains', 3],
  ['河伯', 'rivers', 3],
  ['灵狐', 'fox', 3],
  ['竹熊', 'panda', 3],
  ['月狼', 'moonwolf', 3],
  ['霜狼', 'frostwolf', 3],
  ['沙君', 'sand', 3],
  ['雷公', 'thunder', 4],
  ['电母', 'lightning', 4],
  ['熔岩尊者', 'lava', 4],
  ['夜游神', 'night', 4],
  ['剑仙', 'sword', 4],
  ['太白星君', 'venus', 4],
  ['太阳星君', 'sun', 5],
  ['火德星君', 'fire', 5],
  ['玄武', 'blacktortoise', 5],
  ['白虎', 'whitetiger', 5],
  ['朱雀', 'vermilionbird', 6],
  ['青龙', 'azuredragon', 6],
];

export function addGodBook(world: World): void {
  gods.forEach(([name, icon, quality], index) => {
    world.add('Godbook', { id: index + 1, name, icon, quality });
  });
}
