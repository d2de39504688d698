/*
 * Checks the arithmetic of the map's view, with positions in percent of the box.
 */
import { expect, test } from 'vitest';
import { bringIntoSight, moveMap, WHOLE_MAP, zoomMap } from './mapView';

test('zooming keeps the place under the pointer, except at the edges of the map', () => {
  const near = zoomMap(WHOLE_MAP, 2, { x: 25, y: 80 });
  expect(near).toEqual({ zoom: 2, x: -25, y: -80 });
  // The x comes from 100 − (100 + 25) / 2 × 4 = −150, within the limit of −300.
  expect(zoomMap(near, 2, { x: 100, y: 0 })).toEqual({ zoom: 4, x: -150, y: -160 });
  expect(zoomMap(near, 0.1)).toEqual(WHOLE_MAP);
  expect(zoomMap(near, 100).zoom).toBe(24);
});

test('the map always covers its box', () => {
  // At zoom 3 the corner may go no further than 100 × (1 − 3) = −200.
  expect(moveMap({ zoom: 3, x: 0, y: 0 }, { x: 20, y: -900 })).toEqual({ zoom: 3, x: 0, y: -200 });
  expect(moveMap(WHOLE_MAP, { x: 20, y: -20 })).toEqual(WHOLE_MAP);
});

test('the map moves only as far as needed to show a coin', () => {
  const view = { zoom: 2, x: -50, y: 0 };
  // The coin ends at 90 × 2 = 180, so x has to fall to 100 − 180 = −80.
  expect(bringIntoSight(view, { x: 80, y: 10, w: 10, h: 10 })).toEqual({ zoom: 2, x: -80, y: 0 });
  expect(bringIntoSight(view, { x: 40, y: 10, w: 10, h: 10 })).toEqual(view);
});
