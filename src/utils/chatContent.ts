/** The parsed value of JSON text, anything else as it stands. Pictures and cards travel as JSON text. */
export function decodeContent(content: unknown): unknown {
  if (typeof content !== 'string') return content
  try {
    const value: unknown = JSON.parse(content)
    // A number longer than JavaScript's own, such as an identity card's, would lose its last digits.
    const isLossy = typeof value === 'number' && String(value) !== content
    return isLossy ? content : (value ?? content)
  } catch {
    return content
  }
}
