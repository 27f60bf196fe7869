/** All UI packages. Each is loaded when its first screen opens. */
export const packages = {
  alert: () => import('./alert'),
  bag: () => import('./bag'),
  boss: () => import('./boss'),
  errortips: () => import('./errortips'),
  lib: () => import('./lib'),
  libbasic: () => import('./libbasic'),
};
