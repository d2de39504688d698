import type { Page } from '@playwright/test';

declare global {
  interface Window {
    /** Texts that charts have drawn, the latest last, with their height on the page. */
    written: Map<string, number>;
  }
}

/** Records the texts that charts draw from the next page on. Nothing else tells where their lines are. */
export const noteChartTexts = (page: Page) =>
  page.addInitScript(() => {
    window.written = new Map();
    const { fillText } = CanvasRenderingContext2D.prototype;
    CanvasRenderingContext2D.prototype.fillText = function write(text, x, y, width) {
      window.written.delete(text);
      window.written.set(text, this.getTransform().transformPoint({ x, y }).y);
      fillText.call(this, text, x, y, width ?? 1000);
    };
  });

export const heightOf = (page: Page, text: string) => page.evaluate((title) => window.written.get(title) ?? null, text);

/** Prices beside the titles of lines, all read at the same moment. */
export const pricesOfLines = (page: Page, titles: readonly string[]): Promise<readonly number[]> =>
  page.evaluate((names) => {
    const written = [...window.written];
    return names.map((name) => {
      const height = window.written.get(name) ?? Number.NaN;
      const isBeside = ([text, at]: [string, number]) => /^[\d.]+$/.test(text) && Math.abs(at - height) < 4;
      return Number(written.findLast(isBeside)?.[0]);
    });
  }, titles);
