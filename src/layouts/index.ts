/** All UI packages. Each is loaded when its first screen opens. */
export const packages = {
  alert: () => import('./alert'),
  bag: () => import('./bag'),
  boss: () => import('./boss'),
  createrole: () => import('./createrole'),
  errortips: () => import('./errortips'),
  functionopen: () => import('./functionopen'),
  lib: () => import('./lib'),
  libbasic: () => import('./libbasic'),
  mainui: () => import('./mainui'),
  preloader: () => import('./preloader'),
  server: () => import('./server'),
  webkfo: () => import('./webkfo'),
  welcome: () => import('./welcome'),
};
