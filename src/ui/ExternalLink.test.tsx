import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { ExternalLink } from './ExternalLink';

test.each([
  ['https://news.example/a', true],
  ['HTTP://news.example', true],
  ['javascript:alert(1)//https://news.example', false],
  ['\tjavascript:alert(1)', false],
  ['data:text/html,hello', false],
  ['//news.example', false],
  [undefined, false],
])('the address %s becomes a link: %s', (href, isLink) => {
  const link = renderToStaticMarkup(<ExternalLink href={href}>News</ExternalLink>);
  expect(link.includes('href=')).toBe(isLink);
  expect(link).toContain('News');
});
