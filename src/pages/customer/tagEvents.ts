/** What the customer form and the page for the tags say to each other. Both events carry `CustomerTags`. */
export const EVENT_CUSTOMER_TAGS_ECHO = 'event_customer_tags_echo'
export const EVENT_CUSTOMER_TAGS_CHANGE = 'event_customer_tags_change'

export interface CustomerTags {
  tags: string[]
}
