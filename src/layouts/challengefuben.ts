// Package "challengefuben": the tower, dungeons for a party of three, and the kill formation.
import laurels from '@iconify-icons/game-icons/laurel-crown';
import scroll from '@iconify-icons/game-icons/scroll-unfurled';
import strong from '@iconify-icons/game-icons/strong';
import { button, column, component, group, type Icon, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import { disc, duskAbove, Glass, shade } from './kit';
import { body, bright, Card, CloseButton, c, GoldButton, g, heading, JadeButton, PanelBg, PanelTop, Slot, Tab, title } from './lib';

const tab = pages('tower', 'team', 'formation', 'defense');

/** Paper, and the picture of the page over it. */
export const ChallengeBg = component({ w: 640, h: 1136 })({
  paper: PanelBg({ cover: true }),
  m_loaderBg: loader({ x: 0, y: 116, right: 0, bottom: 0, crop: true }),
});

const chosen = pages('up', 'on');
export const multiItem = button({ w: 132, h: 168 })({
  chosen,
  rim: shape({ cover: true, fill: chosen.pick([c.rim, c.bronze], { on: [c.pale, c.gold] }), radius: 12 }),
  icon: loader({ x: 5, y: 5, w: 122, h: 122 }),
  name: shape({ x: 5, right: 5, bottom: 5, h: 36, fill: chosen.pick(c.night, { on: c.wine }), radius: 8 }),
  m_txtLevel: bright('80级', { center: 'x', bottom: 8 }),
});

/** A place in the party. An empty one invites. */
export const MembersItem2 = component({ w: 180, h: 216 })({
  pane: Glass({ cover: true }),
  halo: shape({ center: 'x', y: 14, w: 96, h: 96, ...disc }),
  m_head: loader({ center: 'x', y: 18, w: 88, h: 88 }),
  m_txtName: bright('', { center: 'x', y: 116, size: 22, color: c.pale }),
  m_txtZdl: bright('', { center: 'x', y: 146, size: 18 }),
  m_btnInvitation: JadeButton('邀请', { center: 'x', bottom: 12, w: 150 }),
  m_btnKickingOut: CloseButton({ right: -10, y: -10 }),
});

export const ChallengeBtn2 = component({ h: 64, flow: 'row', gap: 24 })({
  m_btnExit: JadeButton('退出队伍', { w: 230 }),
  m_btnStart: GoldButton('开始匹配', { w: 230 }),
});

export const ChallengeTeam = component({ w: 600, h: 312 })({
  m_membersList: list(MembersItem2, { center: 'x', y: 10, w: 576, h: 216, flow: 'row', gap: 18, selects: false }),
  m_matchBtn: ChallengeBtn2({ center: 'x', bottom: 8 }),
});

const Round = (sign: Icon, caption: string) =>
  button({ w: 76, h: 92 })({
    plate: shape({ center: 'x', y: 0, w: 66, h: 66, ...disc }),
    sign: icon(sign, { center: 'x', y: 13, w: 40, h: 40, color: c.pale }),
    caption: bright(caption, { center: 'x', bottom: 0 }),
  });

export const ChallengeFuben = component({ w: 640, h: 1136 })({
  m_c1: tab,
  m_panelBg: ChallengeBg({ cover: true }),
  head: group({ x: 0, y: 0, right: 0, h: 116 })({
    wood: shape({ cover: true, fill: g.night }),
    edge: shape({ x: 0, right: 0, bottom: 0, h: 4, fill: g.rim }),
  }),
  m_panelTop: PanelTop(),
  name: title('挑战', { x: 90, y: 30 }),
  tabs: row({ center: 'x', y: 132, gap: 8 })({
    m_btn1: Tab('七宝塔', { turns: tab.is('tower') }),
    m_btn2: Tab('组队副本', { turns: tab.is('team') }),
    m_btn3: Tab('万杀阵', { turns: tab.is('formation') }),
    m_btn4: Tab('守护仙灵', { turns: tab.is('defense') }),
  }),

  tower: group({ x: 20, y: 206, right: 20, bottom: 20, show: tab.is('tower') })({}),

  party: column({ x: 20, y: 206, right: 20, bottom: 24, gap: 16, show: tab.is('team', 'defense') })({
    stage: group({ w: 'full', grow: 1 })({
      m_bg1: loader({ cover: true, crop: true, show: tab.is('team') }),
      m_bg3: loader({ cover: true, crop: true, show: tab.is('defense') }),
      m_figure: loader({ center: 'x', bottom: 20, w: 360, h: 360, show: tab.is('team') }),
      above: duskAbove(90),
      m_txtName: title('', { center: 'x', y: 14 }),
      below: shade({ x: 0, right: 0, bottom: 0, h: 160 }),
      m_team: ChallengeTeam({ center: 'x', bottom: 0 }),
    }),
    m_bossList: list(multiItem, { w: 'full', h: 168, flow: 'row', gap: 10, virtual: true, show: tab.is('team') }),
    rewards: group({ w: 'full', h: 140 })({
      ground: Card({ cover: true }),
      label: heading('副本奖励', { x: 18, y: 4, size: 22 }),
      m_rewardList1: list(Slot, { x: 18, y: 42, right: 18, h: 88, flow: 'row', gap: 8, show: tab.is('team') }),
      m_rewardList2: list(Slot, { x: 18, y: 42, right: 18, h: 88, flow: 'row', gap: 8, show: tab.is('defense') }),
    }),
    foot: row({ w: 'full', h: 64, justify: 'between', pad: [0, 10] })({
      tries: row({ gap: 6 })({ label: body('剩余次数', { size: 22 }), m_txtTimes: body('', { bold: true }) }),
      buttons: row({ gap: 16 })({
        m_btnInvitation: JadeButton('邀请好友', { w: 180 }),
        m_btnMatching: GoldButton('快速匹配', { w: 180 }),
      }),
    }),
  }),

  formation: column({ x: 20, y: 206, right: 20, bottom: 24, gap: 16, show: tab.is('formation') })({
    stage: group({ w: 'full', grow: 1 })({
      m_bg2: loader({ cover: true, crop: true }),
      above: duskAbove(90),
      name: title('万杀阵', { center: 'x', y: 14 }),
      below: shade({ x: 0, right: 0, bottom: 0, h: 120 }),
      words: bright('在限时内斩尽来敌，杀敌越多，排名越高', { center: 'x', bottom: 18, size: 24, color: c.pale }),
      m_btnRank: Round(laurels, '排行')({ right: 12, y: 12 }),
    }),
    rewards: group({ w: 'full', h: 140 })({
      ground: Card({ cover: true }),
      label: heading('挑战奖励', { x: 18, y: 4, size: 22 }),
      m_list3: list(Slot, { x: 18, y: 42, right: 18, h: 88, flow: 'row', gap: 8 }),
    }),
    foot: row({ w: 'full', justify: 'between', pad: [0, 10] })({
      tries: row({ gap: 6 })({ label: body('剩余次数', { size: 22 }), m_txtTimes2: body('', { bold: true }) }),
      m_btnStart3: GoldButton('开始挑战', { w: 240 }),
    }),
  }),

  m_btnHelp1: Round(scroll, '规则')({ x: 28, y: 218 }),
  m_btn_bianqiang: Round(strong, '变强')({ x: 28, y: 318 }),
});
