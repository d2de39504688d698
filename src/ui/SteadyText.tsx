/** Text that is set bolder when it is chosen, and keeps the room for that, so that nothing beside it moves. */
export function SteadyText({ children }: { readonly children: string }) {
  return (
    <span className="steady" data-text={children}>
      {children}
    </span>
  );
}
