// Package "vitalitysuccess": a breakthrough, over the dark map.

import arrow from '@iconify-icons/game-icons/plain-arrow';
import { component, holder, icon, row, shape } from '#engine/ui/layout';
import { glow } from './kit';
import { bright, c, GoldButton, g, title } from './lib';

export const VitalitySuccess = component({ w: 640, h: 1136, opaque: true })({
  night: shape({ cover: true, fill: c.ink, alpha: 0.7 }),
  light: glow({ center: 'x', y: 60, w: 640, h: 620 }),
  m_effect: holder({ x: 0, y: 0, w: 1, h: 1 }),
  m_title: title('境界突破', { center: 'x', y: 330, size: 60 }),
  m_content: component({ w: 640, h: 400 })({
    band: shape({ x: 0, right: 0, y: 0, bottom: 0, fill: g.wine, line: c.gold, lineWidth: 3, alpha: 0.9 }),
    stages: row({ center: 'x', y: 34, h: 110, gap: 30, align: 'center' })({
      m_txtBefore: title('', { w: 220, size: 26, textAlign: 'center' }),
      sign: icon(arrow, { w: 44, h: 44, color: c.pale, rotation: 270 }),
      m_txtReached: title('', { w: 240, size: 34, textAlign: 'center' }),
    }),
    gains: row({ center: 'x', y: 180, h: 190, gap: 60 })({
      m_txtShuxing1: bright('', { w: 220, size: 26, leading: 12, textAlign: 'center' }),
      m_txtShuxing2: bright('', { w: 240, size: 26, leading: 12, textAlign: 'center', color: c.live }),
    }),
  })({ x: 0, right: 0, y: 430 }),
  m_btnOk: GoldButton('确定', { center: 'x', y: 880, w: 260 }),
  m_txtTime: bright('', { center: 'x', y: 956, size: 22 }),
});
