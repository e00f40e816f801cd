/*
 * Tests how pictures reach images, cards, tokens and titles. Loading takes time, so settle() waits
 * for it and the checks before it see what is shown meanwhile. An image may be given another
 * picture before the first has arrived, and a picture that is missing falls back to a cut of the
 * shared packs. Textures are therefore compared by their source and not by their object.
 */
#include "lineup/PlayerToken.h"
#include "load/ResourceManager.h"
#include "model/CoachStatic.h"
#include "model/ItemInfoCache.h"
#include "model/PlayerStatic.h"
#include "quick/PhotoUtil.h"
#include "quick/QuickTest.h"
#include "quick/icons.h"
#include "quick/pictures.h"

using testing::ElementsAre;

struct PicturesTest : QuickTest {
  // Two different rows of the player table, so that a late picture can be told from the right one.
  Ref<PlayerVO> first = rows<PlayerVO>().at(0), second = rows<PlayerVO>().at(1);
  Ref<Image> image = make<Image>();

  Ref<Texture> picture(const std::string& path) {
    return the<ResourceManager>().hasImage(the<Defined>().IMAGES + path);
  }
  Ref<Texture> headOf(const PlayerVO& player) {
    return picture("playerHead/img_player_head_" + player.photoID + ".atf");
  }
  // Where the pixels come from: a placeholder is a cut of the shared picture.
  static bool same(const Ref<Texture>& one, const Ref<Texture>& other) {
    return one && other && one->page == other->page && one->part == other->part;
  }
  Ref<Texture> shared(const std::string& name) { return the<SharedPacks>().texture(name); }
};

TEST_F(PicturesTest, TheNewestPictureOfAnImageWins) {
  // Loads the second head into an image of no interest, so that it is at hand when the real one
  // asks for it.
  PhotoUtil::SetPlayerSmallImage(*second, make<Image>());
  settle();
  PhotoUtil::SetPlayerSmallImage(*first, image);  // comes later than the next, which is there already
  PhotoUtil::SetPlayerSmallImage(*second, image);
  EXPECT_TRUE(same(image->texture, headOf(*second)));
  settle();
  // Proves that the late picture did arrive, otherwise the next check would say nothing about the
  // order.
  EXPECT_TRUE(headOf(*first));
  EXPECT_TRUE(same(image->texture, headOf(*second)));

  Ref<Container> card = make<Container>();
  PhotoUtil::getPlayerHalfBodyPhoto(first, card);
  PhotoUtil::getPlayerHalfBodyPhoto(second, card);
  settle();
  auto photo = std::dynamic_pointer_cast<Image>(Container::search(card, "playerPhoto"));
  EXPECT_TRUE(same(photo->texture, picture("playerHalf/img_player_" + second->photoID + ".atf")));
  // No player means that the old photo is cleared away.
  PhotoUtil::getPlayerHalfBodyPhoto(nullptr, card);
  EXPECT_EQ(card->count(), 0u);
}

TEST_F(PicturesTest, WithoutAFileAnImageShowsThatItHasNone) {
  auto stranger = first->clone();
  stranger->photoID = "nobody";
  PhotoUtil::SetPlayerSmallImage(*first, image);
  settle();
  PhotoUtil::SetPlayerSmallImage(*stranger, image);
  // The placeholder is there at once, so the head of the player before doesn't stay on the
  // stranger, and it remains when loading has failed.
  EXPECT_TRUE(same(image->texture, shared("img_player_head_GGG_10000")));
  settle();
  EXPECT_TRUE(same(image->texture, shared("img_player_head_GGG_10000")));
}

TEST_F(PicturesTest, NamesFromServersLeadNowhereElse) {
  for (const char* name : {"../playerHead/img_player_head_black", "/etc/passwd", "", "a.b", "图"}) {
    bool answered = false;
    // Turns true just when the callback has run and reported nothing found. There is no settle(),
    // so the refusal must come within the call.
    Quick::showPicture(image, {"nationFlag", name, "img_item_icon"}, [&](bool found) { answered = !found; });
    EXPECT_TRUE(answered) << name;  // without asking the files
    EXPECT_TRUE(same(image->texture, shared("img_item_icon"))) << name;
  }
}

