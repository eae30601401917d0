import { restartAt } from '@/utils/navigation'

/** The login page lies below the pages that it leads to, unless one of them was opened by its address. */
export function returnToLogin(): void {
  const below = getCurrentPages().length - 1
  if (below) uni.navigateBack({ delta: below })
  else restartAt('/pages/login/index')
}
