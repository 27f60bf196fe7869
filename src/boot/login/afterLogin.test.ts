import '../features';
import { expect, it } from 'vitest';
import { HeroVO } from '#world/HeroVO';
import { features } from '../steps';
import { afterLoginSteps } from './afterLogin';
import { dailySteps } from './daily';

const hero = Object.assign(new HeroVO(), { camp: '2', dto: { id: 1 }, spiritPetId: 3 });

it.each([
  ['after the login', afterLoginSteps(hero)],
  ['each day', dailySteps(true)],
])('requests data %s only with methods that exist in the services', (_, steps) => {
  const services = Object.assign({}, ...features.map((feature) => feature.services));
  const missing = steps.flatMap(([id, ...requests]) => {
    const senders = requests.map((request) => (typeof request === 'string' ? request : request[0]));
    return services[id] ? senders.filter((sender) => !(sender in services[id].prototype)) : [];
  });
  expect(missing).toEqual([]);
});
