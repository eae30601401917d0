/** `npm start`: installs what is missing, then runs the local platform and the app. */
import { spawn } from 'node:child_process'
import { installPackages } from './install.mjs'

installPackages()
const child = spawn('npx', ['tsx', 'scripts/develop.ts'], { stdio: 'inherit', env: { ...process.env, CI: '1' } })
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal))
child.on('exit', (code) => process.exit(code ?? 0))
