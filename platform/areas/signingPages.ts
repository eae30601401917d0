/*
 * Answers links with complete HTML pages. Showing a page and acting on it share one handler: a GET
 * passes on no answer, while a POST passes the value of the pressed button. The page's script
 * ignores the HTML that the POST returns and reloads the address, so what the person sees next
 * comes from a new GET.
 */
import { type Api, type Call, Refusal } from '../api'
import type { World } from '../world'
import { escaped } from '../world/pictures'

/**
 * The title is escaped here but the content goes in as it stands, so callers have to escape data
 * before they pass it.
 */
const page = (title: string, content: string): string => `<!doctype html><html lang="zh"><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>${escaped(title)}</title><style>
body { margin: 0 auto; max-width: 480px; padding: 24px 20px; font: 16px/1.6 sans-serif; color: #1f2430 }
h1 { font-size: 20px } p { margin: 8px 0 } a { color: #4c6dfe } small { color: #6b7280 }
button { width: 100%; height: 48px; margin-top: 16px; border: 1px solid #4c6dfe; border-radius: 8px; background: #4c6dfe; color: #fff; font-size: 16px }
button.quiet { background: #fff; color: #4c6dfe }</style></head><body><h1>${escaped(title)}</h1>${content}</body></html>`

/** Sent by a script: in a browser each page that a frame loads would be one more step on the way back. */
const form = (buttons: string): string => `<form method="post">${buttons}</form><script>
document.querySelector('form').onsubmit = async (event) => {
  event.preventDefault()
  await fetch(location.href, { method: 'POST', body: new URLSearchParams({ answer: event.submitter.value }) })
  location.reload()
}</script>`
/**
 * Escapes its text, so it takes names and messages straight from the data but cannot carry markup.
 */
const line = (text: string): string => `<p>${escaped(text)}</p>`

/** The plain pages behind the links for signing: whoever has the link needs no account. */
export function signingPages(api: Api, { esignContracts, esignSeals, organisation, files }: World): void {
  /** A page, also when there is nothing to show: nobody reads an envelope here. */
  const serve = (path: string, show: (token: string, answer: unknown) => string) => {
    const handle = ({ query, input, request, reply }: Call) => {
      // Set before anything can be refused, so that the refusal page below goes out as HTML too.
      void reply.type('text/html; charset=utf-8')
      try {
        // An answer counts only in a POST. Opening the link with "answer=sign" in its address
        // signs nothing.
        return show(String(query.token ?? ''), request.method === 'POST' ? input.answer : undefined)
      } catch (error) {
        // Refusals raised while showing or signing become a page with their message; other errors
        // go on to the caller.
        if (error instanceof Refusal) return page('无法继续', line(error.message))
        throw error
      }
    }
    api.get(path, handle, { address: true })
    api.post(path, handle, { address: true })
  }

  serve('/esign/sign', (token, answer) => {
    // The answer is applied before the contract is opened, so the page is built from the state
    // after it. A refusal here skips the rest and shows its message instead.
    if (answer === 'sign') esignContracts.sign(token)
    if (answer === 'refuse') esignContracts.refuse(token)
    const { contract, party } = esignContracts.open(token)
    // An obstacle is a text to show in place of the buttons; only without one can the party still
    // answer.
    const obstacle = esignContracts.obstacle(contract, party)
    return page(contract.taskTitle, [
      line(`合同编号：${contract.contractNo}`), line(`房屋标的：${contract.propertySummary}`), line(`交易金额：${contract.transactionPrice} 万元`),
      line(`签署方：${party.roleLabel} ${party.name}`), `<p><a href="${escaped(files.url(contract.template.fileId))}">查看合同原文</a></p>`,
      obstacle ? `<p><strong>${escaped(obstacle)}</strong></p>`
        : form('<button name="answer" value="sign">同意并签署</button><button class="quiet" name="answer" value="refuse">拒绝签署</button>'),
    ].join(''))
  })

  serve('/esign/company', (token, answer) => {
    const authorisation = esignSeals.authorisedBy(token)
    if (!authorisation) throw new Refusal('认证链接无效')
    // The company comes from the authorisation that the token led to, never from the input.
    if (answer === 'confirm') esignSeals.authorise(authorisation.companyId)
    return page('企业实名认证', line(organisation.company(authorisation.companyId)!.companyName) + (authorisation.isDone
      ? '<p><strong>认证已完成</strong></p>' : form('<button name="answer" value="confirm">确认认证</button>')))
  })
}
