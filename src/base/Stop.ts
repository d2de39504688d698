/** Ends what the call began: a subscription, a timer, a layer. */
export type Stop = () => void;
