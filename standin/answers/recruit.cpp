/*
 * Runs the scouting of new players. A search fills three places with found players; from there one
 * can be recruited at once, be moved to a seat at the talks, or be given up. Search state and
 * talks are kept per account in Scouting, and a player leaves his place or seat when he is
 * recruited or given up. Recruiting is paid with gold and cards, searches with points and
 * diamonds, and further seats with diamonds. A new day resets the count and price of diamond
 * searches.
 */
#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/FormationStatic.h"
#include "model/PlayerStatic.h"
#include "model/table/ItemVO.h"
#include "model/wire/ComparePlayerVO.h"
#include "model/wire/PlayerSearchVO.h"
#include "model/wire/PlayerTalkVO.h"
#include "standin/Answers.h"
#include "standin/Players.h"
#include "standin/Progress.h"
#include "standin/Tasks.h"
#include "standin/Titles.h"

namespace answers::recruit {
constexpr double minute = 60'000;
// These numbers come from the client as they are and also pick the row of the search table.
enum Search { normal = 1, diamond = 2 };

// An empty place holds 0 and a freed seat holds null; both are filled again later. The places are
// cleared through pointers that place() and talk() hand out.
struct Scouting {
  Ref<PlayerSearchVO> search = make<PlayerSearchVO>();
  std::vector<Ref<PlayerTalkVO>> talks;  // by their seats

  // A veteran begins with a finished search; others find their places empty.
  explicit Scouting(Account& account) {
    search->talkPositionNum = 3;
    search->nextDiamondSNeed = price(account);
    if (account.isVeteran) find(normal, account);
  }

  // Each diamond search of the day costs one base price more: from a base of 20 they cost 20, 40,
  // 60, 80 and 100. After the fifth the price is 0, which search() takes as used up, not as free.
  int price(Account& account) const {
    constexpr int mostInADay = 5;
    if (search->todayDiamondSCount == mostInADay) return 0;
    return row(diamond, account)->diamond * (1 + search->todayDiamondSCount);
  }
  static Ref<PlayerSearchInfo> row(int type, Account& account) {
    return PlayerStatic::getPlayerSearchInfoByRoleLevelAndSearchType(account.role->roleLevel, type);
  }
  // Points into the search record, so writing 0 through it empties the place. An id of 0 would
  // match an empty place, so callers must rule it out.
  int* place(int playerId) {
    for (int* found : {&search->lastPlayerXmlId1, &search->lastPlayerXmlId2, &search->lastPlayerXmlId3})
      if (*found == playerId) return found;
    return nullptr;
  }
  // The pointer holds until talks grows; freed seats are skipped.
  Ref<PlayerTalkVO>* talk(int playerId) {
    for (auto& talk : talks)
      if (talk && talk->playerXmlId == playerId) return &talk;
    return nullptr;
  }

