/*
 * Declares the trade screen with TradeMediator in charge of it.
 */
#include "runtime/Feature.h"

#include "module/trade/TradeMediator.h"

const Feature tradeFeature = screen<TradeMediator>({.stem = "Trade", .title = "拍卖行"});
