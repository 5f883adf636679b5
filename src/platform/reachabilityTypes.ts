/** Whether the phone has a connection; undefined while it doesn't know yet. */
export type Reachability = boolean | undefined;

export type ReachabilityListener = (reachability: Reachability) => void;
