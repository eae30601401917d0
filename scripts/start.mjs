/** `npm start`: installs what is missing, then runs the local platform and the app. */
import { installPackages } from './install.mjs'

installPackages()
const { tsImport } = await import('tsx/esm/api')
await tsImport('./develop.ts', import.meta.url)
