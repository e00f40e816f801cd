/*
 * Gives the manager's record its field list and tells whether he is a visitor on the present
 * server.
 */
#include "model/wire/RoleVO.h"

#include "model/Dynamic.h"

Fields RoleVO::fields() const {
  FIELDS(id, userNumber, roleName, username, headImg, photoImg, birthDay, emblem, item1000, item1001, item1009, point,
         creditPoint, roleLevel, vipLevel, isTodayFirstLogin, warTeamId, playerDeputyXMLId, titleXmlId, maxPlayerCount,
         recruitPoint, regServer, regDate, atServer, atAServer, thisAServer, thisServer, thisServerName, serverPoint,
         tradePoint, totalForce);
}

// False whenever useAccountServer is off. Otherwise both his home server and its capital count as
// his own.
bool RoleVO::isLookAround() const {
  return the<Dynamic>().useAccountServer && thisServer != atServer && thisServer != atAServer;
}
