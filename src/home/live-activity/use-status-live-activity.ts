interface HomeStatus {
  /** How many chats have a reply on its way. */
  running: number;
  /** Whether the lists of the home are there. */
  ready: boolean;
}

/** Would keep the lock screen informed. Android has no place for that there. */
export function useStatusLiveActivity(_status: HomeStatus) {}
