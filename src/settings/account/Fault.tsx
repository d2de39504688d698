import { Note } from '#ui/Note';

/** Why a form was refused; nothing while there is no reason. */
export const Fault = ({ text }: { readonly text: string | null }) =>
  text && (
    <Note tone="bad" role="alert">
      <span className="vh">✗ </span>
      {text}
    </Note>
  );
