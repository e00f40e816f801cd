/*
 * Registers the message screen with its mediator, proxy and title.
 */
#include "runtime/Feature.h"

#include "module/message/MessageMediator.h"
#include "module/message/MessageProxy.h"

const Feature messageFeature =
    screen<MessageMediator, MessageProxy>({.stem = "Message", .title = "邮件", .life = Feature::eachLogin});
