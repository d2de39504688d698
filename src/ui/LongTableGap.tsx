import './longTable.css';

/** Stands for the rows that are left out. */
export function LongTableGap({ height }: { readonly height: number }) {
  return (
    height > 0 && (
      <tbody className="long-table-gap" aria-hidden="true">
        <tr>
          <td style={{ height }} />
        </tr>
      </tbody>
    )
  );
}
