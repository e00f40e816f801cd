/*
 * Describes the shop screen, with its mediator, title and life.
 */
#include "runtime/Feature.h"

#include "module/shop/ShopMediator.h"

const Feature shopFeature = screen<ShopMediator>({.stem = "Shop", .title = "商城", .life = Feature::wholeRun});
