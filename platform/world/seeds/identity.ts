const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/** An identity number that passes the check of its last character. */
export function idCardNo(seed: number): string {
  const digits = `32050519${60 + (seed % 40)}0${1 + (seed % 9)}1${seed % 10}${String(seed % 1000).padStart(3, '0')}`
  const sum = [...digits].reduce((total, digit, index) => total + Number(digit) * weights[index], 0)
  return digits + '10X98765432'[sum % 11]
}
