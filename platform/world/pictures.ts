/** Small drawings that stand in for photographs. Each is an SVG text; `seed` varies it. */

const picture = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`

/**
 * Turns the four signs into numeric references, so "A & B" becomes "A &#38; B". One pass handles
 * them all, which keeps the "&" of a new reference from being escaped again. Apostrophes stay, so
 * an attribute holding such text needs double quotes.
 */
export const escaped = (text: string) => text.replace(/[<>&"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

/**
 * `x` is the middle of the text and `y` its baseline. Only the text is escaped; the colour goes
 * into the markup as given.
 */
const label = (text: string, x: number, y: number, size: number, colour: string) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="600" fill="${colour}" text-anchor="middle" font-family="sans-serif">${escaped(text)}</text>`

/**
 * Wraps round the list, so the same seed gives the same item each time. The seed has to be a whole
 * number from 0 up: -1 % 6 is -1 in JavaScript, which would give undefined.
 */
const of = <Item>(items: Item[], seed: number): Item => items[seed % items.length]

/**
 * Shared by `logo` and `storefront`, so a company's sign matches its logo when both get the same
 * seed.
 */
const brand = (seed: number) => of(['#4c6dfe', '#2f8f7f', '#d9653b', '#7a5bd6', '#b8443c', '#2d4782'], seed)

/**
 * Seed 7 takes the second skin and hair (7 % 3 = 1), the third suit (7 % 5 = 2) and the background
 * hue 329 (7 × 47). As 47 and 360 have no common factor, 360 seeds in a row give different hues.
 */
export function portrait(seed: number, woman: boolean): string {
  const skin = of(['#f2cba8', '#f6d7ba', '#e8b98f'], seed)
  // As many entries as the skin list, so skin and hair change together as fixed pairs.
  const hair = of(['#2b2320', '#3a2c26', '#1f1d24'], seed)
  const suit = of(['#33415c', '#4c6dfe', '#5b6472', '#7a4e5f', '#2f6f6a'], seed)
  // Drawn before the suit, neck and face, so that it hangs behind them; the hair over the forehead
  // is a separate path painted after the face.
  const long = `<path d="M74 96c-4-52 14-76 46-76s50 24 46 76l4 52H70z" fill="${hair}"/>`
  return picture(240, 240, `
    <rect width="240" height="240" fill="hsl(${(seed * 47) % 360} 42% 86%)"/>
    ${woman ? long : ''}
    <path d="M28 240c2-46 38-66 92-66s90 20 92 66z" fill="${suit}"/>
    <path d="M96 174l24 34 24-34z" fill="#fff"/>
    <rect x="102" y="136" width="36" height="48" rx="17" fill="${skin}"/>
    <ellipse cx="120" cy="102" rx="42" ry="50" fill="${skin}"/>
    <path d="${woman ? 'M76 104c0-44 18-64 46-64s44 20 44 62c-16-4-30-16-38-34-10 18-30 32-52 36z' : 'M76 98c-4-42 16-62 46-62s48 22 42 64c-6-20-14-30-24-34-20 6-50 2-56 4-4 8-6 16-8 28z'}" fill="${hair}"/>
    <circle cx="104" cy="108" r="4" fill="#2b2320"/><circle cx="136" cy="108" r="4" fill="#2b2320"/>
    <path d="M108 130c8 6 16 6 24 0" stroke="#b5715a" stroke-width="4" fill="none" stroke-linecap="round"/>`)
}

/**
 * Two characters at size 52 take roughly 104 of the 240 units when they are full-width; a longer
 * name is cut to fit under the roof.
 */
export const logo = (name: string, seed: number) =>
  picture(240, 240, `<rect width="240" height="240" fill="${brand(seed)}"/>
    <path d="M44 122l76-62 76 62v12l-76-60-76 60z" fill="#fff"/>${label(name.slice(0, 2), 120, 186, 52, '#fff')}`)

/**
 * The name is neither cut nor wrapped. At size 36 about 16 full-width characters fill the 580
 * units of the sign, and longer names run over its ends.
 */
