/*
 * Registers the purchase dialog by its view and proxy, without a mediator class of its own.
 */
#include "runtime/Feature.h"

#include "module/buyEconomy/BuyEconomyProxy.h"
#include "module/buyEconomy/BuyEconomyView.h"

const Feature buyEconomyFeature = screen<BuyEconomyView, BuyEconomyProxy>(
    {.stem = "BuyEconomy", .life = Feature::eachLogin, .kind = Feature::dialog, .isWayBack = false});
