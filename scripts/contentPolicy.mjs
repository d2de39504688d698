import { createHash } from 'node:crypto';

/** Addresses of the check for robots, which runs in a frame of its own. */
const ROBOT_CHECK = 'https://www.google.com/recaptcha/';
const ROBOT_CHECK_CODE = 'https://www.gstatic.com/recaptcha/';

const CHARSET = '<meta charset="utf-8" />';

/**
 * Content security policy: everything that a page may load and run. Injected scripts do nothing.
 * @param {string} page
 * @param {string} service origin of the trading service; empty if it is the page's own
 */
export function policyFor(page, service) {
  // Browsers replace the line ends of Windows before they hash a script.
  const scripts = [...page.replaceAll('\r\n', '\n').matchAll(/<script>([\s\S]*?)<\/script>/g)];
  const hashes = scripts.map(([, script = '']) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`);
  return Object.entries({
    'default-src': ["'self'"],
    'script-src': ["'self'", ...hashes, `${ROBOT_CHECK}api.js`, ROBOT_CHECK_CODE],
    'frame-src': [ROBOT_CHECK, 'https://recaptcha.google.com/recaptcha/'],
    'connect-src': ["'self'", service, service.replace(/^http/, 'ws'), ROBOT_CHECK],
    // News articles have pictures from any site.
    'img-src': ["'self'", service, 'https:', 'data:', 'blob:'],
    'object-src': ["'none'"],
    'base-uri': ["'none'"],
    'form-action': ["'self'"],
  })
    .map(([what, sources]) => [what, ...sources.filter(Boolean)].join(' '))
    .join('; ');
}

/** Writes the policy into every page of a build. The development server has none, because its scripts change. */
export function contentPolicy() {
  let service = '';
  /** @type {import('vite').Plugin} */
  const plugin = {
    name: 'content-policy',
    apply: 'build',
    configResolved({ env }) {
      service = env.VITE_API_ORIGIN ?? '';
    },
    transformIndexHtml: {
      order: 'post',
      handler(html) {
        if (!html.includes(CHARSET)) throw new Error(`A page must begin with ${CHARSET}`);
        return html.replace(
          CHARSET,
          `${CHARSET}\n    <meta http-equiv="Content-Security-Policy" content="${policyFor(html, service)}" />`,
        );
      },
    },
  };
  return plugin;
}
