export enum MailType {
  Automation = 'automation',
  Notify = 'notify',
  System = 'system',
  VerifyCode = 'verifyCode',
  ResetPassword = 'resetPassword',
  Invite = 'invite',
  Common = 'common',
  ExportBase = 'exportBase',
  CollaboratorCellTag = 'collaboratorCellTag',
  CollaboratorMultiRowTag = 'collaboratorMultiRowTag',
  NotifyMerge = 'notifyMerge',
  WaitlistInvite = 'waitlistInvite',
  /** A mail from an action of a workflow. */
  AutomationSendEmailAction = 'automationSendEmailAction',
  /** A mail from a call of `sendEmail`. */
  ApiSendEmailAction = 'apiSendEmailAction',
}

/** The purpose of a code that is sent by mail. */
export enum EmailVerifyCodeType {
  Signup = 'signup',
  Signin = 'signin',
  ChangeEmail = 'changeEmail',
  DomainVerification = 'domainVerification',
}

export enum MailBodyType {
  Markdown = 'markdown',
  Html = 'html',
}