TEST_F(PicturesTest, ItemsHaveTheirIconAndPreciousOnesAFrame) {
  auto box = make<Container>();
  for (const char* name : {"imgIcon", "qualityFrame"}) box->add(make<Image>())->name = name;
  auto frame = box->child<Image>("qualityFrame"), icon = box->child<Image>("imgIcon");
  int seen = 0;
  for (const auto& item : rows<ItemVO>()) {
    // Bit n of seen stands for property level n; the shift binds tighter than the &.
    if (seen >> item->propertyLevel & 1) continue;  // one of each worth
    seen |= 1 << item->propertyLevel;
    Quick::replaceIcon(*box, item->id);
    settle();
    bool precious = item->propertyLevel >= 5 && item->propertyLevel <= 7;
    EXPECT_EQ(frame->visible, precious) << item->id;
    if (precious) {
      EXPECT_EQ(frame->texture, shared("img_daoju_pinzhi_0" + std::to_string(item->propertyLevel)));
    }
    EXPECT_FALSE(same(icon->texture, shared("img_item_icon"))) << item->id << " has no picture";
  }
  // Levels 5, 6 and 7 are 32 + 64 + 128 = 224, so with no level above 7 all three must have come
  // up.
  EXPECT_GE(seen, 0b11100000);
  Quick::replaceIcon(*box, 1);  // there is none
  EXPECT_TRUE(same(icon->texture, shared("img_item_icon")));
  EXPECT_FALSE(frame->visible);
}

TEST_F(PicturesTest, ACardTellsNameLevelAndStars) {
  // A copy, since the cases below change the name, level and stars.
  auto player = first->clone();
  player->name = "一二三四五六七八";
  struct Case {
    int level, stars;
    const char* text;
    // Stars light up to five at most, so 7 gives 5. Level 0 leaves the level text empty.
    int lit;
  } cases[] = {{0, 0, "", 0}, {20, 3, "LV20/60", 3}, {60, 7, "LV60/60", 5}};
  for (const auto& [level, stars, text, lit] : cases) {
    player->playerLevel = level;
    player->maxLevel = 60;
    player->starLevel = stars;
    auto card = PhotoUtil::getPlayerHalfBodyPhoto(player);
    auto textIn = [&](const char* name) {
      return std::dynamic_pointer_cast<TextField>(Container::search(card, name))->text;
    };
    EXPECT_EQ(textIn("nameTf"), "一二三四五六");
    EXPECT_EQ(textIn("levelTf"), text);
    int bright = 0;
    Container::search(card, [&](Node& node) {
      bright += node.name == "bright" && node.visible;
      // Returning false keeps the search going, so it visits the whole card and counts.
      return false;
    });
    EXPECT_EQ(bright, lit);
  }
}

TEST_F(PicturesTest, ATokenAloneTakesTheHigherLevelOfTheLineUp) {
  EXPECT_FALSE(PhotoUtil::GetPlayerSmallPhoto(-1));
  auto member = make<MatchPlayerVO>(first->id);
  member->playerLevel = 30;
  first->playerLevel = 20;
  auto token = make<PlayerToken>(PlayerToken::pitch);
  token->setMember(member);
  auto name = std::dynamic_pointer_cast<TextField>(Container::search(token, "playerName"));
  EXPECT_TRUE(name->text.starts_with("LV30."));
  // The token's player has the member's 30 while the row keeps its 20, so the token must work on a
  // copy.
  EXPECT_EQ(token->player()->playerLevel, 30);
  EXPECT_EQ(first->playerLevel, 20);
}

TEST_F(PicturesTest, ATitleTakesThePlaceThatALayoutKeeps) {
  auto panel = layers().layerUI->add(make<Container>());
  auto kept = panel->add(make<Image>());
  kept->name = "card2";
  kept->place(120, 40);
  auto bar = PhotoUtil::getRoleTitleSpr("常胜教练", 8, {}, *panel);
  // Still one child: the bar has replaced the kept image and taken over its position.
  EXPECT_EQ(panel->count(), 1u);
  EXPECT_EQ(bar->x, 120);
  EXPECT_EQ(std::dynamic_pointer_cast<Image>(bar->skinSprite()->at(0))->texture, shared("img_chenghaodi_1"));
  EXPECT_FALSE(PhotoUtil::getRoleTitleSpr("无", 3, {}, *panel)->canScale);
}
