// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { i18nInstance, i18nReady } from './catalogue';
import { RichText } from './RichText';

// Shows the order of work in RichText: the tags are matched in the raw template first and the
// values are filled in afterwards, so markup inside a value stays text.
test('tags of a text become elements, tags in a value never do', async () => {
  await i18nReady;
  // `true` merges `probe` into the Indonesian texts; without it the whole bundle would be replaced
  // by this one text.
  i18nInstance.addResourceBundle('id', 'translation', { probe: { rich: 'Ketik <b>{{word}}</b>, {{name}}' } }, true);
  const tags = { b: (run: React.ReactNode) => <strong>{run}</strong> };
  const { page } = await draw(
    <RichText text="probe.rich" tags={tags} values={{ word: '<b>&</b>', name: '<b>A</b>' }} />,
  );
  // `innerHTML` writes the text nodes back escaped: `word` turns up as `&lt;b&gt;...` inside the
  // real `<strong>`, and `name` the same way outside it.
  expect(page.innerHTML).toBe('Ketik <strong>&lt;b&gt;&amp;&lt;/b&gt;</strong>, &lt;b&gt;A&lt;/b&gt;');
});
