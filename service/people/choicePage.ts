import type { Answer } from '#service/http';

interface Choice {
  readonly label: string;
  readonly address: string;
}

const escaped = (text: string): string => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** A page with links to choose from. It stands in for a page of another company, like the sign-in of Google. */
export function choicePage(title: string, text: string, choices: readonly Choice[]): Answer {
  const links = choices.map(({ label, address }) => `<li><a href="${escaped(address)}">${escaped(label)}</a></li>`);
  const body = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escaped(title)}</title>
<style>
  :root { color-scheme: light dark; font: 16px/1.5 system-ui, sans-serif }
  body { max-width: 26rem; margin: 12vh auto; padding: 0 1rem }
  ul { list-style: none; padding: 0 }
  a { display: inline-block; padding: .4rem 0 }
</style>
<h1>${escaped(title)}</h1>
<p>${escaped(text)}</p>
<ul>${links.join('')}</ul>
</html>`;
  return { status: 200, type: 'text/html; charset=utf-8', body };
}
