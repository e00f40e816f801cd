#pragma once
#include "codec/Xml.h"
#include "codec/ZipArchive.h"

// The configuration tables. Each is asked for once and then removed, so that the archive shrinks as the tables are
// read.
namespace Quick {
void openTables(ZipArchive archive);            // "datas/datas.dat"
void openTableFolder(const std::string& path);  // the same as single files: the sources, in tests
XmlElement GetXML(const std::string& name);     // throws when there is none
void RemoveXML(const std::string& name);
}  // namespace Quick
