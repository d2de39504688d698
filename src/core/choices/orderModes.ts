interface OrderMode {
  readonly id: 'trade' | 'signal' | 'zona';
  readonly label: string;
  readonly icon: 'lightning' | 'rays' | 'grid';
  readonly hintKey: string;
}

/** Modes of the order panel, in the order of their buttons. */
export const ORDER_MODES: readonly OrderMode[] = [
  { id: 'trade', label: '/trade', icon: 'lightning', hintKey: 'orderPanel.modeTradeHint' },
  { id: 'signal', label: '/signal', icon: 'rays', hintKey: 'orderPanel.modeSignalHint' },
  { id: 'zona', label: '/zona', icon: 'grid', hintKey: 'orderPanel.modeZonaHint' },
];
