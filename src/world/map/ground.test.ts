import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { resMgr } from '../render/frames/ResMgr';
import { MapInfo, type MapRow } from './MapInfo';
import { MapMiniLayer } from './MapMiniLayer';
import { TileMapLayerDown } from './TileMapLayerDown';
import { TileMapLayerUp } from './TileMapLayerUp';

/** Callbacks of the requested pictures, by address */
const asked = new Map<string, (picture?: Texture) => void>();
const destroyed: string[] = [];
let up: TileMapLayerUp;

beforeEach(() => {
  vi.spyOn(resources, 'getResByUrl').mockImplementation((url, arrival: any, receiver) => {
    asked.set(url.slice(url.indexOf('m/')), (picture) => arrival.call(receiver, picture, url));
  });
  vi.spyOn(resources, 'destroyRes').mockImplementation((url) => destroyed.push(url) > 0);
  Core.isLoadCompleteMiniMap = true;
  up = new TileMapLayerUp(LayerId.TILES);
});
afterEach(() => {
  up.enter(map('none'));
  vi.restoreAllMocks();
  asked.clear();
  destroyed.length = 0;
});

function map(id: string, hasPng = false): MapInfo {
  const row: MapRow = [id, '', 64, 128, 4096, 4096, [0, 0], {}, '', hasPng, [], [], {}, [256, 512]];
  return MapInfo.decodeFromArray(row);
}
const view = (x: number, y: number) => ({ x, y, width: 690, height: 1186 });
const picture = () => Texture.from({ width: 128, height: 256 } as ImageBitmap);

it.each([
  ['around the view', 300, 700, '000000', '004004', 25],
  ['up to the corner of the map', 3406, 2910, '004012', '007015', 16],
])('loads the tiles of a map %s', (_, x, y, first, last, count) => {
  up.enter(map('1'));
  up.setRect(view(x, y));
  const names = [...asked.keys()].sort();
  expect([names[0], names.at(-1), names.length]).toEqual([
    `m/1/${first}.jpg`,
    `m/1/${last}.jpg`,
    count,
  ]);
  up.setRect(view(x + 5, y));
  expect(asked.size).toBe(count);
  expect(up.children.filter(({ visible }) => visible).length).toBe(9);
});

it('leaves the distant background empty on maps that have none', () => {
  const down = new TileMapLayerDown(LayerId.FAR_TILES);
  for (const hasPng of [false, true]) {
    asked.clear();
    down.enter(map('2', hasPng));
    down.setRect(view(0, 0));
    expect(asked.size > 0).toBe(hasPng);
  }
  down.enter(map('none'));
});

it('keeps up to thirty map tiles that are out of view, but none of a previous map', () => {
  up.enter(map('3'));
  for (let y = 0; y < 2900; y += 100) up.setRect(view(2000, y));
  expect(up.children.length).toBe(30);
  const [, answer] = [...asked][0]!;
  up.enter(map('4'));
  expect([...(resMgr as any).pictures.keys()].filter((path) => path.startsWith('m/3/'))).toEqual(
    [],
  );
  answer(picture());
  expect(destroyed.some((url) => url.includes('m/3/'))).toBe(true);
});

it('loads the tiles after the small picture of the whole map, even if that is missing', () => {
  const mini = new MapMiniLayer(LayerId.MINI_MAP);
  mini.enter(map('5'));
  mini.enter(map('6'));
  up.enter(map('6'));
  up.setRect(view(0, 0));
  asked.get('m/5/mini.jpg')!(picture());
  expect([...asked.keys()]).toEqual(['m/5/mini.jpg', 'm/6/mini.jpg']);
  asked.get('m/6/mini.jpg')!(undefined);
  expect(asked.size).toBeGreaterThan(10);
  const tile = up.children[0] as any;
  asked.get('m/6/000000.jpg')!(undefined);
  expect(tile.texture).toBeNull();
  asked.get('m/6/000000.jpg')!(picture());
  expect([tile.width, tile.height]).toEqual([256, 512]);
});
