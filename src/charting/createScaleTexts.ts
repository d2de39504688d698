/*
 * Merges the texts of several layers into one flat array, rebuilt before `onChange` runs.
 */
import type { ScaleText, ScaleTexts } from './ScaleTexts';

/** The texts of all layers on the price scale. */
export function createScaleTexts(onChange: () => void) {
  const layers = new Map<object, readonly ScaleText[]>();
  let all: readonly ScaleText[] = [];
  function change(): void {
    all = [...layers.values()].flat();
    onChange();
  }
  return {
    all: () => all,
    add(): ScaleTexts {
      const own = {};
      return {
        show(texts) {
          // Showing again replaces the layer's texts but keeps its place in the order.
          layers.set(own, texts);
          change();
        },
        remove() {
          if (layers.delete(own)) change();
        },
      };
    },
  };
}
