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
  /** Sent by an action of a workflow. */
  AutomationSendEmailAction = 'automationSendEmailAction',
  /** Sent by a call of `sendEmail`. */
  ApiSendEmailAction = 'apiSendEmailAction',
}

/** What a verification code that is sent by e-mail is good for. */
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
