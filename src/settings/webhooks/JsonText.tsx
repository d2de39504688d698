/** JSON as it is sent, the names in it quieter than the values. */
export function JsonText({ text }: { readonly text: string }) {
  return (
    <pre className="json-text">
      {text.split(/^(\s*"\w+":)/m).map((part, place) =>
        // Every other part is a name.
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text never change places
        place % 2 ? <i key={place}>{part}</i> : part,
      )}
    </pre>
  );
}
