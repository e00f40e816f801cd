/*
 * Keeps the titles an account has won and answers the requests to list them, to wear one and to
 * see what somebody else wears. Titles holds the ids won and counts progress towards others, while
 * the title worn is kept in the role.
 */
#include "standin/Titles.h"

#include <algorithm>

#include "model/Cmd.h"
#include "model/table/TitleVO.h"
#include "model/wire/RoleTitleDTO.h"
#include "standin/Answers.h"
#include "standin/People.h"

// Starts with each title whose id is not above the one worn.
Titles::Titles(Account& account) : account_(account) {
  for (const auto& title : rows<TitleVO>())
    if (title->id <= account.role->titleXmlId) ids.push_back(title->id);
}

void Titles::win(int id, int times) {
  // The order matters: id 0 and titles already won return before the count goes up. With times at
  // 100, the first 99 calls only count and the hundredth wins the title.
  if (!id || std::ranges::count(ids, id) || ++done_[id] < times) return;
  ids.push_back(id);
  account_.push(Cmd::GET_NEW_TITLE_NOTICE, id);
}

namespace answers::titles {
Value titlesOf(Account& account) {
  auto titles = make<List>();
  for (int id : account.get<Titles>().ids) {
    auto title = make<RoleTitleDTO>();
    title->roleId = account.role->id;
    title->titileXmlId = id;
    // Title 1000 gets -1 and needs no row for it; the others take their hours from the table.
    title->leftHours = id == 1000 ? -1 : rowBy<&TitleVO::id>(id)->duration / 2;
    title->isActivate = id == account.role->titleXmlId;
    titles->push_back(title);
  }
  return titles;
}

Value wear(const Value& asked, Account& account) {
  account.role->titleXmlId = asked.toInt();
  return asked;
}

Value wornByOther(const Value& asked, Account& account) {
  const Person* person = findPerson(asked.toInt64());
  auto title = make<RoleTitleDTO>();
  title->roleId = asked.toInt64();
  title->titileXmlId = person ? person->title : account.role->titleXmlId;  // he finds himself on the leaderboards, too
  title->leftHours = 200;
  title->isActivate = 1;
  return Value::list({title});
}

const Answers answers{
    {Cmd::GET_MY_TITLE_LIST, [](const Value&, Account& account) { return titlesOf(account); }},
    {Cmd::ACTIVATE_TITLE, wear},
    {Cmd::GET_OTHER_TITLE_LIST, wornByOther},
};
}  // namespace answers::titles
