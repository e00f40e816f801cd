#include "model/DreamCup.h"

#include <algorithm>

void DreamCup::fill(Members all, int64_t roleId) {
  auto groupOf = [](const CupMemberDTO& member) { return (member.position - 1) / 4; };
  members = std::move(all);
  std::erase(members, nullptr);
  myGroup = 0;
  for (const auto& member : members)
    if (member->roleId == roleId) myGroup = groupOf(*member);
  selected.clear();
  std::copy_if(members.begin(), members.end(), std::back_inserter(selected),
               [&](const auto& member) { return groupOf(*member) == myGroup; });
}