export function storefront(name: string, seed: number): string {
  // Four posters 62 apart start at x 70 and end at 306, inside the shop window that spans 50 to
  // 340. Neighbours differ by 40 degrees of hue; values over 360 simply wrap round.
  const posters = [0, 1, 2, 3].map((row) => `<rect x="${70 + row * 62}" y="236" width="50" height="66" fill="#fff" opacity=".9"/><rect x="${76 + row * 62}" y="242" width="38" height="28" fill="hsl(${(seed + row) * 40} 40% 74%)"/>`)
  return picture(640, 420, `
    <rect width="640" height="420" fill="hsl(${205 + (seed % 3) * 8} 55% 86%)"/><rect y="340" width="640" height="80" fill="#b9bcc4"/>
    <rect x="30" y="60" width="580" height="290" fill="#e9e4dc"/><rect x="30" y="110" width="580" height="70" fill="${brand(seed)}"/>
    ${label(name, 320, 158, 36, '#fff')}
    <rect x="50" y="196" width="290" height="146" fill="#cfe0ea"/>${posters.join('')}
    <rect x="362" y="196" width="96" height="154" fill="#9fb6c6"/><path d="M410 196v154" stroke="#e9e4dc" stroke-width="5"/>
    <rect x="480" y="196" width="110" height="146" fill="#cfe0ea"/><circle cx="535" cy="326" r="30" fill="#6c9a5b"/><rect x="517" y="332" width="36" height="26" fill="#a5694a"/>`)
}

/** The towers of a residential community. */
export function towers(seed: number): string {
  // Towers stand on the ground line at y 350 and grow upwards by 22 a floor. Nine floors put the
  // roof at 350 - 198 = 152; the tallest that the seeds below give, twelve floors, reaches 86.
  const tower = (x: number, floors: number, width: number) => {
    const top = 350 - floors * 22
    // One column of windows for each full 24 units of width: a tower 130 wide gets five, the last
    // ending 117 from its left edge. The rows are counted from the roof down.
    const windows = Array.from({ length: floors }, (_, floor) =>
      Array.from({ length: Math.floor(width / 24) }, (__, column) => `<rect x="${x + 8 + column * 24}" y="${top + 8 + floor * 22}" width="13" height="11"/>`).join(''))
    // The lightness depends on `x`, not on the seed, so the towers differ slightly in shade: 72%
    // at x 48 and 78% at x 504.
    return `<rect x="${x}" y="${top}" width="${width}" height="${350 - top}" fill="hsl(${28 + (seed % 5) * 6} 38% ${78 - (x % 7)}%)"/><g fill="#8fb0c9">${windows.join('')}</g>`
  }
  // Radii run from 24 to 32. With seed 2, tree 5 gets 24 + 10 % 9 = 25. The trees are painted last
  // and so cover the feet of the towers.
  const trees = Array.from({ length: 9 }, (_, tree) => `<circle cx="${30 + tree * 72}" cy="${352 + (tree % 2) * 8}" r="${24 + (tree * seed) % 9}" fill="hsl(${98 + tree * 4} 34% 46%)"/>`)
  return picture(640, 420, `
    <rect width="640" height="420" fill="hsl(${200 + (seed % 4) * 5} 62% 84%)"/>
    ${tower(48, 9 + (seed % 4), 130)}${tower(222, 12 - (seed % 3), 106)}${tower(376, 8 + (seed % 5), 96)}${tower(504, 10, 104)}
    <rect y="350" width="640" height="70" fill="#a9c08e"/>${trees.join('')}`)
}

