#include "quick/pictures.h"

#include <set>

#include "load/ResourceManager.h"
#include "quick/SharedPacks.h"
#include "utils/Defined.h"

namespace {
struct MissingFiles : std::set<std::string> {};  // isn't asked for again

// Always a new one: whoever still loads something for the image sees that it has been given something else.
Ref<Texture> before(const Image& image, const Quick::PictureFile& file) {
  // Cutting out the whole area gives a new texture object over the shared picture.
  if (auto shared = file.otherwise.empty() ? nullptr : the<SharedPacks>().texture(file.otherwise))
    return shared->cut({0, 0, shared->width, shared->height});
  // The blank texture takes the image's present size, so the layout around it doesn't shift.
  Rect room = image.bounds();
  return Texture::blank(room.width, room.height);
}
}  // namespace

bool Quick::isPlainName(std::string_view name) {
  // The bound of 128 keeps letters of other scripts out, whatever the locale says, and the
  // unsigned type keeps isalnum within its valid range.
  auto allowed = [](unsigned char c) { return c < 128 && (std::isalnum(c) || c == '_' || c == '-'); };
  return !name.empty() && std::all_of(name.begin(), name.end(), allowed);
}

void Quick::showPicture(const Ref<Image>& image, const PictureFile& file, std::function<void(bool)> done) {
  showPicture(image, file, std::move(done), the<ResourceManager>());
}

void Quick::showPicture(const Ref<Image>& image, const PictureFile& file, std::function<void(bool)> done,
                        ResourceManager& from) {
  if (!image) return;
  image->texture = before(*image, file);
  std::string path = the<Defined>().IMAGES + file.folder + "/" + file.name + ".atf";
  if (!isPlainName(file.name) || the<MissingFiles>().contains(path)) {
    if (done) done(false);
    return;
  }
  from.show(image, path, [path, done = std::move(done)](bool found) {
    if (!found) the<MissingFiles>().insert(path);
    if (done) done(found);
  });
}
