/*
 * Draws one row of a leaderboard. setData clears the row, picks the sprite for a player or a
 * manager, lets the matching fill method write into content_, and then adds what both kinds share:
 * the rank and the highlight of the manager's own rows.
 */
#include "module/rank/RankItemRenderer.h"

#include "layout/Triggered.h"
#include "model/Manager.h"
#include "model/PlayerVO.h"
#include "model/table/TitleVO.h"
#include "quick/PhotoUtil.h"

RankItemRenderer::RankItemRenderer(Ref<LayoutPack> pack) : pack_(std::move(pack)) { Triggered::on(*this); }

void RankItemRenderer::setData(const Value& item) {
  ListRow::setData(item);
  // A row can be given new data, so the earlier content goes first. Without a record the row then
  // stays empty.
  removeAll(true);
  auto row = item.record<RankVO>();
  if (!row) return;
  content_ = pack_->createSprite(row->isPlayer() ? "spr_item_1" : "spr_item_2");
  add(content_);
  if (row->isPlayer())
    fillPlayer(*row);
  else
    fillManager(*row);
  content_->child<LayoutTextField>("uname")->align = Align::start;
  showNumber(row->rankNum);
  // The comparison is by manager, so on a board of players each row of one's own players is
  // highlighted.
  if (row->roleId == Quick::roleVO()->id) {
    auto highlight = pack_->createSprite("spr_xuanzhong");
    highlight->place(-20, -9);
    content_->add(highlight, 1);
  }
}

void RankItemRenderer::fillPlayer(const RankVO& row) {
  content_->child<LayoutTextField>("playerS")->text = "战：" + row.attachStr();
  std::string quality = "img_quality_" + std::to_string(row.playerQuality());
  // Only the texture is exchanged, so the image keeps the place that the layout gave it.
  content_->child<Image>("playerQuality")->texture = pack_->createImage(quality)->texture;
  PhotoUtil::setPlayerSmallHead(row.player(), *content_->child<Container>("head"));
  // The fields are used the other way round than in fillManager: here uname takes the value's
  // second part and num the manager's name.
  content_->child<LayoutTextField>("uname")->text = row.rankValueStr().second;
  content_->child<LayoutTextField>("num")->text = row.roleName;
}

void RankItemRenderer::fillManager(const RankVO& row) {
  auto [label, value] = row.rankValueStr();
  PhotoUtil::SetCoachHeadImage(row.headImg, content_->child<Container>("head")->child<Image>("head"));
  content_->child<LayoutTextField>("uname")->text = row.roleName;
  content_->child<LayoutTextField>("nameNum")->text = label;
  content_->child<LayoutTextField>("num")->text = value;
  auto place = content_->child<Container>("titleSpr");
  place->removeAll(true);
  auto title = PhotoUtil::getRoleTitleSpr(TitleInfoCache::getTitleNameById(row.attach),
                                          TitleInfoCache::getTitleQualityById(row.attach), {}, *place, {-40, -10});
  title->touchable = false;
}

// A badge for the first three places, digits for the others.
void RankItemRenderer::showNumber(int rank) {
  constexpr double digitWidth = 36, roomInDigits = 3;
  auto place = content_->child<Container>("numberSpr");
  place->removeAll(true);
  if (rank >= 1 && rank <= 3) {
    place->add(pack_->createImage("img_paiming_tesu_0" + std::to_string(rank)));
    return;
  }
  const std::string digits = std::to_string(rank);
  // Up to three digits keep their full size, longer numbers shrink to the same room: 12345 has
  // five digits, so the scale is 3 / 5 = 0.6 and each takes 21.6 of the 108.
  const double scale = std::min(1.0, roomInDigits / digits.size());
  for (char digit : digits) {
    auto image = pack_->createImage("img_paiming_suzi_" + std::string(1, digit));
    // count() is the number of digits already placed, so the first stands at 0. The vertical shift
    // centres a shrunken digit on the height of a full one.
    image->place(digitWidth * scale * place->count(), image->height() * (1 - scale) / 2);
    image->scaleX = image->scaleY = scale;
    place->add(image);
  }
}
