import { Core } from '../core/Core';
import { platformFlags } from '../core/platform';
import { basicCommands } from './basicCommands';
import { helpLine } from './helpLine';

export interface ConsoleCommand {
  /** Description that "@ help" prints, with an example if the command has parameters */
  help: string;
  run(...args: string[]): unknown;
}

/**
 * The developer console, which runs lines typed into the chat of development and review builds. The first word selects
 * a group of commands: "@ open 203" runs "open" of the group "@" with the argument 203. Features add commands with
 * `regCommands`.
 */
class DeveloperConsole {
  /** Flags for additional logs and drawings. A command with the same name switches each of them. */
  readonly flags = {
    showSkillHarm: false,
    showFlyLinePoint: false,
    printSkillUseStatus: false,
    printCostDaoju: false,
    printAddItem: false,
    printBufflog: false,
    printDestroyRes: false,
    printRoleSkill: false,
    printChangeMapData: true,
  };

  /** Whether all players may use the console. */
  isOpenToAll = false;

  private readonly words = new Map<string, Map<string, ConsoleCommand & { feature: string }>>();

  constructor() {
    const { flags } = this;
    this.regCommands('page', basicCommands);
    for (const name of Object.keys(flags) as (keyof typeof flags)[]) {
      const toggle = () => {
        flags[name] = !flags[name];
      };
      this.regCommandValue('@', name, toggle, '');
    }
  }

  regCommandValue(
    word: string,
    name: string,
    run: ConsoleCommand['run'],
    help: string,
    feature = 'page',
  ): void {
    const commands = this.words.get(word) ?? new Map();
    this.words.set(word, commands.set(name, { run, help, feature }));
  }

  /** Registers the commands of a feature for the word "@". */
  regCommands(feature: string, commands: Readonly<Record<string, ConsoleCommand>>): void {
    for (const [name, { run, help }] of Object.entries(commands)) {
      this.regCommandValue('@', name, run, help, feature);
    }
  }

  /** Returns the help lines of the commands that the client itself runs. Leaves out commands without a help text. */
  list(word: string): string[] {
    return [...(this.words.get(word) ?? [])]
      .filter(([, { help }]) => help)
      .map(([name, { feature, help }]) => helpLine(feature, name, help));
  }

  /**
   * Runs a line if it is a command. Returns false if it is not. The server may know commands that the client doesn't.
   */
  doCommand(line: string): boolean {
    if (!this.isOpenToAll && !isAllowed()) return false;
    const [word = '', name = '', ...args] = split(line);
    const commands = this.words.get(word);
    commands?.get(name)?.run(...args);
    return commands !== undefined;
  }

  /** Returns whether the client itself has a command for the line. */
  knows(line: string): boolean {
    const [word = '', name = ''] = split(line);
    return this.words.get(word)?.has(name) ?? false;
  }
}

const split = (line: string): string[] => line.replace(/\s{2,}/g, ' ').split(' ');

function isAllowed(): boolean {
  const { isDev, iswx, isqq } = platformFlags();
  const { externalParams, wxgameVersion, wxgameReviewVersion } = Core;
  const isUnderReview = wxgameVersion !== '' && wxgameVersion === wxgameReviewVersion;
  return externalParams?.pid === 'dev' || isDev || ((iswx || isqq) && isUnderReview);
}

export const Command = new DeveloperConsole();
