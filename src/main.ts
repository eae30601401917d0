import 'virtual:uno.css'
import { createSSRApp } from 'vue'
import App from './App.vue'
import { installComponents } from './components/global'
import { installDirectives } from './composables/useThrottle'
import { createStores } from './store'
import { installNavigationGuard } from './utils/navigation'

export function createApp() {
  const app = createSSRApp(App)
  app.use(createStores())
  installNavigationGuard()
  installDirectives(app)
  installComponents(app)
  return { app }
}
