/** Recovery codes. One press selects them all, to copy them. */
export const Codes = ({ codes }: { readonly codes: readonly string[] }) => (
  <ul className="recovery-codes mono">
    {codes.map((code) => (
      <li key={code}>{code}</li>
    ))}
  </ul>
);
