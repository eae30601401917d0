import type { Courseware } from '@/api/courseware'

const colours: Record<string, string> = {
  sales_skill: '#4C6DFE', law: '#F5222D', product: '#00B576', service: '#FCBC3B', marketing: '#FF6B9D', other: '#909399',
}

export const categoryColour = ({ category = '' }: Courseware): string => colours[category] ?? '#909399'
