#pragma once
#include "display/Image.h"

class ResourceManager;

namespace Quick {

bool isPlainName(std::string_view name);  // letters, digits, "_" and "-": it may go into a path

// A picture of the folder "images/", put into the image as soon as it has come. Until then, and when there is no such
// file, the image shows a texture of the shared packs, or nothing in the same room. Only the newest request for an
// image counts.
struct PictureFile {
  std::string folder;     // "playerHead"
  std::string name;       // comes from servers and tables: anything but letters, digits, "_" and "-" is no file
  std::string otherwise;  // the texture
};
// `done` says whether there was such a file, unless the image has gone or was given something else meanwhile.
void showPicture(const Ref<Image>& image, const PictureFile& file, std::function<void(bool found)> done = {});
void showPicture(const Ref<Image>& image, const PictureFile& file, std::function<void(bool found)> done,
                 ResourceManager& from);

}  // namespace Quick
