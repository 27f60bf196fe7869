import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { PlatformEndpoints } from '#server/http/PlatformEndpoints';
import { NativeBridgeStub } from '#server/page/NativeBridgeStub';
import { TestBed } from './testBed';

let bed: TestBed;

beforeEach(async () => {
  const world = { lastWorldIds: () => [], gameServers: () => [] };
  bed = await TestBed.open(new PlatformEndpoints(world), new NativeBridgeStub('ann'));
});

afterEach(async () => {
  await bed.close();
  expect(bed.faults).toEqual([]);
});

describe('start and login', () => {
  it('reports the launch, then the login, and keeps the session alive', async () => {
    const config = [{ key: 'statInvTime', value: 2000 }];
    bed.endpoints.reply(/Config.read/, { errcode: 0, KVList: JSON.stringify(config) });
    bed.init();
    const account = await bed.login();
    await bed.settle();
    expect(account).toMatchObject({ openid: 'open-ann', session_id: 'session-ann' });
    expect(bed.endpoints.reports.map(({ kind }) => kind)).toEqual(['1/1', '11/1']);
    expect(bed.endpoints.reports[0]!.body.ext).toBeNull();
    expect(bed.endpoints.servedTo('Stat.updateSession')).toHaveLength(1);
    await bed.pass(6000);
    expect(bed.endpoints.servedTo('Stat.updateSession')).toHaveLength(4);
  });
});
