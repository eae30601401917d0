/** A state of the text in the framework's editor, as the editor describes it. */
export interface EditorStep {
  ops: object[]
  /** Two steps may lead to the same state. */
  number: number
}

interface Delta {
  ops: { delete?: number }[]
  diff(other: Delta): Delta
  length(): number
}

interface Quill {
  constructor: { import(name: 'delta'): new (ops: object[]) => Delta }
  getContents(): Delta
  updateContents(change: Delta, source: 'silent'): void
  setSelection(index: number, length: number, source: 'silent'): void
  scrollIntoView(): void
}

/** Brings the editor inside an element to a state. Only what differs changes, and the cursor stands behind it. */
export function showEditorStep(surroundings: Element, { ops }: EditorStep): void {
  const quill = (surroundings.querySelector('.ql-container') as { __quill?: Quill } | null)?.__quill
  if (!quill) return
  const change = quill.getContents().diff(new (quill.constructor.import('delta'))(ops))
  const deleted = change.ops.reduce((sum, operation) => sum + (operation.delete ?? 0), 0)
  quill.updateContents(change, 'silent')
  quill.setSelection(change.length() - deleted, 0, 'silent')
  quill.scrollIntoView()
}
