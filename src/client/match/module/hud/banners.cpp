/*
 * Finds the banner of an id in a fixed table, waits for its delay and plays its clip once in the
 * middle of the match's UI layer. The clip comes from the shared pack "match_com", which is looked
 * up only when the delay is over.
 */
#include "match/module/hud/banners.h"

#include "match/module/hud/clips.h"
#include "model/Const.h"
#include "quick/SharedPacks.h"
#include "runtime/Layers.h"
#include "runtime/Screen.h"

namespace match {
namespace {
// The name serves twice: with "mc_" before it as the clip in the pack, and as it stands as the
// name of the node.
struct Banner {
  int id;
  const char* name;
  double fadeSeconds = 0.5, delayMs = 0;
};
// The numbers after a name are the fade in seconds, then the delay in milliseconds. The second
// half and both halves of added time begin 1.5 seconds late. A foul and both cards share one clip,
// but the cards take 3 seconds to fade and the foul 1.
constexpr Banner banners[] = {{Const::MATCH_FIRST_HALF_BEGIN, "effect_firstHalf_begin"},
                              {Const::MATCH_FIRST_HALF_END, "effect_firstHalf_end"},
                              {Const::MATCH_SECOND_HALF_BEGIN, "effect_secondHalf_begin", 0.5, 1500},
                              {Const::MATCH_SECOND_HALF_END, "effect_secondHalf_end"},
                              {Const::MATCH_ADDED_FIRST_HALF_BEGIN, "effect_firstHalf_OT_begin", 0.5, 1500},
                              {Const::MATCH_ADDED_FIRST_HALF_END, "effect_firstHalf_OT_end"},
                              {Const::MATCH_ADDED_SECOND_HALF_BEGIN, "effect_secondHalf_OT_begin", 0.5, 1500},
                              {Const::MATCH_ADDED_SECOND_HALF_END, "effect_secondHalf_OT_end"},
                              {Const::MATCH_POINT_MATCH_BEGIN, "effect_shootout_begin"},
                              {Const::MATCH_ALL_MATCH_END, "effect_overall_end"},
                              {Const::SPECIAL_goal, "effect_jinqiu", 3},
                              {Const::SPECIAL_foul, "effect_fangui", 1},
                              {Const::SPECIAL_yellow_card, "effect_fangui", 3},
                              {Const::SPECIAL_red_card, "effect_fangui", 3},
                              {Const::SPECIAL_offside, "effect_yuwei", 1}};

void playEffStep(const Banner& banner) {
  auto pack = the<SharedPacks>().find("match_com");
  // Without the pack the banner is dropped; it isn't tried again.
  if (!pack) return;
  // Measured as the clip starts, so a delayed banner uses the size that the screen has by then.
  Point middle{screen().visibleWidth() / 2.0, screen().visibleHeight() / 2.0};
  playOnce(pack->createClip(std::string("mc_") + banner.name), *layers().layerMatchUI,
           {.name = banner.name, .at = middle, .fadeSeconds = banner.fadeSeconds});
}
}  // namespace

void showBanner(int id, Scope& scope) {
  const Banner* banner = std::ranges::find(banners, id, &Banner::id);
  // The timer keeps only a pointer to the row, which stays valid because the table lasts as long
  // as the program.
  if (banner != std::end(banners)) timers().after(banner->delayMs, scope, [banner] { playEffStep(*banner); });
}

}  // namespace match
