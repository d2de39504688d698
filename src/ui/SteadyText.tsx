/** Text that becomes bolder when it is chosen. It reserves the room for that, so that nothing beside it moves. */
export function SteadyText({ children }: { readonly children: string }) {
  return (
    <span className="steady" data-text={children}>
      {children}
    </span>
  );
}
