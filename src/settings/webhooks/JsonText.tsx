/** Formatted JSON. Property names are less prominent than values. */
export function JsonText({ text }: { readonly text: string }) {
  return (
    <pre className="json-text">
      {text.split(/^(\s*"\w+":)/m).map((part, place) =>
        // Every second part is a property name.
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text never change places
        place % 2 ? <i key={place}>{part}</i> : part,
      )}
    </pre>
  );
}
