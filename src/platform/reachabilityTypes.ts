/** Whether the phone reaches the internet, by its own word; undefined while it doesn't know yet. */
export type Reachability = boolean | undefined;

export type ReachabilityListener = (reachability: Reachability) => void;
