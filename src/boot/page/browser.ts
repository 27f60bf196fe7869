const { userAgent: agent, language } = navigator;

/** Information about the device for the scripts of the page. The checks are only approximate. */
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
