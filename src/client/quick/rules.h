#pragma once

class BaseView;
class LayoutPack;

namespace Quick {
// A description in the pack's <rules-panel/>, which takes the place of the view's layout until it is closed.
void showRules(BaseView& view, const LayoutPack& pack, int descriptionId);
}  // namespace Quick
