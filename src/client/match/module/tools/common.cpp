/*
 * Wires buttons by their names, steps the shared frame rate and writes converted XML to the
 * desktop.
 */
#include "match/module/tools/common.h"

#include "codec/Xml.h"
#include "device/Files.h"
#include "device/Window.h"
#include "display/Engine.h"
#include "model/Dynamic.h"
#include "quick/ShowAlertMessage.h"

namespace match::tools {

void onTap(Container& layout, const std::string& button, std::function<void()> call) {
  layout.child<Button>(button)->on(Event::triggered, layout.scope(), [call](Event&) { call(); });
}

void wireFrameRate(Container& layout) {
  auto label = [&layout] {
    layout.child<Button>("frameRateBtn")->setText("帧数：" + std::to_string(the<Dynamic>().frameRate));
  };
  label();
  onTap(layout, "frameRateBtn", [label] {
    int& rate = the<Dynamic>().frameRate;
    // A rate from outside the round joins it: 60 becomes 60 % 40 + 10 = 30.
    rate = rate % 40 + 10;
    // Without a window the rate is still stored and labelled.
    if (Window* window = Engine::current().window()) window->setFrameRate(rate);
    label();
  });
}

void createXmlFile(const std::string& form, const std::string& xml) {
  std::string name = "转换后_" + form + ".xml";
  // Written first, so that a failure throws before the message can report success.
  files::write(folders().desktop + "/" + name, xml);
  ShowAlertMessage::onShow(xml::escape("转换完成，请到桌面查看 < " + name + " >。"),
                           {.style = Dialog::YES, .btnOk = "确定", .title = "系统消息"});
}

}  // namespace match::tools
