/*
 * Feeds the news screen and the dashboard with texts and addresses written by others. Markup in
 * them has to stay visible text, and an address becomes a link only if it leads to a web page.
 * Entries of an unknown type must not keep the known ones from being shown.
 */
import { expect, test, vi } from 'vitest';
import DashboardPage from '#dashboard/DashboardPage';
import NewsScreen from '#news/NewsScreen';
import { sampleAlert } from '#records/sampleAlert';
import { screenTest } from '#tests/screenTest';

const { control, press, see, show, text } = screenTest();

const answer = (path: string, body: unknown) =>
  control({ do: 'answer', method: 'GET', path, status: 200, body, times: 20 });

test('news from outside is shown as plain text and links only to web pages', async () => {
  const article = { image: null, source: 'Harbour Ledger', ts: 1_778_700_000, description: '' };
  await answer('/news/articles*', {
    items: [
      { ...article, url: 'javascript:alert(1)', headline: '<img src=x onerror=alert(1)>' },
      { ...article, url: 'https://news.example/a', headline: 'A page' },
      { ...article, url: '', headline: 'No page' },
    ],
  });
  await show(<NewsScreen />);
  // Parsed as HTML, the headline would become an element and leave no text to find.
  await see(() => expect(text()).toContain('<img src=x onerror=alert(1)>'));
  // Three articles give one address: those with a script or an empty address get no `href` at all.
  expect([...document.querySelectorAll('a[href]')].map((link) => link.getAttribute('href'))).toEqual([
    'https://news.example/a',
  ]);
});

test('an alert of an unknown type does not break the feed', async () => {
  const news = { ...sampleAlert, id: 'alrt_2', type: 'news', pair: null, keywords: ['etf'] };
  // The unknown type comes first, so that an error there would also take away the alerts after it.
  await answer('/alerts', { items: [{ ...sampleAlert, id: 'alrt_3', type: 'moon' }, news, sampleAlert] });
  await answer('/alerts/news-matches*', {
    matches: [{ headline: 'Look here', url: 'javascript:alert(1)', source: '', matched: 'etf', ts: 1_778_700_000 }],
  });
  await show(<DashboardPage onNav={vi.fn()} />);
  await see(() => expect(text()).toContain('above 110'));
  await press('News details ▾');
  await see(() => expect(text()).toContain('Look here'));
  const link = [...document.querySelectorAll('a')].find(({ textContent }) => textContent === 'Look here');
  // If no such element were found, the result would be undefined and not false, so the test can't
  // pass for lack of a headline.
  expect(link?.hasAttribute('href')).toBe(false);
});
