#include "runtime/Feature.h"

#include "model/Cmd.h"
#include "module/playerBook/PlayerBookView.h"
#include "runtime/ModuleWindow.h"

namespace {
// It only asks: the squad's proxy files all answers in `Squad`, for the book too.
struct PlayerBookProxy : BaseProxy {
  PlayerBookProxy() : BaseProxy("PlayerBookProxy") {}
  void connection(const OpenBody& body) override {
    BaseProxy::connection(body);
    sendData(Cmd::GET_PLAYER_BUFF_XMLID_LIST);
  }
};
}  // namespace

const Feature playerBookFeature = screen<PlayerBookView, PlayerBookProxy>(
    {.stem = "PlayerBook", .frame = {.isTopResourceShow = false, .isMainUIShow = false, .isMaskShow = false}});
const ModuleWindow playerBookWindow("PlayerBookModule", Showroom::open<Grass3DView>);
