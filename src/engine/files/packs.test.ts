import { afterEach, expect, it, vi } from 'vitest';
import { packs } from './packs';

afterEach(() => {
  vi.unstubAllGlobals();
  packs.list();
});

const textOf = async (url: string) => (await packs.take(url))?.text();

it('downloads a pack of several files once, and returns nothing for a file in no pack or in a failed one', async () => {
  const asked: string[] = [];
  vi.stubGlobal('fetch', async (url: string) => {
    asked.push(url);
    return new Response('onetwo', { status: url.includes('lost') ? 404 : 200 });
  });
  packs.list({
    'a.pack': [
      ['x/1.json', 3],
      ['x/2.json', 3],
    ],
    'lost.pack': [['3.json', 6]],
  });
  const urls = ['//cdn/resource/x/1.json?v=5', '//cdn/resource/x/2.json', '//cdn/resource/3.json'];
  expect(await Promise.all(urls.map(textOf))).toEqual(['one', 'two', undefined]);
  expect(await textOf('//cdn/resource/x/4.json')).toBeUndefined();
  expect(asked).toEqual(['//cdn/resource/a.pack', '//cdn/resource/lost.pack']);
});
