/*
 * Fetches titles and passes them to one of two views. Whether the body names another manager
 * decides both which view is created and which list is requested, so the two always match. The
 * manager's own list is kept in titles_ for TitleView to look things up in; of another's list only
 * the worn title's id is passed on.
 */
#include "module/title/TitleMediator.h"

#include "model/Cmd.h"
#include "model/table/Table.h"
#include "module/title/TitleView.h"
#include "module/title/WornTitleView.h"

Ref<BaseView> TitleMediator::createView() {
  if (ofAnother()) return make<WornTitleView>(*this);
  return make<TitleView>(*this);
}

std::vector<SocketInterest> TitleMediator::listSocketInterests() {
  return {{Cmd::GET_MY_TITLE_LIST, handler<&TitleMediator::onMine>(this)},
          {Cmd::GET_OTHER_TITLE_LIST, handler<&TitleMediator::onOthers>(this)},
          {Cmd::ACTIVATE_TITLE, handler<&TitleMediator::onActivated>(this)}};
}

void TitleMediator::opened() {
  BaseMediator::opened();
  if (ofAnother())
    request(Cmd::GET_OTHER_TITLE_LIST, openBody()["mData"][0]);
  else
    request(Cmd::GET_MY_TITLE_LIST);
}

Ref<RoleTitleDTO> TitleMediator::getRoleTitleById(int titleId) const {
  return firstOf(titles_, [=](const RoleTitleDTO& held) { return held.titileXmlId == titleId; });
}

void TitleMediator::onMine(std::vector<Ref<RoleTitleDTO>> titles) {
  // The lookup and onActivated dereference each entry, so nulls must not get into titles_.
  std::erase(titles, nullptr);
  titles_ = std::move(titles);
  // The cast gives null when there is no view or it is the other kind; the list is kept all the
  // same.
  if (auto own = std::dynamic_pointer_cast<TitleView>(view())) own->fill();
}

// Where none is marked, he wears the last one.
void TitleMediator::onOthers(std::vector<Ref<RoleTitleDTO>> titles) {
  std::erase(titles, nullptr);
  auto worn = firstOf(titles, [](const RoleTitleDTO& held) { return held.isActivate == 1; });
  if (!worn && !titles.empty()) worn = titles.back();
  auto other = std::dynamic_pointer_cast<WornTitleView>(view());
  if (other && worn) other->show(worn->titileXmlId);
}

void TitleMediator::activeTitle(int titleId) { request(Cmd::ACTIVATE_TITLE, titleId); }

void TitleMediator::onActivated(int titleId) {
  // Leaves the mark on the title with this id alone: with 3 and 7 held, activating 7 sets 3 to 0
  // and 7 to 1. The view is updated after that, since it reads these marks.
  for (const auto& held : titles_) held->isActivate = held->titileXmlId == titleId;
  if (auto own = std::dynamic_pointer_cast<TitleView>(view())) own->update();
}
