// Package "preloader": the loading screen, and the login form for developers
import { bar, component, loader, motion, shape } from '#engine/ui/layout';
import { body, bright, Card, c, field, GoldButton, heading } from '#layouts/lib';

const shine = motion({ loop: true, auto: true });

/** Light that runs along the loading bar. */
const Shine = component({ w: 452, h: 16 })({
  shine,
  light: shape({ x: shine.keys([0, 0], [1.6, 412], [2.4, 412]), y: 0, w: 40, h: 16, fill: c.white, radius: 8, alpha: 0.5 }),
});

export const PreloaderBar = bar({ w: 460, h: 24 })({
  groove: shape({ cover: true, fill: c.night, line: c.pale, radius: 12, alpha: 0.9 }),
  bar: shape({ x: 4, y: 4, right: 4, bottom: 4, fill: [0xffe28a, 0xe08a2c], radius: 8 }),
  m_ef: Shine({ x: 4, y: 4, touch: false }),
});

/** Login form for developers, only shown on pages that belong to no distribution channel. */
export const Denglu = component({ w: 480, h: 420 })({
  ground: Card({ cover: true }),
  head: heading('开发登录', { center: 'x', y: 24 }),
  nameBox: shape({ x: 120, y: 84, w: 320, h: 56, fill: c.white, line: c.rim, radius: 8 }),
  pidBox: shape({ x: 120, y: 156, w: 320, h: 56, fill: c.white, line: c.rim, radius: 8 }),
  envBox: shape({ x: 120, y: 228, w: 320, h: 56, fill: c.white, line: c.rim, radius: 8 }),
  name: body('账号', { x: 40, y: 98 }),
  pid: body('平台', { x: 40, y: 170 }),
  env: body('环境', { x: 40, y: 242 }),
  m_txtName: field('', { x: 136, y: 96, w: 290, h: 34 }),
  m_txtPid: field('', { x: 136, y: 168, w: 290, h: 34 }),
  m_txtEnv: field('', { x: 136, y: 240, w: 290, h: 34 }),
  m_txtTips: body('请输入账号', { x: 136, y: 98, color: c.soft }),
  m_btn: GoldButton('确定', { center: 'x', y: 322 }),
});

export const Preloader = component({ w: 640, h: 1136 })({
  m_bgImg: loader({ x: 0, y: 0, w: 640, h: 1280, crop: true, url: 'resource/loading_new.jpg' }),
  logo: loader({ center: 'x', y: 30, w: 600, h: 200, url: 'resource/logo.png' }),
  m_txtTip: bright('首次进入游戏加载时间可能比较长', { center: 'x', bottom: 196, size: 22 }),
  m_bar: PreloaderBar({ center: 'x', bottom: 150 }),
  m_txtLoading: bright('资源加载进度 0.00%', { center: 'x', bottom: 112 }),
  m_txtNotice: bright('网络异常,请检查网络状况', { center: 'x', bottom: 250, size: 26, show: false }),
  m_login: GoldButton('登录', { center: 'x', bottom: 150, w: 240, show: false }),
  m_txtDesc: bright('抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\n适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。', {
    center: 'x',
    bottom: 28,
    size: 18,
    textAlign: 'center',
    alpha: 0.85,
  }),
  m_denglu: Denglu({ center: true, show: false }),
});
