import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from './Button';
import { FailedState } from './FailedState';
import { SkeletonRows } from './SkeletonRows';
import { TableMessage } from './TableMessage';
import { TableSkeleton } from './TableSkeleton';

export interface ListStatesProps<Item> {
  /** Undefined until loaded. */
  readonly items: readonly Item[] | undefined;
  /** State of the request. The result of a query fits. */
  readonly request: {
    readonly isError: boolean;
    readonly isFetching: boolean;
    refetch(): unknown;
  };
  /** Text for screen readers: "Loading positions". */
  readonly loading: string;
  /** "Positions could not be loaded." */
  readonly failed: string;
  /** Shown below rows that could not be refetched. Says by default that they are outdated. */
  readonly outdated?: string | undefined;
  /** An `EmptyState`, or a line of text within a table. */
  readonly empty: ReactNode;
  /** Number of columns, if the list is the body of a table. */
  readonly columns?: number;
  /** Number of placeholder rows while loading. */
  readonly expected?: number;
  readonly children: (items: readonly Item[]) => ReactNode;
}

/**
 * A list in all its states: loading, failed, empty, or filled. When a refetch fails, the rows stay with everything that
 * is open in them, and a line below says that they are outdated.
 */
export function ListStates<Item>(props: ListStatesProps<Item>) {
  const { items, request, loading, failed, empty, columns, expected = 3, children } = props;
  const t = useTranslate();
  const { outdated = t('ui.outdated') } = props;
  const line = (text: ReactNode) =>
    columns ? <TableMessage columns={columns}>{text}</TableMessage> : <div className="list-line">{text}</div>;
  const retryLine = (text: string) =>
    line(
      <>
        {text}{' '}
        <Button look="quiet" size="sm" busy={request.isFetching} onClick={() => request.refetch()}>
          {t('ui.retry')}
        </Button>
      </>,
    );

  if (items) {
    return (
      <>
        {items.length > 0 ? children(items) : columns ? line(empty) : empty}
        {request.isError && retryLine(outdated)}
      </>
    );
  }
  if (request.isError) {
    if (columns) return retryLine(failed);
    return <FailedState title={failed} retrying={request.isFetching} onRetry={() => request.refetch()} />;
  }
  if (columns) return <TableSkeleton columns={columns} rows={expected} label={loading} />;
  return <SkeletonRows rows={expected} label={loading} />;
}
