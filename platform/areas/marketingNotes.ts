/*
 * Lists, opens and saves the articles that agents write. Own lists, reading and saving go by the
 * user, not by the company, while the hot list asks for no user at all.
 */
import type { Api } from '../api'
import { page } from '../records'
import type { World } from '../world'

/** What agents write for their customers. */
export function marketingNotesArea(api: Api, { marketingNotes }: World): void {
  const path = '/api/agent/article'
  api.post(`${path}/listMyArticleByPage`, ({ input, user }) => page(marketingNotes.own(user.id, input), input, marketingNotes.record))
  api.post(`${path}/listHotArticleByPage`, ({ input }) => page(marketingNotes.hot(input), input, marketingNotes.record))
  api.get(`${path}/getArticle`, ({ input, user }) => marketingNotes.record(marketingNotes.read(input.id, user.id)))
  api.post(`${path}/saveArticle`, ({ input, user }) => {
    const { id } = marketingNotes.save(user.id, input)
    // The new id is told only if the store says so; otherwise saving answers null.
    return marketingNotes.tellsId ? id : null
  })
}
