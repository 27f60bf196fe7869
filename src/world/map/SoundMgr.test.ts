import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { upperLayers } from '#framework/upperLayers';
import { SoundMgr } from './SoundMgr';

/** Sounds that are playing */
const playing: { volume: number }[] = [];
const music = {
  play() {
    const channel = { volume: 1, stop: () => playing.splice(playing.indexOf(channel), 1) };
    playing.push(channel);
    return channel;
  },
};
resources.setProcessor('sound', { load: async () => music, remove: () => {} });
const track = { name: 'bgMusic01', type: 'sound', url: 'bgMusic01.mp3' };
resources.addConfig({ resources: [track], groups: {} }, '');

let isOn: boolean;
const loaded = () => new Promise(setImmediate);

beforeEach(() => {
  isOn = true;
  vi.spyOn(upperLayers, 'bgMusicSwitch').mockImplementation(() => isOn);
});
afterEach(() => {
  SoundMgr.stopBgMusic();
  resources.destroyRes(track.name);
  vi.restoreAllMocks();
});

it('music stays silent if it is turned off while the track loads', async () => {
  SoundMgr.playBgMusic();
  isOn = false;
  await loaded();
  expect(playing).toEqual([]);
});

it('music stays silent if the game goes to the background of a phone during loading, and starts afterwards', async () => {
  vi.spyOn(Global, 'isMobile').mockReturnValue(true);
  const isAway = vi.spyOn(Global, 'isBackgrounder').mockReturnValue(true);
  SoundMgr.playBgMusic();
  await loaded();
  expect(playing).toEqual([]);
  isAway.mockReturnValue(false);
  SoundMgr.restartBgMusic();
  expect(playing).toHaveLength(1);
});

it('music starts when the track has loaded, and only once however often it is turned on', async () => {
  SoundMgr.restartBgMusic();
  SoundMgr.restartBgMusic();
  await loaded();
  SoundMgr.restartBgMusic();
  expect(playing).toHaveLength(1);
});

it('keeps the volume of the music for later tracks', async () => {
  SoundMgr.playBgMusic();
  await loaded();
  SoundMgr.changeBgVolume(50);
  expect(playing[0]!.volume).toBe(0.5);
  SoundMgr.stopBgMusic();
  SoundMgr.changeBgVolume(30);
  expect(playing).toEqual([]);
  SoundMgr.playBgMusic();
  expect(playing[0]!.volume).toBe(0.3);
});
