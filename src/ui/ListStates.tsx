import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from './Button';
import { FailedState } from './FailedState';
import { SkeletonRows } from './SkeletonRows';
import { TableMessage } from './TableMessage';
import { TableSkeleton } from './TableSkeleton';

export interface ListStatesProps<Item> {
  /** Undefined until they are known. */
  readonly items: readonly Item[] | undefined;
  /** How asking for them stands; the result of a query fits. */
  readonly request: {
    readonly isError: boolean;
    readonly isFetching: boolean;
    refetch(): unknown;
  };
  /** "Loading positions", for screen readers. */
  readonly loading: string;
  /** "Positions could not be loaded." */
  readonly failed: string;
  /** Below rows whose request has failed; by default that they are old. */
  readonly outdated?: string | undefined;
  /** `EmptyState`; in a table a line of text. */
  readonly empty: ReactNode;
  /** In the body of a table: how many columns it has. */
  readonly columns?: number;
  /** How many rows will probably come. */
  readonly expected?: number;
  readonly children: (items: readonly Item[]) => ReactNode;
}

/**
 * A list as it stands: loading, failed, empty, or its rows. Rows that are there stay when asking anew fails, with all
 * that is open in them; a line below them says that they are old.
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
