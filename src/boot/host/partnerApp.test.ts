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
  "login data from a partner's app can change only the query of the login address, not its host or path: %s",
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

it.each(['no json', 'null'])(
  'keeps the known account if the login service for a partner\'s app answers with "%s"',
  async (text) => {
    const { externalParams } = Core;
    fetched.mockResolvedValue(new Response(text));
    await httpSend('uid=bo');
    expect(Core.externalParams).toBe(externalParams);
  },
);
