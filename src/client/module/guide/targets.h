#pragma once
#include "model/table/GuideCfgVO.h"
#include "runtime/BaseView.h"

// How a step finds its screen and what it points at, by the names in its row.
namespace guide {

Ref<Node> screenOf(const GuideCfgVO& row);  // a view or a dialog; null until it is open and nothing lies over it
GuideAnswer targetOf(const GuideCfgVO& row, const Ref<Node>& screen);  // ready once it can be seen and tapped
bool canBeDone(const GuideCfgVO& row, Node& target);  // false for a forced step whose target takes no touches
bool isShown(Node& node);
std::string lastPart(const std::string& text);  // "Guide12" of "FUNCTION_Guide12"

}  // namespace guide
