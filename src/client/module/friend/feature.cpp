/*
 * Registers the friends' screen by pairing its view with its proxy.
 */
#include "runtime/Feature.h"

#include "module/friend/FriendProxy.h"
#include "module/friend/FriendView.h"

const Feature friendFeature =
    screen<FriendView, FriendProxy>({.stem = "Friend", .title = "我的好友", .life = Feature::eachLogin});
