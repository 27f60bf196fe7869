import { expect, it, vi } from 'vitest';
import { resources } from '#engine/files/resources';
import { resetPlatformFlags } from '#framework/core/platform';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { stage } from '../../../test/screens';
import { SkipButton } from './SkipButton';

it.each([
  ['a web page', 'web', stage.width - 180],
  ['a platform whose own menu covers the other corner', 'qq', 0],
])('places the button that skips the opening story in a free corner on %s', (_, name, place) => {
  vi.stubGlobal('qq', {});
  vi.stubGlobal('platform', { name, isDev: false });
  resetPlatformFlags();
  vi.spyOn(resources, 'getResByUrl').mockImplementation(() => {});
  const skip = new SkipButton(() => {});
  expect(layerTree.getLayer(LayerId.TOP)!.children.at(-1)!.x).toBe(place);
  skip.dispose();
});
