/**
 * The typing into an address that has a place on the map: `const typeAddress = typedAddress(form, 'address', 'posX', 'posY')`.
 * Details may be added to an address that was picked or loaded; once the text no longer contains it, the place is not its
 * own any more and goes. It comes back with the text.
 */
export function typedAddress<Form extends object>(form: Form, ...fields: [text: keyof Form, longitude: keyof Form, latitude: keyof Form]) {
  let picked: unknown[] = []
  let written: unknown[] = []
  return (text: string): void => {
    const held = fields.map((field) => form[field])
    // Whoever else has written an address since has picked or loaded it.
    if (held.some((value, index) => value !== written[index])) picked = held
    const [address, ...position] = picked
    written = [text, ...(text.includes(String(address ?? '')) ? position : ['', ''])]
    Object.assign(form, Object.fromEntries(fields.map((field, index) => [field, written[index]])))
  }
}
