import type { Canvas } from '@napi-rs/canvas';
import { colourIcon } from '../common/icons';

/** Emoticons in the order of their codes. The first one is "#00" in a chat. */
const emoticons = [
  ...['grinning-face', 'beaming-face-with-smiling-eyes', 'face-with-tears-of-joy'],
  ...['grinning-squinting-face', 'smiling-face-with-smiling-eyes', 'winking-face'],
  ...['smiling-face-with-heart-eyes', 'face-blowing-a-kiss', 'kissing-face-with-closed-eyes'],
  ...['face-savoring-food', 'squinting-face-with-tongue', 'zany-face', 'money-mouth-face'],
  ...['smiling-face-with-sunglasses', 'nerd-face', 'thinking-face', 'face-with-raised-eyebrow'],
  ...['neutral-face', 'expressionless-face', 'face-without-mouth', 'smirking-face'],
  ...['unamused-face', 'face-with-rolling-eyes', 'grimacing-face', 'lying-face', 'relieved-face'],
  ...['pensive-face', 'sleepy-face', 'drooling-face', 'sleeping-face', 'face-with-medical-mask'],
  ...['nauseated-face', 'face-vomiting', 'hot-face', 'cold-face', 'knocked-out-face'],
  ...['partying-face', 'confused-face', 'astonished-face', 'flushed-face', 'pleading-face'],
  ...['anxious-face-with-sweat', 'crying-face', 'loudly-crying-face'],
  ...['face-screaming-in-fear', 'downcast-face-with-sweat', 'face-with-steam-from-nose'],
  ...['pouting-face', 'face-with-symbols-on-mouth', 'smiling-face-with-horns', 'clown-face'],
  ...['shushing-face', 'zipper-mouth-face', 'skull', 'ghost', 'thumbs-up', 'thumbs-down'],
  ...['ok-hand', 'oncoming-fist', 'folded-hands', 'flexed-biceps', 'handshake', 'red-heart'],
  ...['broken-heart', 'rose', 'beer-mug', 'firecracker', 'crossed-swords', 'trophy'],
  'red-envelope',
];

/** Returns the pictures of all emoticons, by the two digits of their codes. */
export async function paintEmoticons(size: number): Promise<Record<string, Canvas>> {
  const pictures = emoticons.map(async (name, code) => {
    return [String(code).padStart(2, '0'), await colourIcon(name, size)] as const;
  });
  return Object.fromEntries(await Promise.all(pictures));
}
