#pragma once
#include <optional>

#include "model/AccountData.h"
#include "model/wire/RoleMatchTalkVO.h"

// What the manager can say during a match. None before the server has told.
struct Phrases : AccountData {
  std::optional<std::vector<Ref<RoleMatchTalkVO>>> list;

  void update(const RoleMatchTalkVO& phrase) {
    for (auto& known : list.value_or(std::vector<Ref<RoleMatchTalkVO>>()))
      if (known->id == phrase.id) known->talkStr = phrase.talkStr;
  }
  void resetAccount() override { *this = Phrases(); }
};
