/*
 * Picks a page by the third piece of the path and loads its code on demand, or lists links to all
 * pages if the name is unknown.
 */
import { type ComponentType, lazy } from 'react';
import { usePlace } from '#base/address';
import { QuestionDialog } from '#blocks/confirm-danger/QuestionDialog';

const files = import.meta.glob<{ readonly default: ComponentType }>('./*Page.tsx');

/** Pages by their name in the address: PartsPage.tsx is /workbench/parts. */
const pages = new Map(
  Object.entries(files).map(([path, load]) => [path.slice(2, -'Page.tsx'.length).toLowerCase(), lazy(load)]),
);

export default function Workbench() {
  // Splitting "/workbench/parts" gives "", "workbench" and "parts", so the name is at index 2.
  // Plain "/workbench" has no such piece and leads to the list.
  const name = usePlace().path.split('/')[2] ?? '';
  const Page = pages.get(name);
  if (Page) {
    return (
      <>
        <Page />
        <QuestionDialog />
      </>
    );
  }
  return (
    <ul>
      {[...pages.keys()].map((page) => (
        <li key={page}>
          <a href={`/workbench/${page}`}>{page}</a>
        </li>
      ))}
    </ul>
  );
}
