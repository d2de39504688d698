/*
 * Counts what the trade screen asks of the service in several situations: at rest, hidden, after a
 * cut, during an outage and after an order. `openTrade` brings the page to rest and returns its
 * counter. Each test then changes something, waits, and prints what `take` returns. Since `take`
 * also sets the counts back to zero, a call whose result is dropped excludes the time before it.
 * Missed goals are marked in the output, but fail no test.
 */
import type { Page } from '@playwright/test';
import { expect, type Service, signIn, test } from '#tests/fixtures';

/** Counts requests, kilobytes and socket messages of a page from now on. */
async function watchLoad(page: Page) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Network.enable');
  const asked = new Map<string, string>();
  let kilobytes = 0;
  let messages = 0;
  browser.on('Network.requestWillBeSent', ({ requestId, request }) => {
    const { pathname } = new URL(request.url);
    // Only calls to the API count, and they are noted without the prefix: `/api/v1/positions`
    // becomes `/positions`.
    if (pathname.startsWith('/api/')) asked.set(requestId, pathname.slice('/api/v1'.length));
  });
  browser.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    // The browser reports sizes for all its requests, so the id tells which belong to the API. An
    // answer that ends after `take` has cleared the ids adds no kilobytes.
    if (asked.has(requestId)) kilobytes += encodedDataLength / 1000;
  });
  browser.on('Network.webSocketFrameReceived', () => {
    messages += 1;
  });
  return {
    /** Returns the counts since the last call. */
    take() {
      // Copies the paths before the map is cleared.
      const taken = { requests: [...asked.values()], kilobytes, messages };
      asked.clear();
      [kilobytes, messages] = [0, 0];
      return taken;
    },
  };
}

type Load = ReturnType<Awaited<ReturnType<typeof watchLoad>>['take']>;

/** Prints the load of a page. The goal is a number of requests. */
function printLoad(what: string, { requests, kilobytes, messages }: Load, goal: number): void {
  const isReached = requests.length <= goal;
  console.log(
    `${isReached ? '✓' : '✗'} ${what}: ${requests.length} requests (goal: at most ${goal}), ` +
      `${kilobytes.toFixed(0)} kB, ${messages} messages over sockets`,
  );
  // Set `NAMES` in the environment to see which paths were requested.
  if (process.env.NAMES) console.log(`  ${requests.sort().join(' ')}`);
}

/**
 * Makes the page believe that it was hidden or shown. The properties are defined on the document
 * itself, in front of the browser's own, and stay configurable so that the next call can define
 * them again.
 */
async function hide(page: Page, hidden: boolean): Promise<void> {
  await page.evaluate((isHidden) => {
    Object.defineProperty(document, 'hidden', { configurable: true, value: isHidden });
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: isHidden ? 'hidden' : 'visible' });
    document.dispatchEvent(new Event('visibilitychange'));
  }, hidden);
}

async function openTrade(page: Page) {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade&pair=SOLUSDT');
  await expect(page.getByRole('region', { name: 'Order panel' })).toBeVisible();
  const load = await watchLoad(page);
  // The requests of the first ten seconds belong to opening the page and are dropped.
  await page.waitForTimeout(10_000);
  load.take();
  return load;
}

async function closeSockets(service: Service): Promise<void> {
  for (const socket of ['private', 'public'] as const) {
    await service.control({ do: 'closeSockets', socket, code: 1012, reason: 'restart' });
  }
}

test('a page at rest, hidden, and back again', async ({ page }) => {
  const load = await openTrade(page);
  await page.waitForTimeout(60_000);
  printLoad('a minute at rest on the trade screen', load.take(), 60);
  await hide(page, true);
  // The first 45 seconds in the background aren't counted, so the goal of 0 applies to the minute
  // after them.
  await page.waitForTimeout(45_000);
  load.take();
  await page.waitForTimeout(60_000);
  printLoad('a minute while it is hidden', load.take(), 0);
  await hide(page, false);
  await page.waitForTimeout(5_000);
  printLoad('five seconds after it is looked at again', load.take(), 25);
});

test('after a lost connection', async ({ page, service }) => {
  const load = await openTrade(page);
  await closeSockets(service);
  // The sockets reconnect after one second.
  await page.waitForTimeout(3_000);
  printLoad('three seconds from a cut on', load.take(), 14);
  await page.waitForTimeout(12_000);
  printLoad('the twelve seconds after that', load.take(), 25);
  await hide(page, true);
  await page.waitForTimeout(31_000);
  // Drops what was counted while the page was shown and in its first 31 seconds hidden.
  load.take();
  await closeSockets(service);
  await page.waitForTimeout(15_000);
  printLoad('fifteen seconds after a cut while nobody looks', load.take(), 0);
});

test('while the service is down', async ({ page, service }) => {
  const load = await openTrade(page);
  // Refusal and errors are arranged before the sockets are cut. Otherwise the page could reconnect
  // in between, and the outage would begin later than the count.
  for (const socket of ['private', 'public'] as const) {
    await service.control({ do: 'refuseSockets', socket, refuse: true });
  }
  await service.control({ do: 'answer', method: 'GET', path: '/*', times: 9999, status: 503 });
  await closeSockets(service);
  await page.waitForTimeout(60_000);
  printLoad('the first minute of an outage', load.take(), 90);
  await page.waitForTimeout(60_000);
  printLoad('its second minute', load.take(), 30);
});

test('a market order', async ({ page }) => {
  const load = await openTrade(page);
  const panel = page.getByRole('region', { name: 'Order panel' });
  await panel.getByRole('textbox', { name: 'Quantity' }).fill('0.5');
  await panel.getByRole('combobox', { name: 'How the stop loss is set' }).click();
  await page.getByRole('option', { name: 'ATR 1.0×' }).click();
  await panel.getByRole('button', { name: /^Market Long/ }).click();
  // Drops the requests made while the order was filled in, so that counting starts just before it
  // is sent.
  load.take();
  await page
    .getByRole('dialog', { name: /^Place Long/ })
    .getByRole('button', { name: /^Send order/ })
    .click();
  await page.waitForTimeout(5_000);
  printLoad('five seconds from a market order on', load.take(), 24);
});
