import { createElement } from 'react';

const NAME = 'element-place';

/**
 * Takes its element in when it comes onto the page, and no sooner: what React draws may be thrown away again, and by then
 * would have taken the element from where it stands. Layout effects would come too late to keep the focus within.
 */
class Place extends HTMLElement {
  element: HTMLElement | null = null;

  connectedCallback(): void {
    if (this.element && this.element.parentNode !== this) this.append(this.element);
  }
}
if (!customElements.get(NAME)) customElements.define(NAME, Place);

/**
 * Where an element stands that is drawn into from elsewhere: it moves in with all that was typed into it. The place adds
 * no box of its own, so that heights reach through it.
 */
export function ElementPlace({ element }: { readonly element: HTMLElement }) {
  return createElement(NAME, { element, style: { display: 'contents' } });
}
