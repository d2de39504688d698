/** Icon with one diamond inside another, on the same grid as the other icons. */
export const DiscordMark = ({ className }: { readonly className?: string }) => (
  <svg viewBox="0 0 24 24" className={className} aria-hidden="true" focusable="false">
    <path d="M12 2.5 21.5 12 12 21.5 2.5 12z" />
    <path d="M12 8.5 15.5 12 12 15.5 8.5 12z" />
  </svg>
);
