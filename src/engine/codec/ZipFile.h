#pragma once
#include <map>
#include <string>

#include "base/Value.h"

Bytes zipFile(const std::map<std::string, std::string>& files);  // names and contents
