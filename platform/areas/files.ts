/*
 * Takes in uploaded files and gives them out again under their stored addresses. The upload routes
 * share one reader, which checks the form and yields type and bytes; the files store then keeps
 * them and makes the record that is answered. The profile route works the other way, from address
 * to bytes, whole or in part.
 */
import { type Api, type Call, Refusal } from '../api'
import { cover } from '../world/pictures'
import type { World } from '../world'

/** Uploads, and the addresses under which stored files are loaded. */
export function filesArea(api: Api, { files }: World): void {
  // Reads one file from the form, and only under the field name "file". Reading fails when the
  // file passes the size limit, which becomes a refusal, and an empty file is refused too, so
  // callers get at least one byte.
  const receive = async ({ request }: Call) => {
    const part = request.isMultipart() ? await request.file() : undefined
    if (part?.fieldname !== 'file') throw new Refusal('请选择要上传的文件')
    const data = await part.toBuffer().catch(() => { throw new Refusal('文件过大') })
    if (!data.length) throw new Refusal('文件内容为空')
    return { type: part.mimetype, data }
  }
  const upload = async (call: Call) => {
    const { type, data } = await receive(call)
    return files.record(files.add(type, data).fileId)
  }

  api.post('/api/agent/common/uploadAnonFile', upload, { anyOrigin: true })
  api.post('/api/user/common/uploadAnonFile', upload)
  api.post('/api/agent/message/uploadMsgFile', upload)

  /** A video comes with a picture from it. Nothing here reads videos, so the picture is drawn. */
  api.post('/api/agent/common/uploadAnonVideo', async (call) => {
    const { type, data } = await receive(call)
    // Checked before anything is added, so a refused upload leaves neither video nor picture in
    // the store.
    if (!type.startsWith('video/')) throw new Refusal('请上传视频文件')
    return {
      video: files.record(files.add(type, data).fileId),
      screenshot: files.record(files.add('image/svg+xml', cover('视频封面', data.length)).fileId),
    }
  })

  /** Players ask for a video in pieces, and posters draw pictures of another origin. */
  api.get('/profile/*', ({ request, reply }) => {
    // The query is cut off, because files are known by their path alone.
    const file = files.at(request.url.slice(request.url.indexOf('/profile/')).split('?')[0])
    void reply.header('access-control-allow-origin', '*').header('x-content-type-options', 'nosniff')
    if (!file) return reply.status(404).send('No such file')
    const { data, type } = file
    void reply.type(type).header('accept-ranges', 'bytes')
    // Understands one range with a start. Of 1000 bytes, "bytes=900-" gives 900 to 999 and
    // "bytes=0-99" the first hundred. Other forms leave from undefined, and the whole file is
    // sent.
    const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? []
    if (!from || Number(from) >= data.length) return reply.send(data)
    // The end counts as part of the range, hence the + 1 for subarray, and is held to the last
    // byte when more is asked for.
    const end = Math.min(to ? Number(to) : data.length - 1, data.length - 1)
    return reply.status(206).header('content-range', `bytes ${from}-${end}/${data.length}`).send(data.subarray(Number(from), end + 1))
  }, { address: true })
}
