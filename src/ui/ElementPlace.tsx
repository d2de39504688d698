import { createElement } from 'react';

const NAME = 'element-place';

/**
 * Adopts its element in `connectedCallback`. During rendering would be too early: React may discard the render, and the
 * element would be missing from its old place. A layout effect would be too late to keep the focus in it.
 */
class Place extends HTMLElement {
  element: HTMLElement | null = null;

  connectedCallback(): void {
    if (this.element && this.element.parentNode !== this) this.append(this.element);
  }
}
if (!customElements.get(NAME)) customElements.define(NAME, Place);

/**
 * Shows an element that is rendered into from elsewhere. It moves here with everything that was typed into it.
 * `display: contents` lets heights pass through.
 */
export function ElementPlace({ element }: { readonly element: HTMLElement }) {
  return createElement(NAME, { element, style: { display: 'contents' } });
}
