import { reactive, readonly } from 'vue'

const measures = reactive({
  /** Window and screen sizes, status bar and safe areas as the app found them at its start. */
  windowInfo: {} as Partial<UniApp.GetWindowInfoResult>,
  /** Height in pixels of the status bar with a page's own title bar below it. */
  navbarHeight: 48,
  /** Where sticky headers stop, in pixels from the top. */
  stickyTop: 0,
})

/** What pages with a title bar of their own place their content by: `:style="{ paddingTop: `${appWindow.navbarHeight}px` }"`. */
export const appWindow = readonly(measures)

export function measureWindow(): void {
  measures.windowInfo = uni.getWindowInfo()
  measures.navbarHeight = 48 + (measures.windowInfo.statusBarHeight ?? 0)
}
