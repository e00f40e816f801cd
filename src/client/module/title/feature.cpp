#include "runtime/Feature.h"

#include "model/Cmd.h"
#include "module/title/TitleMediator.h"

namespace {
// A list may come after the dialog has been closed.
struct TitleProxy : BaseProxy {
  TitleProxy() : BaseProxy("TitleProxy") {}
  std::vector<SocketInterest> listSocketInterests() override {
    return {{Cmd::GET_MY_TITLE_LIST, noted()}, {Cmd::GET_OTHER_TITLE_LIST, noted()}};
  }
};
}  // namespace

const Feature titleFeature =
    screen<TitleMediator, TitleProxy>({.stem = "Title", .kind = Feature::dialog, .isWayBack = false});
