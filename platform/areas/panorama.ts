import { readFileSync } from 'node:fs'
import type { Api } from '../api'

/** Stands in for the operator's panorama viewer. */
export function panoramaArea(api: Api): void {
  const page = readFileSync(new URL('./panorama.html', import.meta.url), 'utf8')
  api.get('/panorama/', ({ reply }) => {
    void reply.type('text/html; charset=utf-8')
    return page
  }, { address: true })
}