/** A school with its flag and playground. */
export function schoolhouse(seed: number): string {
  // Hue and lightness follow different remainders, which makes twelve walls. Seed 6 gives hue 208
  // (6 % 4 = 2) at 70% (6 % 3 = 0).
  const wall = `hsl(${[18, 38, 208, 8][seed % 4]} 42% ${70 + (seed % 3) * 5}%)`
  // Three rows of eleven. Column 5 would lie at x 302 to 332, in the middle block with the clock
  // and the door, so it yields an empty text; the other panes keep their places because the index
  // still counts it.
  const windows = Array.from({ length: 33 }, (_, pane) => pane % 11 === 5 ? '' : `<rect x="${62 + (pane % 11) * 48}" y="${150 + Math.floor(pane / 11) * 58}" width="30" height="34"/>`)
  return picture(640, 420, `
    <rect width="640" height="420" fill="hsl(${202 + (seed % 4) * 5} 62% 86%)"/><rect y="336" width="640" height="84" fill="#9bbf86"/>
    <rect x="44" y="134" width="552" height="204" fill="${wall}"/><rect x="272" y="96" width="96" height="242" fill="#fbf7f0"/>
    <g fill="#86acc6">${windows.join('')}</g><circle cx="320" cy="134" r="20" fill="#fff" stroke="#5b6472" stroke-width="5"/><path d="M320 122v12h9" stroke="#5b6472" stroke-width="4" fill="none"/>
    <rect x="292" y="268" width="56" height="70" fill="#7b5b45"/><path d="M320 268v70" stroke="#fbf7f0" stroke-width="3"/>
    <ellipse cx="320" cy="392" rx="290" ry="34" fill="none" stroke="#c9694f" stroke-width="26"/><ellipse cx="320" cy="392" rx="290" ry="34" fill="none" stroke="#fff" stroke-width="1.5"/>
    <path d="M560 346V206" stroke="#d8dbe2" stroke-width="5"/><path d="M560 208h40v26h-40z" fill="#d9453b"/>`)
}

type Room = 'living' | 'bedroom' | 'kitchen' | 'bathroom' | 'balcony'

