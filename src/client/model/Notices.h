#pragma once
#include <optional>

#include "model/AccountData.h"
#include "model/wire/NoticeVO.h"

// What runs through the top bar, the next one first. None before the server has told.
struct Notices : AccountData {
  std::optional<std::vector<Ref<NoticeVO>>> list;
  void resetAccount() override { *this = Notices(); }
};
