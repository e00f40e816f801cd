/*
 * Declares the VIP screen from its view and proxy.
 */
#include "runtime/Feature.h"

#include "module/vipDetail/VipDetailProxy.h"
#include "module/vipDetail/VipDetailView.h"

const Feature vipDetailFeature = screen<VipDetailView, VipDetailProxy>({.stem = "VipDetail", .title = "VIP特权"});
