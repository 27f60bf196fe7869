import { tickMgr } from '#framework/clock/tickMgr';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { ChallengeFubenProxy, PARTY_SIZE } from './ChallengeFubenProxy';
import { chosenDungeon, enterDungeon } from './enterParty';
import { showMember } from './showMember';

/** Horizontal position of the exit button, beside the cancel button or alone. */
const EXIT = { BESIDE: 218, ALONE: 105 } as const;
const EMPTY_ALPHA = 0.46;
const TURN = 4;

/** Panel of a party that is searching for members. The fight starts when the party is full. */
export class FubenMatchingMediator extends screen('fubenmatching', 'FubenMatching', {
  hasMaskShape: true,
}) {
  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  private get isLeader(): boolean {
    const { playList } = this.party;
    // Without a list of members, the hero is still alone in the party and therefore its leader.
    return !playList || playList[0]?.id === Core.hero!.id;
  }

  override afterAllReady(): void {
    const { m_list, m_btn } = this.skin;
    m_list.itemRenderer = (index, item) => {
      const member = this.party.playList?.[index];
      item.m_bg.alpha = member ? 1 : EMPTY_ALPHA;
      item.m_wait.visible = item.m_guanghuan.visible = !member;
      showMember(item, member);
    };
    m_btn.m_btnExit.onClick(() =>
      getProxySync(ServiceId.CHALLENGE_FUBEN)?.teamExit_C2S(chosenDungeon().mapType),
    );
    m_btn.m_btnCancel.onClick(() =>
      getProxySync(ServiceId.CHALLENGE_FUBEN)?.stopMatching_C2S(chosenDungeon()),
    );
  }

  override awake(): void {
    tickMgr.add(this.turn, this);
    // Closes the panel if the party has started while it was loading.
    this.teamUpdateMembers();
  }

  override sleep(): void {
    tickMgr.remove(this.turn, this);
  }

  @d_interest(Events.TEAM_CHANGED)
  protected teamUpdateMembers(): void {
    if (!this.party.isMatching) {
      this.close();
      return;
    }
    const { m_list, m_btn, m_txtState } = this.skin;
    m_list.count = PARTY_SIZE;
    m_btn.m_btnCancel.visible = this.isLeader;
    m_btn.m_btnExit.x = this.isLeader ? EXIT.BESIDE : EXIT.ALONE;
    m_txtState.text = this.party.isFull ? '匹配成功' : '小伙伴匹配中';
    this.eachSecond();
  }

  private turn(): void {
    for (const { m_guanghuan } of this.skin.m_list.children) m_guanghuan.rotation += TURN;
  }

  override eachSecond(): void {
    const { matchTimer, enterFubenTimer } = this.party;
    const now = DateUtils.serverTime;
    const { m_txtTips } = this.skin;
    if (!this.party.isFull) m_txtTips.text = formatCountDownTime(matchTimer - now);
    else if (now < enterFubenTimer) {
      m_txtTips.text = `正在进入副本${Math.trunc((enterFubenTimer - now) / 1000)}秒`;
    } else {
      if (this.isLeader) enterDungeon();
      this.close();
    }
  }
}
