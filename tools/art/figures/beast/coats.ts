import type { BeastLook } from './BeastLook';

type Coat = Pick<BeastLook, 'fur' | 'pale' | 'paws' | 'eyes' | 'marks' | 'earColour'>;

/** Fur with a silver back, for the wolves in the region at the sea */
export const silver: Coat = {
  fur: ['#eef8fa', '#78b4c0', '#2f6480'],
  pale: '#ffffff',
  paws: '#e8f6f8',
  eyes: '#ff9a3a',
  marks: '#ffffff',
  earColour: '#ffc8b0',
};

/** Fur colours of tigers and wolves by region. In regions that are missing here, they have their natural colours. */
export const coats = {
  ghost: {
    fur: ['#8a80b0', '#4a4070', '#251f45'],
    pale: '#c8c0e8',
    paws: '#2a2248',
    eyes: '#ff4a6a',
    marks: '#1a1430',
    earColour: '#c07ad0',
  },
  fire: {
    fur: ['#ff9a5a', '#d83a2a', '#7a1524'],
    pale: '#ffe0a0',
    paws: '#4a1a20',
    eyes: '#ffe03a',
    marks: '#3a1018',
    earColour: '#ffd08a',
  },
  frost: {
    fur: ['#ffffff', '#cfe6f8', '#7fa8d8'],
    pale: '#ffffff',
    paws: '#ffffff',
    eyes: '#2a8af0',
    marks: '#4a78b8',
    earColour: '#c8e0ff',
  },
  sand: {
    fur: ['#fff0c8', '#e0b878', '#a07440'],
    pale: '#fffaf0',
    paws: '#fff4dc',
    eyes: '#2aa87a',
    marks: '#8a5a30',
    earColour: '#ffe0c0',
  },
  thunder: {
    fur: ['#8fb8ff', '#3f5fc0', '#1f2a70'],
    pale: '#fff6b8',
    paws: '#ffe35a',
    eyes: '#ffd83a',
    marks: '#ffd83a',
    earColour: '#fff0a0',
  },
} satisfies Record<string, Coat>;
