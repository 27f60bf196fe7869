import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { showServerTips } from '#framework/tips/SystemTips';
import { appendFaceUrl } from '#framework/util/resourceNames';
import { $DD } from '#tables/DD';
import type { TowerCfg } from '#tables/dungeon/TowerCfg';
import { TowerDB } from '#tables/dungeon/TowerDB';
import { getResUrl } from '#tables/getResUrl';
import { canEnterDungeon } from '#ui/instance/canEnterDungeon';
import { Refusal } from '#ui/instance/refusals';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { floorNumber, isCaveCleared } from './floors';
import { TowerProxy } from './TowerProxy';

/** Horizontal scroll position at which the last cave is visible */
const FARTHEST = -796;
const CAVES_A_STEP = 5;

/** All caves of the tower along their path, and the floors of one of them. */
export class TowerMediator extends screen('tower', 'Tower') {
  /** Floors of the selected cave. */
  private floors: readonly TowerCfg[] = [];

  override afterAllReady(): void {
    const { m_dongtianList, m_dongtianStateList, m_btnTiaozhan, m_btnLeft, m_btnRight } = this.skin;
    const help = new ModuleStateHelp(this.name as number);
    this.moduleHelp = help;
    help.vavezReg('btn_tiaozhan', m_btnTiaozhan);
    m_dongtianList.itemRenderer = (index, cave) => {
      const first = this.caves[index]!;
      const { nextFloor } = this.tower;
      Object.assign(cave, { title: first.name, x: first.zuobiaoX, y: first.zuobiaoY });
      cave.m_picture.url = getResUrl(`p/tower/cave${first.cardnumbe}.png`);
      cave.m_tongguan.visible = isCaveCleared(first, this.tower.curId);
      cave.m_next.visible = nextFloor?.cardnumbe === first.cardnumbe;
    };
    m_dongtianList.onItemTap((index) => this.showFloors(this.caves[index]!));
    m_dongtianList.pane.on('scroll', this.updateArrows, this);
    m_btnLeft.onClick(() => m_dongtianList.pane.step(-CAVES_A_STEP, 0));
    m_btnRight.onClick(() => m_dongtianList.pane.step(CAVES_A_STEP, 0));
    m_dongtianStateList.itemRenderer = (index, floor) => {
      const row = this.floors[index]!;
      const isCleared = this.tower.curId >= row.id;
      floor.title = `${[...row.name].join('\n')}\n${floorNumber(row)}`;
      floor.m_head.url = faceOfGuard(row);
      floor.m_txtState.visible = isCleared;
      floor.m_tongguan.visible = isCleared;
      floor.m_noraml.visible = !isCleared;
      floor.m_baoxiang.visible = !isCleared && row.specialdrop.length > 0;
      floor.m_next.visible = row === this.tower.nextFloor;
    };
    m_dongtianStateList.onItemTap((index) => this.showChest(this.floors[index]!));
    m_btnTiaozhan.onClick(this.challenge, this);
  }

  override awake(): void {
    this.updateArrows();
    getProxySync(ServiceId.TOWER)?.towerGetInfo_C2S();
  }

  private get tower(): TowerProxy {
    return singleton(TowerProxy);
  }

  private get caves(): readonly TowerCfg[] {
    return singleton(TowerDB).towerList;
  }

  @d_interest(Events.TOWER_INFO_CHANGED)
  protected refresh(): void {
    this.skin.m_dongtianList.count = this.caves.length;
    const reached = $DD.Tower[this.tower.curId] ?? this.caves[0];
    if (!reached) return;
    this.showFloors(reached);
    this.skin.m_dongtianList.scrollTo(this.skin.m_dongtianList.selectedIndex);
  }

  /**
   * Shows the floors of the cave to which a floor belongs. If it is the cave's last floor, shows those of the next
   * cave.
   */
  private showFloors({ id, cardnumbe }: TowerCfg): void {
    const { m_dongtianList, m_dongtianStateList } = this.skin;
    const next = $DD.Tower[id + 1];
    const cave = next?.cardnumbe || cardnumbe;
    m_dongtianList.selectedIndex = cave - 1;
    this.floors = singleton(TowerDB).towerDic[cave] ?? [];
    m_dongtianStateList.count = this.floors.length;
  }

  private showChest(floor: TowerCfg): void {
    if (floor.specialdrop.length === 0) return;
    mediatorExec(ScreenId.TOWER_REWARD, false, 'updateReward', true, floor);
  }

  private updateArrows(): void {
    const { m_dongtianList, m_btnLeft, m_btnRight } = this.skin;
    const { contentX } = m_dongtianList.pane;
    m_btnLeft.enabled = contentX < 0;
    m_btnRight.enabled = contentX > FARTHEST;
  }

  private challenge(): void {
    if (!canEnterDungeon()) return;
    const { nextFloor } = this.tower;
    if (!nextFloor) return;
    if (Core.hero!.level < nextFloor.level) {
      showServerTips(Refusal.LEVEL);
      return;
    }
    getProxySync(ServiceId.TOWER)?.towerChallenge_C2S(nextFloor.id);
    this.close();
  }
}

function faceOfGuard({ monster }: TowerCfg): string {
  const [guard] = [monster].flat();
  const look = $DD.Monster[Number(guard)]?.pak;
  return look ? getResUrl(appendFaceUrl(look)) : '';
}
