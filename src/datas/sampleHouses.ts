/** New houses of which nothing is known: they hold the places on a recommended customer's page, which asks no platform. */
export const sampleHouses = Object.freeze([1, 2, 3, 4, 5].map((id) => ({ id })))
