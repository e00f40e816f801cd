#pragma once
#include "runtime/BaseProxy.h"
#include "runtime/BaseView.h"
#include "widget/TextInput.h"

namespace match::tools {

struct MatchToolsProxy : BaseProxy {
  static constexpr Notification<std::string> RECORD_MADE{"MatchToolsProxy_RECORD_MADE"};  // its path
  MatchToolsProxy();
  std::vector<SocketInterest> listSocketInterests() override;
  void onRecord(const Value& path);

  int spLen;  // the id of the player who is shown next
};

// In place of the main screen: plays or converts a recording, has the server make a match, and leads to the models.
class MainView : public BaseView {
 public:
  explicit MainView(BaseMediator& mediator);

 private:
  using Converter = std::string (*)(const std::string& path, const Bytes& archive);
  bool hasPath() const;  // says so when what is typed can't be one
  void convert(const std::string& form, Converter converter);
  void playRecord();
  void playLive();
  void showPlayer();

  const Ref<TextInput> path_;
};

}  // namespace match::tools
