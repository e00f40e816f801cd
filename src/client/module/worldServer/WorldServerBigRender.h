#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/wire/ServerVO.h"

// A nation, and below it its cities while it is selected. Each button has its `ServerVO` as data.
class WorldServerBigRender : public ListRow {
 public:
  using Tapped = std::function<void(const Button&)>;
  WorldServerBigRender(Ref<LayoutPack> pack, Tapped onNation, Tapped onCity);
  void setData(const Value& item) override;
  void setSelected(bool selected) override;

  const Ref<Button> nation;
  Ref<Button> city(const std::string& code) const;  // null while the row is collapsed

 private:
  void addCity(const Ref<ServerVO>& server);
  void mark(Button& button, const std::string& image);

  const Ref<LayoutPack> pack_;
  const Ref<Container> cities_;
  const Tapped onCity_;
  std::vector<Ref<Button>> buttons_;
};
