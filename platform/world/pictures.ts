/** Small drawings that stand in for photographs. Each is an SVG text; `seed` varies it. */

const picture = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`

const escaped = (text: string) => text.replace(/[<>&"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

const label = (text: string, x: number, y: number, size: number, colour: string) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="600" fill="${colour}" text-anchor="middle" font-family="sans-serif">${escaped(text)}</text>`

const of = <Item>(items: Item[], seed: number): Item => items[seed % items.length]

const brand = (seed: number) => of(['#4c6dfe', '#2f8f7f', '#d9653b', '#7a5bd6', '#b8443c', '#2d4782'], seed)

export function portrait(seed: number, woman: boolean): string {
  const skin = of(['#f2cba8', '#f6d7ba', '#e8b98f'], seed)
  const hair = of(['#2b2320', '#3a2c26', '#1f1d24'], seed)
  const suit = of(['#33415c', '#4c6dfe', '#5b6472', '#7a4e5f', '#2f6f6a'], seed)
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

export const logo = (name: string, seed: number) =>
  picture(240, 240, `<rect width="240" height="240" fill="${brand(seed)}"/>
    <path d="M44 122l76-62 76 62v12l-76-60-76 60z" fill="#fff"/>${label(name.slice(0, 2), 120, 186, 52, '#fff')}`)

export function storefront(name: string, seed: number): string {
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
  const tower = (x: number, floors: number, width: number) => {
    const top = 350 - floors * 22
    const windows = Array.from({ length: floors }, (_, floor) =>
      Array.from({ length: Math.floor(width / 24) }, (__, column) => `<rect x="${x + 8 + column * 24}" y="${top + 8 + floor * 22}" width="13" height="11"/>`).join(''))
    return `<rect x="${x}" y="${top}" width="${width}" height="${350 - top}" fill="hsl(${28 + (seed % 5) * 6} 38% ${78 - (x % 7)}%)"/><g fill="#8fb0c9">${windows.join('')}</g>`
  }
  const trees = Array.from({ length: 9 }, (_, tree) => `<circle cx="${30 + tree * 72}" cy="${352 + (tree % 2) * 8}" r="${24 + (tree * seed) % 9}" fill="hsl(${98 + tree * 4} 34% 46%)"/>`)
  return picture(640, 420, `
    <rect width="640" height="420" fill="hsl(${200 + (seed % 4) * 5} 62% 84%)"/>
    ${tower(48, 9 + (seed % 4), 130)}${tower(222, 12 - (seed % 3), 106)}${tower(376, 8 + (seed % 5), 96)}${tower(504, 10, 104)}
    <rect y="350" width="640" height="70" fill="#a9c08e"/>${trees.join('')}`)
}

/** A poster's cover with its heading. */
export const cover = (heading: string, seed: number) =>
  picture(750, 850, `
    <defs><linearGradient id="sky" x2=".4" y2="1"><stop stop-color="hsl(${(seed * 53) % 360} 72% 58%)"/><stop offset="1" stop-color="hsl(${(seed * 53 + 50) % 360} 68% 34%)"/></linearGradient></defs>
    <rect width="750" height="850" fill="url(#sky)"/><circle cx="${560 - (seed % 3) * 160}" cy="210" r="90" fill="#fff" opacity=".28"/>
    <path d="M0 700l120-160 90 90 130-210 140 190 110-120 160 170v190H0z" fill="#fff" opacity=".16"/>
    ${label(heading, 375, 420, 68, '#fff')}`)
