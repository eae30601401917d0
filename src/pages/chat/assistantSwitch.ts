import type { CompanyInfo } from '@/api/organisation'

/** Whether a company lets its people ask the assistant. One that says nothing does. */
export function hasAssistant(company: Partial<CompanyInfo> | null): boolean {
  const flag = company?.aiAssistantFlag ?? ''
  return flag === '' || Number(flag) === 1
}
