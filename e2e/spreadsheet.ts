import { readFileSync } from 'node:fs'
import { inflateRawSync } from 'node:zlib'

/** The parts of a zip archive, found by the directory at its end, as texts. */
function unzip(archive: Buffer): Map<string, string> {
  const parts = new Map<string, string>()
  const end = archive.lastIndexOf('PK\x05\x06')
  let entry = archive.readUInt32LE(end + 16)
  for (let left = archive.readUInt16LE(end + 10); left > 0; left--) {
    const [nameLength, extraLength, noteLength] = [28, 30, 32].map((at) => archive.readUInt16LE(entry + at))
    const name = archive.toString('utf8', entry + 46, entry + 46 + nameLength)
    const local = archive.readUInt32LE(entry + 42)
    const start = local + 30 + archive.readUInt16LE(local + 26) + archive.readUInt16LE(local + 28)
    const packed = archive.subarray(start, start + archive.readUInt32LE(entry + 20))
    parts.set(name, (archive.readUInt16LE(entry + 10) ? inflateRawSync(packed) : packed).toString())
    entry += 46 + nameLength + extraLength + noteLength
  }
  return parts
}

/** The rows of an .xlsx file's first sheet, as a spreadsheet program shows them. */
export function readSheet(path: string): string[][] {
  const parts = unzip(readFileSync(path))
  const texts = [...parts.get('xl/sharedStrings.xml')!.matchAll(/<t[^>]*>([^<]*)<\/t>/g)].map(([, text]) => text)
  return [...parts.get('xl/worksheets/sheet1.xml')!.matchAll(/<row .*?<\/row>/g)].map(([row]) =>
    [...row.matchAll(/<c ([^>]*)><v>([^<]*)<\/v>/g)].map(([, attributes, value]) => (attributes.includes('t="s"') ? texts[Number(value)] : value)))
}
