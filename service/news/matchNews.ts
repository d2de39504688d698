import type { NewsArticle } from '#records/news';

const inWords = (text: string) =>
  ` ${text
    .toLowerCase()
    .split(/[^\p{L}\p{N}]+/u)
    .join(' ')} `;

/** First of the keywords that an article contains as a whole word, in upper or lower case. */
export function matchNews({ headline, description }: NewsArticle, keywords: readonly string[]): string | undefined {
  const text = inWords(`${headline}. ${description}`);
  return keywords.find((keyword) => text.includes(` ${inWords(keyword).trim()} `));
}
