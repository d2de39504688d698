/** Adds an element for one chart to the page. Its `remove` takes it away again. */
export function newStage(): HTMLElement {
  const element = document.createElement('div');
  Object.assign(element.style, { position: 'relative', width: '1200px', height: '600px' });
  document.body.append(element);
  return element;
}
