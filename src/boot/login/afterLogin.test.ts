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
])('what is asked %s are methods of the services that are there', (_, steps) => {
  const services = Object.assign({}, ...features.map((feature) => feature.services));
  const missing = steps.flatMap(([id, ...requests]) => {
    const senders = requests.map((request) => (typeof request === 'string' ? request : request[0]));
    return services[id] ? senders.filter((sender) => !(sender in services[id].prototype)) : [];
  });
  expect(missing).toEqual([]);
});
