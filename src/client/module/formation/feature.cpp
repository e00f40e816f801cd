/*
 * Joins the mediator and proxy of the line-up editor into one feature of the module runtime, which
 * the dealing of the cards and the tactics board's way back rely on.
 */
#include "runtime/Feature.h"

#include "module/formation/FormationMediator.h"
#include "module/formation/FormationProxy.h"

// The card screen opens it under the name "FormationModule".
const Feature formationFeature = screen<FormationMediator, FormationProxy>({.stem = "Formation",
                                                                            .title = "阵容",
                                                                            .life = Feature::eachLogin,
                                                                            .isUseCache = false,
                                                                            .frame = {.isTopShow = false}});
