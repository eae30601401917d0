interface Note {
  notes?: string
  /** 1: an agent tells what came of a viewing. */
  isAgent?: number | string
}

/** What a follow-up says: plain text, or a record in JSON with the text as `notes`. */
export function readNote(contentInfo: string | null | undefined): Note {
  const text = contentInfo ?? ''
  if (!text.includes(':')) return { notes: text }
  try {
    const note: unknown = JSON.parse(text)
    return note && typeof note === 'object' ? note : { notes: text }
  } catch {
    return { notes: text }
  }
}
