// Package "role": the hero, its gear, and buttons for the features that make it stronger

import lock from '@iconify-icons/game-icons/padlock';
import { type Component, component, group, holder, icon, list, loader, numbered, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, footTabs, glow, Power, SideButton, shade } from '#layouts/kit';
import { bright, c, GoldButton, PanelTop, PowerUp, small, title } from '#layouts/lib';

export { Power as RoleZdl };

// ---- pictures of the features. Code chooses them by name: a number, then 1 for unlocked or 2 for locked
const locked = (inside: Component<unknown>, w: number, h: number) =>
  component({ w, h })({
    inside: inside({ alpha: 0.5 }),
    lock: icon(lock, { center: 'x', y: w / 2 - 16, w: 32, h: 32, color: c.pale, edge: c.night }),
  });

const door = (picture: string, caption: string) =>
  component({ w: 84, h: 100 })({
    picture: loader({ x: 4, y: 0, w: 76, h: 76, url: `resource/zhcn/p/main/${picture}.png` }),
    caption: bright(caption, { center: 'x', bottom: 0, size: 22 }),
  });
export const gongneng1_1 = door('fashion', '时装');
export const gongneng2_1 = door('huanwu', '幻武');
export const gongneng3_1 = door('mount', '坐骑');
export const gongneng4_1 = door('lingchong', '灵宠');
export const gongneng5_1 = door('godrune', '神纹');
export const gongneng6_1 = door('title', '称号');
export const gongneng1_2 = locked(gongneng1_1, 84, 100);
export const gongneng2_2 = locked(gongneng2_1, 84, 100);
export const gongneng3_2 = locked(gongneng3_1, 84, 100);
export const gongneng4_2 = locked(gongneng4_1, 84, 100);
export const gongneng5_2 = locked(gongneng5_1, 84, 100);
export const gongneng6_2 = locked(gongneng6_1, 84, 100);

const emblem = (picture: string) =>
  component({ w: 52, h: 52 })({ picture: loader({ cover: true, url: `resource/zhcn/p/main/${picture}.png` }) });
export const godequips_1 = emblem('godequips');
export const shengti_1 = emblem('shengti');
export const godequips_2 = locked(godequips_1, 52, 52);
export const shengti_2 = locked(shengti_1, 52, 52);

const medal = (picture: string) =>
  component({ w: 68, h: 68 })({
    disc: shape({ cover: true, fill: [c.dusk, c.night], line: [c.pale, c.bronze], lineWidth: 3, round: true }),
    picture: loader({ cover: 11, url: `resource/zhcn/i/${picture}.png` }),
  });
export const master1_1 = medal('ore');
export const master2_1 = medal('starstone');
export const master3_1 = medal('ruby6');
export const master4_1 = medal('petbell');
export const master5_1 = medal('godhelmet');
export const master1_2 = locked(master1_1, 68, 68);
export const master2_2 = locked(master2_1, 68, 68);
export const master3_2 = locked(master3_1, 68, 68);
export const master4_2 = locked(master4_1, 68, 68);
export const master5_2 = locked(master5_1, 68, 68);

/** Picture in an empty equipment slot. */
const part = (picture: string) => component({ w: 68, h: 68 })({ picture: loader({ cover: true, url: `resource/zhcn/i/${picture}.png` }) });
export const part1 = part('blade');
export const part2 = part('robe');
export const part3 = part('bracers');
export const part4 = part('boots');
export const part5 = part('helmet');
export const part6 = part('necklace');
export const part7 = part('ring');
export const part8 = part('belt');

// ---- equipment slots, and icons of features and masteries
const side = pages('left', 'right');
/** An equipment slot. Two are in a row, at the edges of the screen, so that the hero is visible between them. */
export const RoleEquipItem = component({ w: 304, h: 122 })({
  m_side: side,
  piece: group({ x: side.pick(4, { right: 212 }), y: 0, w: 88, h: 118 })({
    m_itemBg: loader({ x: 0, y: 0, w: 88, h: 88, url: 'ui://lib/itembg1' }),
    m_partBg: loader({ x: 14, y: 14, w: 60, h: 60, alpha: 0.35 }),
    m_icon: loader({ x: 10, y: 10, w: 68, h: 68 }),
    m_zdlUp: PowerUp({ x: 60, y: 2 }),
    m_txtLevel: bright('', { center: 'x', bottom: 2 }),
  }),
});
export const RoleFeatureItem = component({ w: 84, h: 100 })({ m_icon: loader({ cover: true }) });
export const RoleMasterItem = component({ w: 102, h: 102 })({
  m_icon: loader({ center: 'x', y: 0, w: 68, h: 68 }),
  plaque: shape({ x: 0, right: 0, bottom: 0, h: 32, fill: [c.paper, c.sand], line: c.bronze, lineWidth: 2, radius: 16 }),
  m_txtState: small('', { x: 1, right: 1, bottom: 4, textAlign: 'center', bold: true }),
});
/** Icons of the masteries, which the screen places on an arc below the hero. */
export const RoleMaster = component({ w: 484, h: 160 })(numbered('m_info', 1, 5, () => RoleMasterItem()));
export const RoleBg = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, right: 0, y: -80, bottom: 0, crop: true }),
  above: duskAbove(190, 80),
  below: shade({ x: 0, right: 0, bottom: 0, h: 420 }),
});

export const Role = component({ w: 640, h: 1136 })({
  m_panelBg: RoleBg({ cover: true }),
  m_panelTop: PanelTop(),
  name: title('角色', { x: 90, y: 30 }),
  stage: group({ x: 0, right: 0, y: 112, bottom: 224 })({
    figure: group({ x: 0, right: 0, center: 'y', h: 780 })({
      light: glow({ center: 'x', y: 60, w: 560, h: 560, alpha: 0.8 }),
      // The hero is drawn before the equipment slots, so that wide weapons and their glow are behind them.
      shadow: shape({ center: 'x', y: 592, w: 210, h: 46, fill: c.ink, round: true, alpha: 0.4 }),
      m_roleCon: holder({ center: 'x', y: 676, w: 1, h: 1, scale: 1.5 }),
      m_roleEquipList: list(RoleEquipItem, { x: 16, y: 78, w: 608, h: 512, flow: 'wrap', gap: 0, selects: false }),
      m_zdl: Power({ center: 'x', y: 4 }),
      m_master: RoleMaster({ center: 'x', y: 610 }),
    }),
  }),
  m_gongnengList: list(RoleFeatureItem, { center: 'x', bottom: 112, w: 594, h: 104, flow: 'row', gap: 18, selects: false }),
  foot: footTabs({
    buttons: row({ gap: 20 })({
      m_btnShuxing: SideButton('属性', { icon: 'resource/zhcn/p/main/attributes.png' }),
      m_btnShenzhuang: SideButton('神装'),
      m_btnShengti: SideButton('圣体'),
      m_btnZhuangbei: GoldButton('一键换装', { w: 250 }),
    }),
  }),
});
