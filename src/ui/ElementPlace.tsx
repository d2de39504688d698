import { createElement } from 'react';

const NAME = 'element-place';

/** Takes its element in as soon as it is made: layout effects come too late for what is drawn before it is shown. */
class Place extends HTMLElement {
  set element(element: HTMLElement) {
    this.append(element);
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
