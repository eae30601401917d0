/** An id for a field that the platform expects as a number. One that a number can't hold stays text; without any it is 0. */
export const numericId = (id: number | string = ''): number | string => (Number.isSafeInteger(Number(id)) ? Number(id) : id)
