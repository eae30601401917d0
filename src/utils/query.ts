const isEmpty = (value: unknown): boolean => value === null || value === undefined || value === ''

const pair = (name: string, value: unknown): string => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`

/**
 * The query string of a request, without "?". Empty values are left out, 0 and false are kept;
 * a record or list becomes one `name[key]` an entry.
 */
export function tansParams(params: object): string {
  return Object.entries(params)
    .filter(([, value]) => !isEmpty(value))
    .flatMap(([name, value]) =>
      typeof value === 'object'
        ? Object.entries(value as object)
            .filter(([, inner]) => !isEmpty(inner))
            .map(([key, inner]) => pair(`${name}[${key}]`, inner))
        : [pair(name, value)],
    )
    .join('&')
}

/** A query for an address that is handed on: empty texts stay, records and lists travel as JSON text. */
export function objectToQueryString(record: object): string {
  return Object.entries(record)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => pair(name, typeof value === 'object' ? JSON.stringify(value) : value))
    .join('&')
}
