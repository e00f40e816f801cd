#pragma once
#include "model/wire/PlayerDTO.h"

struct PlayerVO;

// A member of a line-up.
struct MatchPlayerVO : Record {
  int playerXmlId = 0;
  int64_t roleId = 0;  // whose player he is
  Ref<PlayerDTO> playerDTO;
  int playerLevel = 0;
  Fields fields() const override { FIELDS(playerXmlId, roleId, playerDTO, playerLevel); }

  MatchPlayerVO() = default;
  explicit MatchPlayerVO(int playerId) : playerXmlId(playerId), playerLevel(1) {}
  explicit MatchPlayerVO(Ref<PlayerDTO> player)
      : playerXmlId(player->xmlPlayerId), playerDTO(player), playerLevel(std::max(player->playerLevel, 0)) {}

  bool isSame(const MatchPlayerVO& other) const { return playerXmlId == other.playerXmlId && roleId == other.roleId; }
  Ref<PlayerVO> playerBaseVO() const;  // the shared record; clone it to show him at `playerLevel`
};