/** A furnished room. `style` sets the colours, so that the rooms of one home go together. */
export function room(kind: Room, style: number): string {
  // The three lists have five colours each and are read with the same `style`, so there are five
  // fixed schemes, and style 5 looks like style 0.
  const wall = of(['#f1ece3', '#e6ecf1', '#f3e8e2', '#e8eee6', '#f2efe9'], style)
  const accent = of(['#5f7d95', '#c98a5e', '#6f8f78', '#8c7aa6', '#b46a5c'], style)
  const wood = of(['#c9a57c', '#b98b62', '#d3b594', '#a97f5c', '#c2a184'], style)
  // `x` and `y` mark the middle of the pot's rim. The pot reaches 52 below it, so a plant at y 440
  // stands on the floor at 492.
  const plant = (x: number, y: number) =>
    `<path d="M${x} ${y}c-8-50-46-60-60-54 8 34 34 52 60 54 8-58 44-74 64-66-6 40-34 62-64 66-2-70 4-96 8-112" fill="#6f9a62"/><path d="M${x - 26} ${y}h52l-8 52h-36z" fill="#e9e4dc"/>`
  // The curtains reach 44 beyond the window on both sides: `pane(430, 250)` takes up x 386 to 724.
  // The hills outside end on the lower frame, as 240 - 14 - 18 + 92 = 300; changing one of these
  // numbers means adjusting the others.
  const pane = (x: number, width: number) => `
    <rect x="${x}" y="70" width="${width}" height="230" fill="#cfe5f4"/><path d="M${x} 240q${width / 4}-46 ${width / 2}-14t${width / 2}-18v92h-${width}z" fill="#a9c79b"/>
    <path d="M${x + width / 2} 70v230M${x} 150h${width}" stroke="#fff" stroke-width="8"/><rect x="${x}" y="70" width="${width}" height="230" fill="none" stroke="#fff" stroke-width="12"/>
    <path d="M${x - 44} 52h66c2 90-8 190-18 280h-48zM${x + width - 22} 52h66v280h-48c-10-90-20-190-18-280z" fill="${accent}" opacity=".55"/>`
  // Functions, so that only the requested room is built. The `Record` type makes the compiler
  // demand a drawing for each new kind of `Room`.
  const inside: Record<Room, () => string> = {
    living: () => `${pane(430, 250)}
      <rect x="120" y="110" width="170" height="110" fill="#fff"/><path d="M132 208l46-52 34 34 26-24 40 42z" fill="${accent}" opacity=".7"/>
      <ellipse cx="350" cy="520" rx="300" ry="52" fill="${accent}" opacity=".28"/>
      <rect x="84" y="290" width="330" height="110" rx="26" fill="${accent}"/><rect x="60" y="360" width="378" height="92" rx="24" fill="${accent}"/><path d="M104 372h140v42H104zM254 372h140v42H254z" fill="#fff" opacity=".24"/>
      <rect x="230" y="478" width="210" height="20" rx="8" fill="${wood}"/><path d="M250 498v42M420 498v42" stroke="${wood}" stroke-width="10"/>${plant(700, 440)}`,
    // The order of painting makes the bed: headboard, mattress, pillows, and then the blanket from
    // y 400 down.
    bedroom: () => `${pane(500, 190)}
      <rect x="90" y="220" width="350" height="150" rx="18" fill="${wood}"/><rect x="78" y="340" width="374" height="150" rx="20" fill="#fff"/>
      <rect x="112" y="310" width="140" height="60" rx="20" fill="#fdfdfd" stroke="#e1e1e1"/><rect x="276" y="310" width="140" height="60" rx="20" fill="#fdfdfd" stroke="#e1e1e1"/>
      <path d="M78 400h374v74a20 20 0 0 1-20 20H98a20 20 0 0 1-20-20z" fill="${accent}"/><rect x="470" y="390" width="86" height="90" rx="6" fill="${wood}"/>
      <path d="M513 390v-44" stroke="#8d8d8d" stroke-width="6"/><path d="M480 346l14-48h38l14 48z" fill="#fbe8b4"/>`,
    // The 22 tiles form two rows of eleven, ending at y 306, above the worktop that starts at 322.
    kitchen: () => `
      <path d="M60 80h250v130H60zM490 80h250v130H490z" fill="${accent}"/><path d="M185 80v130M615 80v130" stroke="${wall}" stroke-width="5"/>
      <path d="M340 80h120l26 100H314z" fill="#c9ced4"/><g fill="#fff" opacity=".65">${Array.from({ length: 22 }, (_, tile) => `<rect x="${64 + (tile % 11) * 62}" y="${222 + Math.floor(tile / 11) * 46}" width="54" height="38"/>`).join('')}</g>
      <rect x="40" y="322" width="720" height="22" fill="#f7f7f5"/><rect x="60" y="344" width="680" height="176" fill="${accent}"/><path d="M230 344v176M400 344v176M570 344v176" stroke="${wall}" stroke-width="5"/>
      <rect x="330" y="306" width="140" height="16" rx="4" fill="#3b3f46"/><path d="M620 322v-44c0-22 34-22 34 0v10" stroke="#aeb6bd" stroke-width="9" fill="none"/>
      <path d="M130 322v-42h54v42z" fill="#e2574c"/><rect x="246" y="378" width="138" height="108" rx="8" fill="#2f3338" opacity=".55"/>`,
    // The 40 tiles form four rows of ten. The last row ends at 4 + 3 × 108 + 102 = 430, exactly
    // where the floor begins.
    bathroom: () => `
      <g fill="#fff" opacity=".5">${Array.from({ length: 40 }, (_, tile) => `<rect x="${4 + (tile % 10) * 80}" y="${4 + Math.floor(tile / 10) * 108}" width="74" height="102"/>`).join('')}</g>
      <rect x="100" y="90" width="190" height="190" rx="95" fill="#dcebf3" stroke="${wood}" stroke-width="10"/><rect x="80" y="336" width="230" height="26" rx="6" fill="#fff"/><rect x="96" y="362" width="198" height="130" fill="${wood}"/><path d="M195 336v-34h34" stroke="#aeb6bd" stroke-width="9" fill="none"/>
      <path d="M420 350h310v70a80 80 0 0 1-80 80H500a80 80 0 0 1-80-80z" fill="#fff"/><rect x="404" y="336" width="342" height="24" rx="12" fill="#fff"/><path d="M690 336V130h-70v22" stroke="#aeb6bd" stroke-width="9" fill="none"/><path d="M596 152h48l10 18h-68z" fill="#aeb6bd"/>`,
    // The sky covers the whole wall down to the floor at y 430, which turns the shared room into
    // an outdoor one. The 21 bars stand 40 apart, from x 0 to 800.
    balcony: () => `
      <rect width="800" height="430" fill="#cfe5f4"/><path d="M0 300h90V190h80v80h70V150h90v140h80V210h100v70h80V170h70v120h140v150H0z" fill="#9fb9cb"/><circle cx="640" cy="96" r="42" fill="#fff4cf"/>
      <path d="M0 300h800" stroke="#5b6472" stroke-width="12"/><path d="${Array.from({ length: 21 }, (_, bar) => `M${bar * 40} 300v130`).join('')}" stroke="#5b6472" stroke-width="5"/>
      <path d="M150 360h150v70H150z" fill="${accent}"/><path d="M140 330h22v130h-22zM290 330h22v130h-22z" fill="${wood}"/><ellipse cx="410" cy="420" rx="66" ry="14" fill="${wood}"/><path d="M410 420v80" stroke="${wood}" stroke-width="10"/>${plant(640, 430)}`,
  }
  // Wall and floor come first and the furniture is painted over them, so drawings in `inside` have
  // to reckon with the floor's edge at y 430.
  return picture(800, 600, `<rect width="800" height="600" fill="${wall}"/><rect y="430" width="800" height="170" fill="${wood}"/><path d="M0 470h800M0 520h800M0 570h800" stroke="#fff" opacity=".22" stroke-width="3"/>${inside[kind]()}`)
}

