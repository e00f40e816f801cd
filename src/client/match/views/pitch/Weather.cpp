/*
 * Fills a hidden, untouchable top layer with up to two particle effects, named by the weather
 * type, such as weather2 and weather2_2. A part lacking settings or texture is left out, so the
 * layer may stay empty.
 */
#include "match/views/pitch/Weather.h"

#include "display/Particles.h"
#include "quick/SharedPacks.h"
#include "runtime/Layers.h"

namespace match {
Weather::Weather(int weatherType) {
  layers().layerTop->add(layer_);
  layer_->name = "weather";
  layer_->visible = layer_->touchable = false;
  const auto& assets = *the<SharedPacks>().domainLib;
  std::string name = "weather" + std::to_string(weatherType);
  for (const std::string& part : {name, name + "_2"})
    if (auto settings = assets.getXml(part))
      if (auto texture = assets.getTexture(part)) layer_->add(make<Particles>(texture, *settings))->start();
}
}  // namespace match
