#pragma once
#include "components/Components.h"
#include "runtime/BaseView.h"

class RoleCreationProxy;

// The name and the head of a new coach, and a window with all heads.
class RoleCreationView : public BaseView {
 public:
  explicit RoleCreationView(BaseMediator& mediator);
  void updateRoleName(const std::string& name);  // one at random; he also gets a head at random
  void updateServerName(const std::string& name);
  void release() override;

 private:
  void onTriggered(Event& event);
  void limitName();
  void replaceName();  // by another one of the server's
  void createCoach();
  void setHeadOfRow(size_t row);  // of the trainers' table
  void setHead(int trainerID);
  void showHeads();
  void showBody(int trainerID);
  RoleCreationProxy& proxy() const;

  Ref<TextInput> name_;
  std::string replaced_;  // what the server's name takes the place of: nothing at first
  Ref<Container> heads_;  // the window, while it is open
  Ref<WidgetList> headList_;
};

// A name takes 12 bytes of GBK at most: a Chinese character counts two, a letter one. What is beyond is left out.
std::string shortened(const std::string& name);
