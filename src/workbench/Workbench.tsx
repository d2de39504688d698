import { type ComponentType, lazy } from 'react';
import { usePlace } from '#base/address';

/** Every page of the workbench, by its address: /workbench/parts. */
const pages: Readonly<Record<string, ComponentType>> = {
  parts: lazy(() => import('./PartsPage')),
  calls: lazy(() => import('./CallsPage')),
  data: lazy(() => import('./DataPage')),
  history: lazy(() => import('./HistoryPage')),
  sockets: lazy(() => import('./SocketsPage')),
};

export default function Workbench() {
  const name = usePlace().path.split('/')[2] ?? '';
  const Page = pages[name];
  if (Page) return <Page />;
  return (
    <ul>
      {Object.keys(pages).map((page) => (
        <li key={page}>
          <a href={`/workbench/${page}`}>{page}</a>
        </li>
      ))}
    </ul>
  );
}
