/*
 * Keeps each account's ready-made match phrases, lets him reword them, and builds the line that
 * others read when he speaks. Rewordings are stored with the account, so spokenLine() uses the new
 * text from then on.
 */
#include "standin/answers/phrases.h"

#include "model/Cmd.h"
#include "model/wire/RoleMatchTalkVO.h"
#include "standin/Answers.h"

namespace answers::phrases {
struct Phrases {
  std::vector<Ref<RoleMatchTalkVO>> list;
  Phrases() {
    for (const char* text : {"大家好，请多指教！", "漂亮的进球！", "防守，注意防守！", "这球运气真好。",
                             "门将今天状态神勇！", "再来一个！", "承让承让。", "下次一定赢回来！"}) {
      // This is a second reference to the object in the list, so what is set here shows there. Ids
      // start at 1, as the size already counts the new one.
      auto phrase = list.emplace_back(make<RoleMatchTalkVO>());
      phrase->id = list.size();
      phrase->talkStr = text;
    }
  }
};

Value change(const Value& asked, Account& account) {
  for (auto& phrase : account.get<Phrases>().list) {
    if (phrase->id != asked[0].toInt()) continue;
    phrase->talkStr = asked[1].toText();
    return phrase;
  }
  throw Refusal{"没有这句话"};
}

const Answers answers{
    {Cmd::GET_ROLE_MATCHTALK_LIST, [](const Value&, Account& account) { return listOf(account.get<Phrases>().list); }},
    {Cmd::UPDATE_ROLE_MATCH_TALK, change},
};
}  // namespace answers::phrases

// His own words win. Once a phrase has filled the text, the test for empty keeps the rest out. An
// unknown id without words leaves just the name and the colon.
std::string spokenLine(Account& account, const Value& phraseId, const Value& words) {
  std::string text = words.toText();
  for (const auto& phrase : account.get<answers::phrases::Phrases>().list)
    if (text.empty() && phrase->id == phraseId.toInt()) text = phrase->talkStr;
  return account.role->roleName + "：" + text;
}
