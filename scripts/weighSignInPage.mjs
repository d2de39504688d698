/*
 * Loads the sign-in page, notes when its e-mail field could be filled, and returns that time with
 * figures that each have a goal. The build's list of modules tells which sources went into each
 * loaded script. From this come the compressed weight and lists of unwanted finds, which reach
 * their goal when empty.
 */
import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';

const SCRIPT_GOAL_KB = 130;
const DIALOGS_AND_MENUS =
  /^src\/ui\/overlays\/(Dialog|Sheet|Menu|Popover|Select)|@base-ui\/react\/(\w+\/)*(dialog|menu|popover|select)\//;
const SCREENS =
  /^src\/(dashboard|markets|news|alerts|trade|bots|journal|api-keys|settings|onboarding|chart|charting|chart-tools)\//;

/**
 * Opens the sign-in page and measures everything that it loads.
 * @param {import('@playwright/test').Page} page
 * @param {string} build folder of the served build
 */
export async function weighSignInPage(page, build) {
  /** @type {import('@playwright/test').Response[]} */
  const responses = [];
  // Has to listen before `goto`, or the first responses would be missed.
  page.on('response', (response) => responses.push(response));
  await page.goto('/login');
  await page.locator('input[type=email]').fill('trader@corvane.test');
  // Taken before the wait for a quiet network, which would otherwise count as starting time.
  const readyAt = performance.now();
  await page.waitForLoadState('networkidle');

  /** @type {Record<string, string[] | undefined>} */
  const modulesOf = JSON.parse(readFileSync(`${build}.modules.json`, 'utf8'));
  // A script at `/assets/a.js` is looked up as `assets/a.js`. One that isn't listed gets an
  // `unknown:` entry, which a check below reports. Bodies are compressed here, so the weight
  // doesn't depend on how the server sends them.
  const scripts = await Promise.all(
    responses
      .filter((response) => response.request().resourceType() === 'script')
      .map(async (response) => ({
        modules: modulesOf[new URL(response.url()).pathname.slice(1)] ?? [`unknown: ${response.url()}`],
        kilobytes: gzipSync(await response.body()).length / 1000,
      })),
  );
  // The Indonesian texts have a script of their own, which is not counted.
  const counted = scripts.filter(({ modules }) => !modules.some((path) => path.startsWith('src/i18n/id/')));
  const scriptKb = counted.reduce((sum, { kilobytes }) => sum + kilobytes, 0);

  const { origin } = new URL(page.url());
  // Unlike the weight, these checks include the script with the Indonesian texts.
  const modules = scripts.flatMap((script) => script.modules);
  /** @type {[string, string[]][]} */
  const unwanted = [
    ['dialogs and menus loaded with it', modules.filter((path) => DIALOGS_AND_MENUS.test(path))],
    ['screens loaded before they are opened', modules.filter((path) => SCREENS.test(path))],
    ['scripts of unknown origin', modules.filter((path) => path.startsWith('unknown'))],
    ['asked of other hosts', responses.map((response) => response.url()).filter((url) => !url.startsWith(origin))],
  ];
  // A weight of 0 misses the goal, because then no script was counted at all.
  return {
    readyAt,
    figures: [
      {
        name: 'script of the sign-in page, compressed',
        value: `${scriptKb.toFixed(1)} kB`,
        goal: `at most ${SCRIPT_GOAL_KB} kB`,
        isReached: scriptKb > 0 && scriptKb <= SCRIPT_GOAL_KB,
      },
      ...unwanted.map(([name, found]) => ({
        name,
        value: found.join(', ') || 'none',
        goal: 'none',
        isReached: found.length === 0,
      })),
    ],
  };
}
