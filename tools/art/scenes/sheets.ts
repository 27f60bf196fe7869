import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../common/canvas';
import { contactSheet } from '../common/contactSheet';
import { loadCast } from '../figures/cast';
import type { ContactSheet } from '../job';
import { paintBanner } from './banner';
import { banners } from './banners';
import { cloudPictures } from './cloudSheet';
import { paintDefaultBody } from './defaultBody';
import { paintLoadingPicture } from './loading';
import { panelPatterns } from './panel';
import { paintSpeaker } from './speakers';
import { verdicts } from './verdict';

export const sheets: ContactSheet[] = [
  {
    name: 'scenes',
    paint: () => contactSheet(named({ loading: paintLoadingPicture(), ...panels() }), 3),
  },
  {
    name: 'clouds',
    paint: () => contactSheet(named({ ...cloudPictures(), o_defaultbody: paintDefaultBody() }), 3),
  },
  {
    name: 'speakers',
    paint: async () => contactSheet(await all(speaking), 5),
  },
  { name: 'banners', paint: async () => contactSheet(await all(painted), 2) },
  {
    name: 'verdicts',
    paint: async () => contactSheet(await all(verdicts), 2),
  },
];

const painted = Object.fromEntries(
  Object.entries(banners).map(([name, banner]) => [name, () => paintBanner(banner)]),
);
const speaking = Object.fromEntries(
  [...(await loadCast()).keys()].map((name) => [name, () => paintSpeaker({ name })]),
);

type Painters = Readonly<Record<string, () => Canvas | Promise<Canvas>>>;

const all = (painters: Painters) =>
  Promise.all(
    Object.entries(painters).map(async ([name, paint]) => ({ name, picture: await paint() })),
  );

function named(pictures: Record<string, Canvas>) {
  return Object.entries(pictures).map(([name, picture]) => ({ name, picture }));
}

/** Each on the ground that the screens give it. */
function panels(): Record<string, Canvas> {
  const grounds = { panelbg: '#f8efdb', redpanelbg: '#a83226' };
  return Object.fromEntries(
    Object.entries(panelPatterns).map(([name, paint]) => {
      const pattern = paint();
      const onGround = paintCanvas(pattern.width, pattern.height, (context) => {
        context.fillStyle = grounds[name as keyof typeof grounds];
        context.fillRect(0, 0, pattern.width, pattern.height);
        context.drawImage(pattern, 0, 0);
      });
      return [name, onGround];
    }),
  );
}
