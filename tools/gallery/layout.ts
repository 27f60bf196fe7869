// Package "gallery": an example of every component, for viewing and for tests.
import dragon from '@iconify-icons/game-icons/dragon-head';
import chest from '@iconify-icons/game-icons/open-treasure-chest';
import {
  button,
  clip,
  column,
  component,
  group,
  holder,
  icon,
  list,
  loader,
  motion,
  pages,
  row,
  shape,
} from '#engine/ui/layout';
import {
  Bar,
  body,
  bright,
  CheckBox,
  c,
  field,
  GoldButton,
  heading,
  JadeButton,
  NumberSlider,
  PanelBg,
  RedButton,
  Slot,
  Tab,
  thing,
  title,
} from '#layouts/lib';

const tab = pages('controls', 'texts', 'lists', 'pictures');

const chosen = pages('up', 'on');
export const Row = button({ w: 280, h: 60, mode: 'radio' })({
  chosen,
  ground: shape({
    cover: true,
    fill: chosen.pick(c.paper, { on: c.gold }),
    line: c.rim,
    radius: 8,
  }),
  m_txtName: body('', { x: 16, center: 'y' }),
});

export const Dragon = thing(dragon, c.red);
export const Chest = thing(chest, c.gold);

const painted = (path: string) => loader({ w: 80, h: 80, url: `resource/zhcn/${path}` });

const spin = motion({ loop: true, auto: true });
const jump = motion({ ease: 'out' });
const box = { x: 20, y: 206, right: 20, bottom: 24, gap: 24, align: 'start' } as const;

export const Gallery = component({ w: 640, h: 1136, opaque: true })({
  m_tab: tab,
  m_spin: spin,
  m_jump: jump,
  ground: PanelBg({ cover: true }),
  name: title('组件', { x: 30, y: 30 }),
  tabs: row({ center: 'x', y: 132, gap: 8 })({
    m_btn1: Tab('控件', { turns: tab.is('controls') }),
    m_btn2: Tab('文字', { turns: tab.is('texts') }),
    m_btn3: Tab('列表', { turns: tab.is('lists') }),
    m_btn4: Tab('图片', { turns: tab.is('pictures') }),
  }),

  controls: column({ ...box, show: tab.is('controls') })({
    pushes: row({ gap: 8 })({
      m_push: GoldButton('挑战', { w: 180 }),
      jade: JadeButton('取消', { w: 180 }),
      red: RedButton('放弃', { w: 180 }),
    }),
    m_disabled: GoldButton('未开放', { w: 180 }),
    m_check: CheckBox('本次登录不再提示'),
    m_bar: Bar({ value: 60 }),
    sliding: row({ gap: 16 })({
      m_slider: NumberSlider({ max: 10, value: 3 }),
      m_txtValue: body('3'),
    }),
    typing: group({ w: 400, h: 56 })({
      ground: shape({ cover: true, fill: c.white, line: c.rim, radius: 8 }),
      m_input: field('请输入名字', { x: 14, center: 'y', w: 372, maxLength: 12 }),
    }),
  }),

  texts: column({ ...box, show: tab.is('texts') })({
    heading: heading('标题'),
    m_txtLink: body(
      '当[color=#c8432d]光环[/color]缩小时，<a href=event:help>[u]点击这里[/u]</a>查看说明',
      { markup: true },
    ),
    wrapped: body(
      '往左或者往右，人生会有不同的机遇。通关可获得大量经验、元宝与神符，奖励随层数增加。',
      {
        w: 'full',
        wrap: true,
      },
    ),
    shrunk: body('这一行稍长，会缩小到放得下', { w: 300 }),
    inline: body('恭喜获得 [img]ui://gallery/Chest[/img] 宝箱', { markup: true }),
    ground: group({ w: 'full', h: 130 })({
      night: shape({ cover: true, fill: c.dusk, radius: 12 }),
      m_txtArt: bright('a-58240', { center: true, font: 'ui://libbasic/baoji' }),
    }),
  }),

  lists: group({ x: 20, y: 206, right: 20, bottom: 24, show: tab.is('lists') })({
    m_rows: list(Row, { x: 0, y: 0, h: 520, w: 280, flow: 'column', gap: 8, virtual: true }),
    m_grid: list(Slot, { right: 0, y: 0, h: 520, w: 304, flow: 'wrap', gap: 20 }),
    m_loop: list(Slot, {
      x: 0,
      right: 0,
      y: 560,
      h: 88,
      flow: 'row',
      gap: 12,
      virtual: true,
      loop: true,
    }),
  }),

  pictures: column({ ...box, show: tab.is('pictures') })({
    shapes: row({ gap: 16 })({
      round: shape({ w: 90, h: 90, fill: [c.jade, c.leaf], line: c.pale, round: true, shadow: 8 }),
      cut: shape({ w: 90, h: 90, fill: c.gold, line: c.wine, lineWidth: 4, cut: 20 }),
      turning: shape({
        w: 90,
        h: 90,
        fill: c.red,
        radius: 12,
        rotation: spin.keys([0, 0], [4, 360]),
      }),
      m_jumping: icon(dragon, {
        w: 90,
        h: 90,
        color: c.gold,
        edge: c.night,
        scale: jump.keys([0, 1], [0.3, 1.4], [0.6, 1]),
      }),
    }),
    loaders: row({ gap: 16 })({
      m_own: loader({ w: 90, h: 90, url: 'ui://gallery/Dragon' }),
      m_foreign: loader({ w: 90, h: 90, url: 'ui://other/Picture' }),
      m_clip: clip(['ui://gallery/Dragon', 'ui://gallery/Chest'], {
        w: 90,
        h: 90,
        speed: 500,
        playing: true,
      }),
    }),
    m_file: loader({ w: 300, h: 160, crop: true }),
    m_frame: loader({ w: 300, h: 100, grid: [20, 20, 20, 20] }),
    m_tiles: loader({ w: 300, h: 100, tile: true }),
    m_holder: holder({ w: 90, h: 90 }),
    // An example of each kind of painted picture.
    painted: row({ gap: 16, align: 'center' })({
      monster: painted('f/boss_12.png'),
      robe: painted('i/robe_01_0.png'),
      mount: painted('i/mount_06.png'),
      sign: painted('p/main/mount.png'),
      banner: loader({ w: 200, h: 90, url: 'resource/zhcn/p/banner/demons.jpg' }),
    }),
  }),
});
