import type { NewsArticle } from '#records/news';

const inWords = (text: string) =>
  ` ${text
    .toLowerCase()
    .split(/[^\p{L}\p{N}]+/u)
    .join(' ')} `;

/** The first of these keywords that an article has, whatever their case. */
export function matchNews({ headline, description }: NewsArticle, keywords: readonly string[]): string | undefined {
  const text = inWords(`${headline}. ${description}`);
  return keywords.find((keyword) => text.includes(` ${inWords(keyword).trim()} `));
}
