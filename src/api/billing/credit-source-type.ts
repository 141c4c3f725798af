/** The purposes for which credits are spent. */
export enum CreditSourceType {
  AutomationAIAction = 'automation_ai_action',
  AIGeneration = 'ai_generation',
  FieldAIGeneration = 'field_ai_generation',
  AIChat = 'ai_chat',
  AppGeneration = 'app_generation',
  Scrape = 'scrape',
  ApiProxy = 'api_proxy',
  Routine = 'routine',
  AppIntegration = 'app_integration',
}
