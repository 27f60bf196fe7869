// Package "vitalitysuccess": result of a breakthrough, with an open gate above the clouds

import arrow from '@iconify-icons/game-icons/plain-arrow';
import { component, group, holder, icon, loader, motion, row, shape } from '#engine/ui/layout';
import { glow, shade, sparks } from '#layouts/kit';
import { bright, c, GoldButton, g, Rays, title } from '#layouts/lib';

const turn = motion({ loop: true, auto: true });
const rising = motion({ loop: true, auto: true });
const risingToo = motion({ loop: true, auto: true });
const breath = motion({ loop: true, auto: true });
/** Movement of the title, which starts when the title becomes visible. */
const strike = motion({ auto: true, ease: 'out' });
const STRIKE = 1.1;

/** Area in the middle of the screen. On taller screens, it stays in front of the gate in the background picture. */
const middle = { x: 0, right: 0, center: 'y', h: 1136 } as const;

export const VitalitySuccess = component({ w: 640, h: 1136, opaque: true })({
  turn,
  rising,
  risingToo,
  breath,
  strike,
  heaven: loader({ x: 0, right: 0, y: -80, bottom: 0, crop: true, url: 'resource/zhcn/p/vitality/heaven.jpg' }),
  risen: group(middle)({
    rays: Rays({ center: 'x', y: -66, rotation: turn.keys([0, 0], [40, 360]), alpha: 0.6 }),
    halo: glow({ center: 'x', y: 20, w: 420, h: 400 }),
    m_hero: holder({ center: 'x', y: 336, w: 1, h: 1 }),
  }),
  below: shade({ x: 0, right: 0, bottom: 0, h: 700 }),
  m_effect: holder({ x: 0, y: 0, w: 1, h: 1 }),
  pillar: group(middle)({
    light: glow({ center: 'x', y: 300, w: 760, h: 900, alpha: breath.keys([0, 0.35], [1.4, 0.7], [2.8, 0.35]) }),
    behind: sparks(rising, 22, 2.4, { center: 'x', y: 330, w: 600, h: 800 }),
  }),
  words: group(middle)({
    flash: glow({
      center: 'x',
      y: 200,
      w: 900,
      h: 320,
      alpha: strike.keys([0, 0], [STRIKE, 0], [STRIKE + 0.12, 1], [STRIKE + 0.7, 0]),
    }),
    m_title: title('境界突破', {
      center: 'x',
      y: 318,
      size: 78,
      edgeWidth: 9,
      spacing: 12,
      pivot: [0.5, 0.5],
      scale: strike.keys([0, 2], [STRIKE, 2], [STRIKE + 0.2, 0.94], [STRIKE + 0.34, 1]),
    }),
    m_content: component({ w: 640, h: 400 })({
      breath,
      panel: group({ x: 24, right: 24, y: 6, bottom: 6 })({
        band: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 4, radius: 28, alpha: 0.92 }),
        light: glow({ right: 0, y: -10, w: 320, h: 190, alpha: breath.keys([0, 0.5], [1.4, 1], [2.8, 0.5]) }),
      }),
      stages: row({ center: 'x', y: 34, h: 120, gap: 20, align: 'center' })({
        m_txtBefore: title('', { w: 220, size: 26, textAlign: 'center' }),
        sign: icon(arrow, { w: 52, h: 52, color: c.gold, edge: c.shade, rotation: 270 }),
        m_txtReached: title('', {
          w: 250,
          size: 38,
          textAlign: 'center',
          pivot: [0.5, 0.5],
          scale: breath.keys([0, 1], [1.4, 1.08], [2.8, 1]),
        }),
      }),
      thread: shape({ x: 70, right: 70, y: 172, h: 3, fill: c.gold, alpha: 0.6 }),
      gains: row({ center: 'x', y: 196, h: 180, gap: 52 })({
        m_txtShuxing1: bright('', { w: 220, size: 26, leading: 14, textAlign: 'center' }),
        m_txtShuxing2: bright('', { w: 250, size: 30, leading: 10, textAlign: 'center', color: c.live }),
      }),
    })({ center: 'x', w: 640, y: 440 }),
    before: sparks(risingToo, 14, 3, { center: 'x', y: 420, w: 580, h: 640 }),
    m_btnOk: GoldButton('确定', { center: 'x', y: 872, w: 280 }),
    m_txtTime: bright('', { center: 'x', y: 948, size: 22 }),
  }),
});
