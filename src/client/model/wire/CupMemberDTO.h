/*
 * An entrant of a cup: his name, picture, team and title, and where he stands.
 */
#pragma once
#include "base/Record.h"

struct CupMemberDTO : Record {
  int64_t roleId = 0;
  std::string roleName, headImg;
  int teamXmlId = 0;
  int position = 0;  // in the bracket, from 1
  int titleXmlId = 0;
  Fields fields() const override { FIELDS(roleId, roleName, headImg, teamXmlId, position, titleXmlId); }
};
