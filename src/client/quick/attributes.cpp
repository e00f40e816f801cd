/*
 * Fills a panel's texts and bars from a player, finding each part by the property's name.
 */
#include "quick/attributes.h"

#include "model/PlayerStatic.h"

void Quick::showAttributes(const PlayerVO& player, const Container& panel) {
  for (auto [name, value] : {std::pair{"weight", player.weight},
                             {"tall", player.height},
                             {"speed", player.speed},
                             {"constitution", player.constitution}})
    panel.child<TextField>(name)->text = std::to_string(value);
  for (int number = PlayerVO::SHOOT; number <= PlayerVO::AERIAL; number++) {
    std::string name = PlayerStatic::num2PlayerPropertyName(number);
    int now = player.getCur(number), most = player.getMax(number);
    panel.child<TextField>(name)->text = std::to_string(now) + "/" + std::to_string(most);
    auto bar = panel.child<Container>(name + "Bar");
    // With 45 of 90 on a track 200 wide, the bar is 100 wide. A maximum of 0 is divided as 1, and
    // a value above the maximum fills the track and no more.
    bar->child<Node>("curLevel")->setWidth(bar->at(0)->width() * std::clamp(double(now) / std::max(1, most), 0.0, 1.0));
  }
}
