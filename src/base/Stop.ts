/** What whoever subscribes or adds something gets back, to end it again. */
export type Stop = () => void;
