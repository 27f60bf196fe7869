// Package "inpalace": panel in the treasure palace, below the messages of the main screen
import chest from '@iconify-icons/game-icons/open-treasure-chest';
import { button, column, component, icon, loader, row, shape } from '#engine/ui/layout';
import { disc, Glass, LeaveButton } from '#layouts/kit';
import { bright, c } from '#layouts/lib';

const Gains = button({ w: 84, h: 92 })({
  plate: shape({ center: 'x', y: 0, w: 68, h: 68, ...disc }),
  sign: icon(chest, { center: 'x', y: 13, w: 42, h: 42, color: c.pale }),
  title: bright('收获', { center: 'x', bottom: 0, size: 22 }),
});

export const InPalace = component({ w: 640, h: 1136 })({
  clock: column({ center: 'x', y: 150, w: 216, h: 84, gap: 2, justify: 'center' })({
    plate: Glass({ cover: true }),
    time: row({ gap: 8 })({
      sign: loader({ w: 34, h: 34, url: 'resource/zhcn/p/main/timelimitbag.png' }),
      m_txt_time: bright('00:30:00', { size: 28, color: c.pale }),
    }),
    bosses: row({ gap: 8 })({
      label: bright('击杀首领'),
      m_txt_count: bright('0/10', { size: 22, color: c.live }),
    }),
  }),
  m_btn_out: LeaveButton({ right: 10, y: 150 }),
  m_btn_way: Gains({ right: 10, y: 248 }),
});