  // Three whom the manager neither has nor talks to.
  void find(int type, Account& account) {
    auto wanted = row(type, account)->playerQuality;
    // While he learns, the last listed quality is the lower limit. If the values are 1, 2 and 3,
    // just those of quality 3 remain.
    int least = account.get<Progress>().isLearning() ? wanted.values.back() : 0;  // beginner's luck
    std::vector<int> candidates;
    for (const auto& player : rows<PlayerVO>())
      if (player->nationMatchID && wanted.has(player->quality) && player->quality >= least &&
          !account.get<Players>().find(player->id) && !talk(player->id))
        candidates.push_back(player->id);
    for (int* found : {&search->lastPlayerXmlId1, &search->lastPlayerXmlId2, &search->lastPlayerXmlId3}) {
      *found = 0;
      // Goes on instead of stopping, so the remaining places are cleared too and no one from the
      // previous search stays.
      if (candidates.empty()) continue;
      // Needs random() to stay below 1, or this would point past the end.
      auto chosen = candidates.begin() + static_cast<int>(account.random() * candidates.size());
      *found = *chosen;
      // Taken out so that the same player can't fill two places.
      candidates.erase(chosen);
    }
  }
};

// As it stands now.
Ref<PlayerSearchVO> searchOf(Account& account) {
  // This is the stored record itself and not a copy: what a caller changes in it lasts. The points
  // are copied in from the role on each call, as they change elsewhere.
  auto search = account.get<Scouting>().search;
  search->searchPoint = account.role->recruitPoint;
  return search;
}

Value state(const Value&, Account& account) {
  auto& talks = account.get<Scouting>().talks;
  // Talks that have run out are removed here, when the state is asked for. The seat stays in the
  // list as null, so the others keep their positions.
  for (auto& talk : talks)
    if (talk && talk->talkEndTime <= epochNow()) talk = nullptr;  // he has waited long enough
  return Value::list({searchOf(account), listOf(talks)});
}

Value search(const Value& type, Account& account) {
  auto& scouting = account.get<Scouting>();
  PlayerSearchVO& search = *scouting.search;
  // A normal search is free again 30 minutes after the last free one; paying for one in between
  // doesn't move that time.
  bool free = type.toInt() == normal && epochNow() >= search.nextFreeSearchTime;
  int points = free ? 0 : Scouting::row(type.toInt(), account)->cost;
  // Checked before the diamonds are paid, so a lack of points costs nothing.
  if (account.role->recruitPoint < points) throw Refusal{"搜索点不足"};
  if (type.toInt() == diamond) {
    if (!search.nextDiamondSNeed) throw Refusal{"钻石搜索次数用完"};
    account.pay(ItemVO::DIAMOND, search.nextDiamondSNeed);
    // Counted before the price is worked out, since price() depends on the count.
    search.todayDiamondSCount++;
    search.nextDiamondSNeed = scouting.price(account);
  }
  if (free) search.nextFreeSearchTime = epochNow() + 30 * minute;
  if (points) account.pay(ItemVO::RECRUIT_POINTS, points);
  // Replaces whoever was found before, even if fewer than three candidates are left.
  scouting.find(type.toInt(), account);
  account.get<Tasks>().advance(Tasks::goals, Tasks::search);
  return searchOf(account);
}

Value talk(const Value& id, Account& account) {
  auto& scouting = account.get<Scouting>();
  // Empty places hold 0, so an id of 0 must not reach place().
  int* place = id.toInt() ? scouting.place(id.toInt()) : nullptr;
  if (!place) throw Refusal{"该球员已经离开"};
  // A freed seat is used first. The list grows when there is none, up to the number of seats he
  // has unlocked.
  auto seat = std::find(scouting.talks.begin(), scouting.talks.end(), nullptr);
  if (seat == scouting.talks.end()) {
    if (static_cast<int>(scouting.talks.size()) >= scouting.search->talkPositionNum) throw Refusal{"谈判位置已满"};
    // The insert may move the list, so the iterator it returns replaces the old one.
    seat = scouting.talks.insert(seat, nullptr);
  }
  *place = 0;
  *seat = make<PlayerTalkVO>();
  (*seat)->playerXmlId = id.toInt();
  (*seat)->talkTime = epochNow();
  (*seat)->talkEndTime = epochNow() + 120 * minute;
  return *seat;
}

// He leaves his place among the found ones or at the talks.
Value giveUp(const Value& id, Account& account) {
  auto& scouting = account.get<Scouting>();
  // From the talks the ended talk is returned, from the found ones the search state. An id in
  // neither place changes nothing and gets the search state too.
  if (auto seat = scouting.talk(id.toInt())) return std::exchange(*seat, nullptr);
  if (int* place = scouting.place(id.toInt())) *place = 0;
  return searchOf(account);
}

Value recruit(const Value& id, Account& account) {
  auto& scouting = account.get<Scouting>();
  auto player = PlayerStatic::getPlayerById(id.toInt());
  int* place = scouting.place(id.toInt());
  auto seat = scouting.talk(id.toInt());
  // He must be among the found ones or at the talks: an id alone doesn't let a client recruit just
  // anyone.
  if (!player || (!place && !seat)) throw Refusal{"该球员已经离开"};
  if (account.get<Players>().find(player->id)) throw Refusal{"已经拥有这名球员"};
  auto price = PlayerStatic::getPlayerRecruitInfoByQuality(player->quality, player->position);
  int ownCard = price->needCardID[0], anyCard = price->needCardID[1];
  // The player's own cards go first and the general ones make up the rest. With a price of 10 and
  // 7 of his own cards, 7 and 3 are paid; fewer than 3 general ones would be refused.
  int own = std::min<int>(account.count(ownCard), price->number);
  if (own + account.count(anyCard) < price->number) throw Refusal{"招募卡不足"};
  // The cards have been counted above but the gold hasn't, so it is paid before a card is touched.
  account.pay(ItemVO::GOLD, price->money);
  if (own) account.pay(ownCard, own);
  if (own < price->number) account.pay(anyCard, price->number - own);
  if (place) *place = 0;
  if (seat) *seat = nullptr;
  auto joined = account.get<Players>().add(player->id, 1);
  account.get<Titles>().win(Titles::recruits, 30);
  account.get<Tasks>().advance(Tasks::achievements, Tasks::search);
  auto record = make<RecruitPlayerDTO>();
  record->xmlPlayerId = player->id;
  record->playerLevel = record->oldPlayerLevel = joined->playerLevel;
  record->maxLevel = record->oldMaxLevel = joined->maxLevel;
  return record;
}

Value addSeat(const Value&, Account& account) {
  constexpr int first = 3, prices[] = {50, 100, 200};
  auto search = searchOf(account);
  // The seats beyond the first three are also the index of the next price: the fourth costs 50,
  // the fifth 100, the sixth 200, and then it is refused.
  size_t bought = search->talkPositionNum - first;
  if (bought >= std::size(prices)) throw Refusal{"谈判位置已全部解锁"};
  account.pay(ItemVO::DIAMOND, prices[bought]);
  search->talkPositionNum++;
  return search;
}

// Whom he could take the place of: those of his line.
Value rivals(const Value& id, Account& account) {
  auto candidate = PlayerStatic::getPlayerById(id.toInt());
  Value lineup = Answers::now(Cmd::GET_CURR_TEAM_FORMATION_INFO, account, {});
  // The layout depends on fields 3, 5 and 6 of the lineup answer, and field 0 lists the players in
  // the order of its positions.
  auto layout = FormationStatic::getFormationCoordinateDetail(lineup[3].toInt(), lineup[5].toInt(), lineup[6].toInt());
  std::map<int, int> positions;  // of those who start
  // Without a layout the loop doesn't run, and every rival is shown with position 0.
  for (size_t i = 0; layout && i < lineup[0].size(); i++)
    if (auto player = lineup[0][i].record<PlayerDTO>())
      positions[player->xmlPlayerId] = PlayerVO::GetFormationCoordPosition(layout->positionDetails().at(i));
  std::vector<Ref<ComparePlayerVO>> rivals;
  for (const auto& owned : account.get<Players>().owned) {
    if (!candidate || owned->position != candidate->position) continue;
    auto rival = rivals.emplace_back(make<ComparePlayerVO>());
    rival->playerXmlId = owned->xmlPlayerId;
    // Those who don't start aren't in the map, so they get 0.
    rival->currPosition = positions[owned->xmlPlayerId];
  }
  return listOf(rivals);
}

const NewDay morning{[](Account& account) {
  auto& scouting = account.get<Scouting>();
  // The count must be cleared first: price() reads it, and after five searches it would still give
  // 0.
  scouting.search->todayDiamondSCount = 0;
  scouting.search->nextDiamondSNeed = scouting.price(account);
}};

const Answers answers{{Cmd::GET_MY_PLAYER_SEARCH_INFO, state},
                      {Cmd::SEARCH_PLAYER, search},
                      {Cmd::TALK_PLAYER, talk},
                      {Cmd::GIVE_UP_PLAYER, giveUp},
                      {Cmd::RECRUIT_PLAYER, recruit},
                      {Cmd::ADD_TALK_PLAYER_POSITION, addSeat},
                      {Cmd::GET_COMPARE_PLAYER_LIST, rivals},
                      {Cmd::LOOK_NEW_WORLD_PLAYER, [](const Value& ids, Account&) { return ids; }}};
}  // namespace answers::recruit
