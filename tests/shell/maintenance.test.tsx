/*
 * The screens of all tabs and settings panels are mounted together while GET requests are answered
 * with nothing but a status, and the crash text must not appear. The code that loads on demand is
 * fetched beforehand, so that the test itself only renders.
 */
import { beforeAll, expect, test } from 'vitest';
import { goTo } from '#base/address';
import { queryClient } from '#core/query/queryClient';
import { PANELS } from '#settings/panels';
import { CrashBoundary } from '#shell/CrashBoundary';
import { TABS } from '#shell/nav/tabs';
import { screenTest } from '#tests/screenTest';
import { ThemeProvider } from '#ui/ThemeProvider';

const { control, show, see, text } = screenTest();
const screens = [...TABS.map(({ Screen }) => Screen), ...PANELS.map(({ Panel }) => Panel)];

// Loading them takes longer than a test may on a busy machine.
beforeAll(async () => {
  const views = [import('#bots/grid-builder/GridBuilder'), import('#bots/dca-builder/DcaBuilderHost')];
  // A screen without load yields false, which Promise.all accepts as already done.
  await Promise.all([...views, ...screens.map((Screen) => 'load' in Screen && Screen.load?.())]);
});

test.each(['/?bview=earn-grid-new&jperiod=daily&nview=calendar', '/?bview=earn-dca-new&jperiod=yearly&sub=sentiment'])(
  'answers that lack everything break no screen: %s',
  async (address) => {
    const body = { status: 'maintenance' };
    await control({ do: 'answer', method: 'GET', path: '/*', status: 200, body, times: 9999 });
    goTo(address);
    await show(
      <ThemeProvider>
        {screens.map((Screen) => (
          <CrashBoundary key={screens.indexOf(Screen)}>
            <Screen onNav={() => {}} />
          </CrashBoundary>
        ))}
      </ThemeProvider>,
    );
    // Pending queries have neither data nor an error yet. Waiting for those alone means that a
    // later refetch cannot hold the test up.
    await see(() => expect(queryClient.isFetching({ predicate: ({ state }) => state.status === 'pending' })).toBe(0));
    expect(text()).not.toContain('An unexpected error occurred');
  },
);
