import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { PetDB } from '#tables/pet/PetDB';
import { ConfigDB } from '#tables/texts/ConfigDB';
import type { ConversationCfg } from '#tables/texts/ConversationCfg';
import { DialogueConfigParse } from '#tables/texts/DialogueConfigParse';
import type { HeroVO } from '#world/HeroVO';
import { getRoleCloth } from '#world/units/looks';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.DIALOGUE]: DialogueMediator;
  }
}

const CHARACTER_MS = 100;
const REST_MS = 5000;
/** Placeholder for the hero in the name of a speaker. */
const HERO = '{0}';
const PORTRAIT = { width: 290, height: 438, left: 2 };
/** Id of the game setting that names a dialogue of the story. After this dialogue, the hero gets the first pet. */
const PET_JOINS = 126;
const FIRST_PET = 101;
const FIGURE = 2;

/** Dialogue of the story, line by line. A tap shows the whole line, the next one continues. */
export class DialogueMediator extends screen('dialogue', 'Dialogue', { hasMaskShape: true }) {
  private position = 0;
  /** Whether the dialogue begins a chapter. The hero then stands still until it ends. */
  private opensChapter = false;
  private lines: readonly ConversationCfg[] = [];
  private line = 0;
  private characters: readonly string[] = [];
  private shown = 0;

  override awake(): void {
    this.skin.onClick(this.tapped, this);
  }

  /** Ends the dialogue, however it is closed. */
  override sleep(): void {
    const { position, opensChapter } = this;
    this.skin.offClick(this.tapped, this);
    this.stopLine();
    this.position = 0;
    this.opensChapter = false;
    if (opensChapter) Core.unitEntity?.changeAITick(true);
    if (String(position) === ConfigDB.getValue(PET_JOINS)) showFirstPet();
  }

  startDialogue(position: number, opensChapter = false): void {
    this.position = position;
    this.opensChapter = opensChapter;
    this.lines = singleton(DialogueConfigParse).dialogueData[position] ?? [];
    this.line = -1;
    this.next();
  }

  private next(): void {
    this.stopLine();
    const line = this.lines[++this.line];
    if (!line) {
      this.close();
      return;
    }
    this.showSpeaker(line);
    this.characters = [...line.talk];
    this.show(1);
    timerUtil.add(CHARACTER_MS, this.type, this);
  }

  private showSpeaker({ name, url, deviationX, deviationY }: ConversationCfg): void {
    const { m_txtName, m_npcIcon, m_bg, width } = this.skin;
    const { hero } = Core;
    const isHero = name === HERO;
    const portrait = isHero ? portraitOf(hero!) : url;
    m_txtName.text = isHero ? hero!.name : name;
    m_npcIcon.url = getResUrl(`${ResPrefix.P}dialogue/${appendPNG(portrait)}`);
    m_npcIcon.x = (isHero ? PORTRAIT.left : width - PORTRAIT.width) + deviationX;
    m_npcIcon.y = m_bg.y - PORTRAIT.height + deviationY;
  }

  // ---- lines that appear character by character

  private get isTyping(): boolean {
    return this.shown < this.characters.length;
  }

  private type(): void {
    this.show(this.shown + 1);
  }

  private show(count: number): void {
    this.shown = count;
    this.skin.m_txtDesc.text = this.characters.slice(0, count).join('');
    if (this.isTyping) return;
    timerUtil.remove(CHARACTER_MS, this.type, this);
    Global.callLater(this.next, REST_MS, this);
  }

  private tapped(): void {
    if (this.isTyping) this.show(this.characters.length);
    else this.next();
  }

  private stopLine(): void {
    timerUtil.remove(CHARACTER_MS, this.type, this);
    Global.clearCallLater(this.next, this);
  }
}

/** Returns the portrait of the hero in its present clothes. */
function portraitOf({ gender, clothesIllusion }: HeroVO): string {
  if ($DD.Fashion[clothesIllusion]) return getRoleCloth(gender, clothesIllusion);
  return gender % 2 === 0 ? 'male' : 'female';
}

function showFirstPet(): void {
  const pet = singleton(PetDB).petDic[FIRST_PET];
  if (!pet) return;
  const show = [`${pet.pak}_ui`, `获得${pet.name}`, FIGURE] as const;
  mediatorExec(ScreenId.PETACTIVATION, false, 'showActivation', true, 'm_pet', ...show);
}
