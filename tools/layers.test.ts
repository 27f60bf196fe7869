import { expect, it } from 'vitest';
import { forbiddenImports } from './layers';

it.each([
  ['framework/mail/File.ts', "import { Unit } from '#world/Unit';", ['#world/Unit']],
  ['framework/mail/File.ts', "import type { Unit } from '#world/Unit';", []],
  ['framework/mail/File.ts', "import { List } from '#engine/ui/List';", []],
  [
    'framework/mail/File.ts',
    "import {\n  a,\n  b,\n} from '../../world/Unit';",
    ['../../world/Unit'],
  ],
  ['engine/ui/List.ts', "import { Node } from '../Node';", []],
  ['social/mail/File.ts', "import { MailModel } from '#growth/MailModel';", []],
  [
    'world/File.ts',
    "import { clock } from '#platform-framework/clock';",
    ['#platform-framework/clock'],
  ],
  ['world/File.ts', "import { formatText } from '#platform-framework/loose';", []],
  ['world/mail/File.ts', "const boss = await import('#boot/Game');", ['#boot/Game']],
  ['world/File.ts', "import '#boot/Game';", ['#boot/Game']],
  ['social/mail/mail.layout.ts', "import { MailModel } from './MailModel';", ['./MailModel']],
  ['social/mail/mail.layout.ts', "import { item } from '#ui/items/itemtip.layout';", []],
  ['ui/File.ts', "import.meta.glob('../**/*.ts');", ['import.meta.glob']],
  ['boot/File.ts', "import.meta.glob('../**/*.ts');", []],
  ['server/game/File.ts', "import { Bag } from '#ui/bag/Bag';", ['#ui/bag/Bag']],
  ['server/game/File.ts', "import { MapInfo } from '#world/map/MapInfo';", []],
  ['server/game/File.ts', "import { createWorld } from '#content/index';", []],
  ['server/game/File.ts', "import { random } from '#tools/art/random';", ['#tools/art/random']],
  ['world/File.ts', "type Screen = import('#boot/Game').Game;", []],
])('finds imports that are forbidden in %s: "%s"', (folder, source, faults) => {
  expect(forbiddenImports(folder, source)).toEqual(faults);
});
