/*
 * Registers the hub with its mediator and proxy, and sets what the frame around it shows.
 */
#include "runtime/Feature.h"

#include "module/mainScreen/MainScreenMediator.h"
#include "module/mainScreen/MainScreenProxy.h"

// `isHome` marks the screen to which the others return, which is why it has no back button. The
// mask is off because the town scene lies behind this screen and belongs to it. Role info, notice,
// menu and chat stay on, and unlike the mail and stake screens it is given no title.
const Feature mainScreenFeature = screen<MainScreenMediator, MainScreenProxy>({.stem = "MainScreen",
                                                                               .life = Feature::eachLogin,
                                                                               .isHome = true,
                                                                               .frame = {.isPlayScene = true,
                                                                                         .isTopRoleInfoShow = true,
                                                                                         .isTopBackBtnShow = false,
                                                                                         .isTopNoticeShow = true,
                                                                                         .isMenuSprShow = true,
                                                                                         .isMainUITouched = true,
                                                                                         .isMaskShow = false,
                                                                                         .isChatShow = true}});
