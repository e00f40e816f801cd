/*
 * Registers the mail screen with its view and its proxy.
 */
#include "runtime/Feature.h"

#include "module/mail/MailProxy.h"
#include "module/mail/MailView.h"

const Feature mailFeature = screen<MailView, MailProxy>({.stem = "Mail", .title = "邮件", .life = Feature::eachLogin});
