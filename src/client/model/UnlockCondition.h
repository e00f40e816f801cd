#pragma once

// What must be there before something opens. The condition's value is an amount, a level or the id of an item.
namespace UnlockCondition {
constexpr int GOLD = 1, JI_FEN = 2, DIAMOND = 3, SHENG_WANG = 4, LEVEL = 5, COACH_LEVEL = 6, ITEM = 10;
}
