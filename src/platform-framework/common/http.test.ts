import { beforeEach, expect, it, vi } from 'vitest';
import { bed } from '../../../test/platformBed';
import { settings } from '../settings';
import type { HttpRequest } from './HttpRequester';
import { UrlBuilder } from './UrlBuilder';

let address: string;

beforeEach(() => {
  address = `${settings.services.cloud.official}/api/echo`;
});

const send = (request: Partial<HttpRequest> = {}) => {
  const cbRes = vi.fn();
  const cbErr = vi.fn();
  bed.vq.httpClient.httpsend({ url: address, cbRes, cbErr, ...request });
  return { cbRes, cbErr };
};

it('appends the time to every requested address', async () => {
  send();
  send({ url: `${address}?a=1`, urldata: { b: 'x y' } });
  await bed.settle();
  const queries = bed.endpoints.served.map(({ query }) => [...query.keys()]);
  expect(queries).toEqual([['__t'], ['a', 'b', '__t']]);
});

it.each([
  ['fields', { a: 1, b: 'x&y' }, 'a=1&b=x&y'],
  ['a text', '{"a":1}', '{"a":1}'],
])('sends %s in a POST request without escaping special characters', async (_, urldata, body) => {
  bed.vq.httpClient.httpPost(address, urldata);
  await bed.settle();
  expect(bed.endpoints.served[0]!.body).toBe(body);
});

it('repeats a failed request after three seconds, once more after another six, and then reports the failure', async () => {
  bed.endpoints.disturb(/echo/, 500);
  const { cbRes, cbErr } = send();
  const attempts = (): number => bed.endpoints.attempts.length;
  await bed.settle();
  expect(attempts()).toBe(1);
  await bed.pass(3000);
  expect(attempts()).toBe(2);
  await bed.pass(3000);
  expect(attempts()).toBe(2);
  expect(cbErr).not.toHaveBeenCalled();
  await bed.pass(3000);
  expect(attempts()).toBe(3);
  expect(cbErr).toHaveBeenCalledExactlyOnceWith(500, 'Internal Server Error');
  bed.endpoints.recover();
  await bed.pass(30_000);
  expect(attempts()).toBe(3);
  expect(cbRes).not.toHaveBeenCalled();
});

it('reports only success for a request that succeeds at the third attempt', async () => {
  bed.endpoints.disturb(/echo/, 'cut', 2);
  const { cbRes, cbErr } = send();
  await bed.pass(30_000);
  expect(cbRes).toHaveBeenCalledExactlyOnceWith('{"errcode":0}');
  expect(cbErr).not.toHaveBeenCalled();
});

it('delays the eleventh request until another one has ended', async () => {
  bed.endpoints.disturb(/echo/, 'silence', 9);
  const requests = Array.from({ length: 11 }, () => send());
  await bed.settle();
  expect(bed.endpoints.attempts).toHaveLength(10);
  await bed.pass(3000);
  expect(requests[10]!.cbRes).toHaveBeenCalledOnce();
});

it('repeats a request that gets no answer, but keeps waiting while a slow connection still receives data', async () => {
  bed.endpoints.disturb(/echo/, 'silence', 1);
  const { cbRes } = send();
  for (let passed = 0; passed < 30_000; passed += 10_000) {
    await bed.pass(10_000);
    globalThis.receivedPieces = (globalThis.receivedPieces ?? 0) + 1;
  }
  expect(bed.endpoints.attempts).toHaveLength(1);
  await bed.pass(20_000);
  expect(cbRes).toHaveBeenCalledOnce();
});

it('parses a reply as JSON if the caller asks for that, and reports invalid JSON as an error', async () => {
  const good = send({ responseType: 'json' });
  await bed.settle();
  bed.endpoints.reply(/echo/, '<html>');
  const bad = send({ responseType: 'json' });
  await bed.settle();
  expect(good.cbRes).toHaveBeenCalledWith({ errcode: 0 });
  expect(bad.cbErr).toHaveBeenCalledWith(-1, 'parse json error');
});

it('sends requests through the surrounding app if that app offers a function for them', async () => {
  bed.vq.plat.request = ({ data, method, success, fail }) => {
    if (method === 'POST') success({ statusCode: 200, data: { got: data } });
    else fail({ errMsg: 'no GET here' });
  };
  const post = send({ smethod: 'POST', urldata: { a: 1 } });
  const get = send();
  await bed.pass(9000);
  expect(post.cbRes).toHaveBeenCalledWith('{"got":"{\\"a\\":1}"}');
  expect(get.cbErr).toHaveBeenCalledExactlyOnceWith(-1, 'no GET here');
});

it.each([
  ['http://a/b', 'http://a/b?k%20=%E4%BD%A0%26&n=null'],
  ['http://a/b?x=1', 'http://a/b?x=1&k%20=%E4%BD%A0%26&n=null'],
])('adds the query fields to the address %s', (base, expected) => {
  const url = new UrlBuilder(base).addKV('old', 1).clear();
  url.addKV('k ', '你&').addKV('absent', undefined).addKV('n', null);
  expect(url.baseurl).toBe(expected);
});
