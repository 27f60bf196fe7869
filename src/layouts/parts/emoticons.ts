// Emoticons of the chat: "ui://mainui/0105" is the picture for "#05". They share one sprite sheet, which is loaded when
// the first emoticon appears.
import { component, loader } from '#engine/ui/layout';

const codes = Array.from({ length: 70 }, (_, code) => String(code).padStart(2, '0'));
const picture = (code: string) => component({ w: 48, h: 48 })({ picture: loader({ cover: true, url: `emoticons#${code}` }) });

export const more = Object.fromEntries(codes.map((code) => [`01${code}`, picture(code)]));
