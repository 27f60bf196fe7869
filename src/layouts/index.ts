/** All UI packages. Each is loaded when its first screen opens. */
export const packages = {
  alert: () => import('./alert'),
  bag: () => import('./bag'),
  boss: () => import('./boss'),
  lib: () => import('./lib'),
  libbasic: () => import('./libbasic'),
};
