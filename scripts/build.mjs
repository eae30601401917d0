/**
 * Builds the app: `node scripts/build.mjs h5` for the browser, `… app` for Android and iOS, into `dist/build` or a folder that
 * is named after it. With `--test` it is the tests' own build in `dist/test`, which knows nothing of `.env.production.local`.
 */
import { spawnSync } from 'node:child_process'
import { parseArgs } from 'node:util'

const { values: { test }, positionals } = parseArgs({ options: { test: { type: 'boolean' } }, allowPositionals: true })
const [platform = 'h5', folder = test && `dist/test/${platform}`] = positionals
// CI=1 keeps the framework's build from reporting home.
const env = { ...process.env, CI: '1', NODE_ENV: 'production', ...(folder && { UNI_OUTPUT_DIR: folder }) }
const options = ['build', '-p', platform, ...(test ? ['--mode', 'test'] : [])]
const { status } = spawnSync(process.execPath, ['node_modules/@dcloudio/vite-plugin-uni/bin/uni.js', ...options], { stdio: 'inherit', env })
process.exit(status ?? 1)
