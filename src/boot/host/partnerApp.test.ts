import { beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { httpSend } from './partnerApp';

const fetched = vi.fn();

beforeEach(() => {
  fetched.mockReset().mockResolvedValue(new Response('{"uid":"bo","pid":"quorla","domain":"x"}'));
  vi.stubGlobal('fetch', fetched);
  vi.stubGlobal('location', { origin: 'https://game.example' });
  vi.stubGlobal('constantRes', { wxWebResRoot: '' });
});

it.each([
  ['uid=bo&sign=1', '?uid=bo&sign=1'],
  ['?uid=bo', '?uid=bo'],
  ['//evil.example/?uid=bo', '?//evil.example/?uid=bo'],
  ['@evil.example/../x#y', '?@evil.example/../x%23y'],
])(
  "changes only the query of the page's address, whatever the partner's app sends: %s",
  async (text, query) => {
    await httpSend(text);
    const { origin, pathname, search } = fetched.mock.calls[0]![0] as URL;
    expect([origin, pathname, search]).toEqual([
      'https://game.example',
      '/gate/quorla/login.aspx',
      query,
    ]);
    expect(Core.externalParams).toMatchObject({ uid: 'bo', pid: 'quorla', domain: '' });
  },
);

it.each(['no json', 'null'])("ignores a reply of the partner's app that is %s", async (text) => {
  const { externalParams } = Core;
  fetched.mockResolvedValue(new Response(text));
  await httpSend('uid=bo');
  expect(Core.externalParams).toBe(externalParams);
});
