/*
 * Looks the player up in PlayerStatic by his id.
 */
#include "model/wire/MatchPlayerVO.h"

#include "model/PlayerStatic.h"

Ref<PlayerVO> MatchPlayerVO::playerBaseVO() const { return PlayerStatic::getPlayerById(playerXmlId); }
