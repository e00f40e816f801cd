#pragma once
#include "model/wire/PlayerDTO.h"

// Another manager, as everyone may see him.
struct OtherRoleVO : Record {
  int64_t roleId = 0;
  std::string roleName, headImg, photoImg;
  int roleLevel = 0, vipLevel = 0, titleXmlId = 0, totalForce = 0;
  int formationXmlId = 0, stanceXmlId = 0, highDefensive = 1;
  std::vector<Ref<PlayerDTO>> playerVOs;  // the starters, in the order of the formation
  Fields fields() const override {
    FIELDS(roleId, roleName, headImg, photoImg, roleLevel, vipLevel, titleXmlId, totalForce, formationXmlId, playerVOs,
           highDefensive, stanceXmlId);
  }
};
