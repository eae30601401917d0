/** The space that `gap` leaves between flex items, as margins. */
function marginsOf(selector: string, declarations: string): string {
  const gap = /(?:^|;)gap:([^;]+)/.exec(declarations)?.[1]
  if (!gap) return ''
  const [row, column = row] = gap.split(' ')
  const rule = (items: string, margins: string) => `${selector.split(',').map((each) => each + items).join()}{${margins}}`
  const none = rule('', 'gap:0')
  if (declarations.includes('flex-wrap:wrap')) return none + rule('>*', `margin:0 ${column} ${row} 0`)
  return none + rule('>*+*', declarations.includes('flex-direction:column') ? `margin-top:${row}` : `margin-left:${column}`)
}

/**
 * The web views of 2019 know no `gap` between flex items: they get margins in its place, unless an item has margins of its
 * own. `inset` tells them apart, which came right after it. Takes finished, minified styles.
 */
export const withoutFlexGap = (css: string): string =>
  css.replace(/([^{}]+)\{([^{}]*display:(?:inline-)?flex[^{}]*)\}/g, (whole, selector: string, declarations: string) => {
    const margins = marginsOf(selector, declarations)
    return margins ? `${whole}@supports not (inset:0){${margins}}` : whole
  })
