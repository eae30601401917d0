/** Builds the app: `node scripts/build.mjs h5` for the browser, `… app` for Android and iOS. */
import { spawnSync } from 'node:child_process'

const [platform = 'h5', folder] = process.argv.slice(2)
// CI=1 keeps the framework's build from reporting home.
const env = { ...process.env, CI: '1', NODE_ENV: 'production', ...(folder && { UNI_OUTPUT_DIR: folder }) }
const { status } = spawnSync('npx', ['uni', 'build', '-p', platform], { stdio: 'inherit', env })
process.exit(status ?? 1)
