// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { controlNear, placesOf } from './focusNear';

const ROWS = '<li><button>A</button></li><li><button id="gone">B</button></li><li><button>C</button></li>';

// In the last case B and C both go. The place of B's row still names C as the neighbour after it,
// but C is no longer connected, so the search falls back to A.
test.each([
  [
    'the control that replaces it',
    '<p><button id="gone">+</button><a href="/">?</a></p>',
    '#gone',
    '<i></i><button>New</button>',
    'New',
  ],
  ['the row after it', `<ul>${ROWS}</ul>`, 'li:nth-child(2)', '', 'C'],
  ['the row before the last one', `<ul>${ROWS}</ul>`, 'li:nth-child(n + 2)', '', 'A'],
])('the focus of a removed control goes to %s', (_, page, removed, replacement, next) => {
  document.body.innerHTML = `<main><div>${page}</div></main>`;
  // Has to run before the removal, since a detached element no longer knows its neighbours.
  const places = placesOf(document.querySelector('#gone'));
  for (const part of document.querySelectorAll(removed)) part.outerHTML = replacement;
  expect(controlNear(places)?.textContent).toBe(next);
});
