import { Note } from '#ui/Note';

/** Error of a form; nothing if `text` is null. */
export const Fault = ({ text }: { readonly text: string | null }) =>
  text && (
    <Note tone="bad" role="alert">
      <span className="vh">✗ </span>
      {text}
    </Note>
  );
