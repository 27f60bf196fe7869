// Package "infuben": overlay of all fights on their own maps, which replaces the top of the main screen.
import { component, loader, row } from '#engine/ui/layout';
import { Glass, LeaveButton } from '#layouts/kit';
import { bright, c } from '#layouts/lib';

export const InFuben = component({ w: 640, h: 1136 })({
  m_clock: component({ w: 196, h: 48 })({
    plate: Glass({ cover: true }),
    time: row({ center: true, gap: 8 })({
      sign: loader({ w: 34, h: 34, url: 'resource/zhcn/p/main/timelimitbag.png' }),
      m_txtTime: bright('00:00:00', { size: 28, color: c.pale }),
    }),
    m_txtAim: bright('', { center: 'x', y: 56, size: 26, color: c.pale }),
  })({ center: 'x', y: 148 }),
  m_btnExit: LeaveButton({ right: 10, y: 150 }),
});
