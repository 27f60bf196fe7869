/** The modules under which the page's own screens stand. */
export const ids = {
  main: 8,
  shared: 9,
  alert: 0,
  mail: 204,
  friends: 216,
  shop: 303,
  arena: 306,
  trial: 324,
};