/** A floor plan: the bedrooms above, the other rooms and a balcony below. */
export function floorPlan(bedrooms: number, bathrooms: number): string {
  // `free` is the width that stays visible once later rooms are painted over this one; the name is
  // centred in it. The type shrinks below 24 only when `free` is under about 110.
  const area = (name: string, x: number, y: number, width: number, height: number, colour: string, free = width) =>
    `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${colour}" stroke="#3a3f47" stroke-width="9"/>
     <path d="M${x + 14} ${y + height}a40 40 0 0 1 40-40v40z" fill="#fff" stroke="#8d949e" stroke-width="2"/>${label(name, x + free / 2 + 8, y + height / 2, Math.min(24, free / 4.6), '#4a4f57')}`
  // The bedrooms share the 680 units equally: three get about 227 each. There are five names, so
  // one to five bedrooms fill the row; with none the row is empty and this width goes unused.
  const width = 680 / bedrooms
  const above = ['主卧', '次卧', '儿童房', '书房', '客房'].slice(0, bedrooms).map((name, index) =>
    area(name, 60 + index * width, 50, width, 210, index ? '#f3ead9' : '#f6e2cc'))
  // Bathrooms line up from the right wall towards the left: the first at x 630, the second at 520.
  const baths = Array.from({ length: bathrooms }, (_, index) => area('卫', 630 - index * 110, 260, 110, 120, '#d8e8ef'))
  // The living room must be painted before the bathrooms and the kitchen, which cover its right
  // side. Its name avoids the wider of the two: two bathrooms take 220, more than the kitchen's
  // 160, leaving 460 and a centre at x 60 + 230 + 8 = 298.
  return picture(800, 600, `<rect width="800" height="600" fill="#fff"/>${above.join('')}
    ${area('客厅', 60, 260, 680, 220, '#f8f4ec', 680 - Math.max(160, bathrooms * 110))}${baths.join('')}${area('厨房', 580, 380, 160, 100, '#e4eddc', 170)}
    <rect x="60" y="480" width="420" height="66" fill="#e9f0f4" stroke="#3a3f47" stroke-width="5"/>${label('阳台', 270, 521, 22, '#4a4f57')}`)
}

/** A poster's cover with its heading. */
export const cover = (heading: string, seed: number) =>
  picture(750, 850, `
    <defs><linearGradient id="sky" x2=".4" y2="1"><stop stop-color="hsl(${(seed * 53) % 360} 72% 58%)"/><stop offset="1" stop-color="hsl(${(seed * 53 + 50) % 360} 68% 34%)"/></linearGradient></defs>
    <rect width="750" height="850" fill="url(#sky)"/><circle cx="${560 - (seed % 3) * 160}" cy="210" r="90" fill="#fff" opacity=".28"/>
    <path d="M0 700l120-160 90 90 130-210 140 190 110-120 160 170v190H0z" fill="#fff" opacity=".16"/>
    ${label(heading, 375, 420, 68, '#fff')}`)
