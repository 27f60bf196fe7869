const { userAgent: agent, language } = navigator;

/** What the page's own scripts ask about the device. The flags are as rough as they look. */
export const browser = {
  versions: {
    trident: agent.includes('Trident'),
    presto: agent.includes('Presto'),
    webKit: agent.includes('AppleWebKit'),
    gecko: agent.includes('Gecko') && !agent.includes('KHTML'),
    mobile: /AppleWebKit.*Mobile|AppleWebKit/.test(agent),
    ios: /\(i[^;]+;( U;)? CPU.+Mac OS X/.test(agent),
    android: /Android|Linux/.test(agent),
    iPhone: /iPhone|Mac/.test(agent),
    iPad: agent.includes('iPad'),
    webApp: !agent.includes('Safari'),
  },
  language: language.toLowerCase(),
};

const { ios, iPhone, iPad, android } = browser.versions;

export const isPhone = ios || iPhone || iPad || android;
