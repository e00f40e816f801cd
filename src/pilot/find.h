#pragma once
#include <string>

#include "display/Node.h"

// What is on the screen, by the names that layouts and views give.
namespace find {

// "btnOk", "RankView/closeBtn" (somewhere inside), "tab#2" (the second of that name; of a list, its second row). Among
// several the topmost. Null when nothing visible is called so.
Ref<Node> byName(const std::string& path);
Ref<Node> seen(const std::string& path);                             // the same; fails the scene when there is none
std::vector<Ref<Node>> all(const std::function<bool(Node&)>& fits);  // of what is seen

std::string text(const Ref<Node>& node);  // of a text, an input, or the first text inside; without markup
Point middle(Node& node);                 // of what the screen shows of it
Ref<Node> at(Point point);                // what a touch there would reach; null for nothing
bool reachable(Node& node);               // by a touch in its middle
std::string describe(const Node& node);   // "RankView/container/list"
std::string names();                      // all that could be meant

}  // namespace find
