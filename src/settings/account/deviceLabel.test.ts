/*
 * Checks how a device gets its name from its own label, its user agent or neither.
 */
import { expect, test } from 'vitest';
import { deviceLabel } from './deviceLabel';

const WEBKIT = 'AppleWebKit/537.36 (KHTML, like Gecko)';

// The second row has a user agent as label, which must be ignored; its other string also contains
// Chrome and Safari, yet Edge must win.
test.each([
  [' Work laptop ', 'Mozilla/5.0 (Windows NT 10.0)', 'Work laptop'],
  ['Mozilla/5.0 (X11)', `Mozilla/5.0 (Windows NT 10.0) ${WEBKIT} Chrome/140 Safari/537.36 Edg/140`, 'Edge · Windows'],
  [null, `Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) ${WEBKIT} Version/18 Safari/604.1`, 'Safari · iOS'],
  [null, `Mozilla/5.0 (Linux; Android 15) ${WEBKIT} Chrome/140 Mobile Safari/537.36`, 'Chrome · Android'],
  [null, 'Firefox on a fridge', 'Firefox'],
  [null, 'curl/8', 'Browser'],
  ['', null, 'Perangkat tak dikenal'],
])('a device labelled %j with the user agent %j is called "%s"', (device_label, user_agent, name) => {
  expect(deviceLabel({ device_label, user_agent })).toBe(name);
});
