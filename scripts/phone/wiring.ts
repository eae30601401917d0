/** What joins the parts of a phone. */
export function createWiring() {
  let underWay = 0
  return {
    /** Reports to the app's logic what happened on a page. It is the engine that listens. */
    tell(_event: string, _data: unknown, _pageId?: string): void {},
    /** The phone doesn't settle before this work is done. */
    async busy<Result>(work: Promise<Result>): Promise<Result> {
      underWay++
      return work.finally(() => underWay--)
    },
    isBusy: () => underWay > 0,
  }
}

export type Wiring = ReturnType<typeof createWiring>
