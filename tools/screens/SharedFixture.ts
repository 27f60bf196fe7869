import type { Button } from '#engine/ui/Button';
import { Core } from '#framework/core/Core';
import { facade, type HostClass, toggle } from '#framework/core/Facade';
import { ServerInfoVO } from '#framework/core/ServerInfoVO';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { FunctionOpenCfg } from '#tables/screens/FunctionOpenCfg';
import { badgeManage } from '#ui/badges/BadgeManage';
import { Badge } from '#ui/badges/badges';
import { badges } from '#ui/badges/feature';
import type { Feature } from '#ui/Feature';
import { money } from '#ui/money/feature';
import { popups as popupScreens } from '#ui/popups/feature';
import { unlocking } from '#ui/unlocking/feature';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { fixture } from './fixture';
import { ids } from './ids';
import { openPopup, popups } from './popups';

/** Id of the map on which the hero is. It is a field, because icons of newly unlocked features fly in only there. */
const FIELD = 1001;
const features: readonly Feature[] = [badges, money, popupScreens, unlocking];

/** Screen with buttons that unlock with the hero's level, red dots, and a list that opens each popup. */
class SharedFixture extends fixture('fixtureShared', 'Shared') {
  override neverRecycle = true;

  override afterAllReady(): void {
    const { m_skill, m_bag, m_pet, m_popups } = this.skin;
    this.moduleHelp = new ModuleStateHelp(ids.main);
    this.addIcon('m_skill', m_skill);
    this.addIcon('m_bag', m_bag);
    this.addIcon('m_pet', m_pet);
    this.registBadgeIcon(m_bag, [Badge.BAG]);
    m_popups.itemRenderer = (index, button) => {
      button.title = popups[index]!;
    };
    m_popups.onItemTap((index) => openPopup(popups[index]!));
    m_popups.count = popups.length;
  }

  private addIcon(key: string, button: Button): void {
    button.icon = getResUrl(`p/main/${key.slice(2)}.png`);
    button.onClick(() => showClientTips(`打开${button.title}`));
    this.moduleHelp!.vavezReg(key, button);
  }
}

/**
 * Sets the hero level that unlocks each button. One button is visible while it is locked; two others unlock together a
 * level later.
 */
function addRules(): void {
  // Remove the conditions that the game's own content has for these buttons.
  for (const row of Object.values($DD.FunctionOpen)) {
    if (row!.functionId[0] === ids.main) delete $DD.FunctionOpen[row!.id];
  }
  const [HIDDEN, SHOWN] = [1, 2];
  for (const [id, key, level, whileLocked] of [
    [900, 'skill', 2, SHOWN],
    [901, 'bag', 3, HIDDEN],
    [902, 'pet', 3, HIDDEN],
  ] as const) {
    const row = new FunctionOpenCfg();
    const HERO_LEVEL = 1;
    row.decode([id, [ids.main, `m_${key}`], [], '', HERO_LEVEL, level, whileLocked, 2, key, 0]);
    $DD.FunctionOpen[id] = row;
  }
}

/** Starts the shared features as the game does, and opens the screen with their examples. */
export function startShared(): void {
  addRules();
  Core.serverInfoVO = new ServerInfoVO();
  Core.mapId = FIELD;
  for (const { screens, firstConnection } of features) {
    for (const [id, type] of Object.entries(screens ?? {})) {
      facade.registerInlineMediator(type, Number(id));
    }
    firstConnection?.();
  }
  badgeManage.registUpdate(Badge.BAG, () => Core.hero!.level >= 4);
  facade.registerInlineMediator(SharedFixture as HostClass, ids.shared);
  for (const { firstLogin } of features) firstLogin?.();
  toggle(ids.shared, 1);
}
