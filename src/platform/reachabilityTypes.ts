/** Whether the phone says that it reaches the internet; undefined while it doesn't know yet. */
export type Reachability = boolean | undefined;

export type ReachabilityListener = (reachability: Reachability) => void;
