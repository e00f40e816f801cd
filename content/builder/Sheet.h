#pragma once
#include "builder/PackSource.h"

// Pictures with their names on one large picture.
struct SheetCell {
  std::string name, note;
  Pixels pixels;
};
Pixels sheet(const std::vector<SheetCell>& cells);

// The drawings whose name begins so, with their parameters.
Pixels sheetOfDrawings(Drawings& drawings, const std::string& only);

// Everything that a pack defines by name.
Pixels sheetOfPack(const PackSource& pack, const PackSource* shared);
