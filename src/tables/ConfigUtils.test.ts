import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { resetPlatformFlags } from '#framework/core/platform';
import { ConfigUtils, type GameConfig } from './ConfigUtils';

// biome-ignore lint/suspicious/noTemplateCurlyInString: the file contains this text
const MARK = '${version}';
const ROOT = 'https://cdn.test/resource/zhcn/';
const settings: GameConfig = {
  resPrefixes: ROOT,
  skinPrefixes: 'https://cdn.test/ui/',
  resConfig: 'https://cdn.test/default.res.remote.json',
};

let config: ConfigUtils;
beforeEach(() => {
  vi.spyOn(console, 'info').mockImplementation(() => {});
  config = new ConfigUtils();
  config.setData(settings);
});
afterEach(() => {
  vi.unstubAllGlobals();
  resetPlatformFlags();
});

it.each([
  [
    'a tile of a map that ships with the app',
    'm/1305/000000.jpg',
    'resource/zhcn/m/1305/000000.jpg',
  ],
  ['a tile of another map', 'm/1999/000000.jpg', `${ROOT}m/1999/000000.jpg`],
  [
    'a picture of a unit that ships with the app',
    'n/a/NA10/d.json',
    'resource/zhcn/n/a/NA10/d.json',
  ],
  [
    'an icon from a folder that ships with the app as a whole',
    'i/coin.png',
    'resource/zhcn/i/coin.png',
  ],
  ['a file from a folder that does not ship with the app', 's/ring.png', `${ROOT}s/ring.png`],
  ['a file without a folder', 'coin.png', `${ROOT}coin.png`],
  [
    'a file whose path contains a complete address',
    'p/https://other.test/a.png',
    'https://other.test/a.png',
  ],
])('finds the address of %s', (_, path, address) => {
  expect(config.getResUrl(path)).toBe(address);
});

it("lets the operator's configuration override single files", () => {
  vi.stubGlobal('vq', { gg: { extcfg: { 'i/coin.png': 'https://new.test/coin.png' } } });
  expect(config.getResUrl('i/coin.png')).toBe('https://new.test/coin.png');
});

it("inserts the platform's version into the base address, and appends the version of a changed file", () => {
  vi.stubGlobal('platform', { name: 'native', version: '1.2' });
  config.setData({
    ...settings,
    resPrefixes: `https://cdn.test/${MARK}/${MARK}/`,
    hash: { s: { 'ring.png': 7, 'old.png': 0 } },
  });
  expect(config.getResUrl('s/ring.png')).toBe(`https://cdn.test/1.2/${MARK}/s/ring.png?v=7`);
  expect(config.getResUrl('s/old.png')).toBe(`https://cdn.test/1.2/${MARK}/s/old.png`);
});
