/** The path of a file on this phone, which is shown and removed: what others write can't name one. */
const withoutPath = (field: string, value: unknown) => (field === 'imgCache' ? undefined : value)

/** The parsed value of JSON text, anything else as it stands. Pictures and cards travel as JSON text. */
export function decodeContent(content: unknown): unknown {
  if (typeof content !== 'string') return content
  try {
    const value: unknown = JSON.parse(content, withoutPath)
    // A number longer than JavaScript's own, such as an identity card's, would lose its last digits.
    const isLossy = typeof value === 'number' && String(value) !== content
    return isLossy ? content : (value ?? content)
  } catch {
    return content
  }
}
