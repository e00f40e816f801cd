/*
 * Ties each record type that is exchanged with the server to the name the server has for it. There
 * is one entry per type, grouped by the server's packages, and each goes through the same small
 * template, which hands both names to `RecordTypes`. It has to run before a record is looked up by
 * such a name. A new record needs its header included above and an entry below.
 */
#include "model/registerRecords.h"

#include "model/wire/AuditionVO.h"
#include "model/wire/BetVO.h"
#include "model/wire/BloodVO.h"
#include "model/wire/ChatVO.h"
#include "model/wire/CoachMatchRewardVO.h"
#include "model/wire/CoachMatchVO.h"
#include "model/wire/CoachSkillVO.h"
#include "model/wire/CoachVO.h"
#include "model/wire/CommandData.h"
#include "model/wire/ComparePlayerVO.h"
#include "model/wire/CupMemberDTO.h"
#include "model/wire/DailyQuestDTO.h"
#include "model/wire/FormationDTO.h"
#include "model/wire/FriendRequestVO.h"
#include "model/wire/FriendWarVO.h"
#include "model/wire/GiftBagVO.h"
#include "model/wire/GoldBallExchangeVO.h"
#include "model/wire/GuessBetVO.h"
#include "model/wire/GuessFormationVO.h"
#include "model/wire/GuessMatchVO.h"
#include "model/wire/GuessRankVO.h"
#include "model/wire/LastGuessMatchVO.h"
#include "model/wire/LeagueRenderVO.h"
#include "model/wire/LeagueVO.h"
#include "model/wire/LoginNoticeVO.h"
#include "model/wire/MailMessageVO.h"
#include "model/wire/MailVO.h"
#include "model/wire/MainCoachVO.h"
#include "model/wire/MatchBasisInfoVO.h"
#include "model/wire/MatchChestVO.h"
#include "model/wire/MatchDataVo.h"
#include "model/wire/MatchEndingVO.h"
#include "model/wire/MatchExtraDataVO.h"
#include "model/wire/MatchPlayerVO.h"
#include "model/wire/MatchSkillVO.h"
#include "model/wire/MatchTeamVO.h"
#include "model/wire/MatchVO.h"
#include "model/wire/MatchVideoVO.h"
#include "model/wire/MatchWareVO.h"
#include "model/wire/MatchWatchingSeatVO.h"
#include "model/wire/MemberVO.h"
#include "model/wire/MonthlyLoginRewardVO.h"
#include "model/wire/MsgPacket.h"
#include "model/wire/MyBagDTO.h"
#include "model/wire/MyFriendVO.h"
#include "model/wire/MyTrainerVO.h"
#include "model/wire/NoticeVO.h"
#include "model/wire/OtherRoleVO.h"
#include "model/wire/PlayerDTO.h"
#include "model/wire/PlayerFanVO.h"
#include "model/wire/PlayerSearchVO.h"
#include "model/wire/PlayerSkillDTO.h"
#include "model/wire/PlayerTalkVO.h"
#include "model/wire/PlayerTrainerVO.h"
#include "model/wire/PreliminaryVO.h"
#include "model/wire/PropertyUpdatePacket.h"
#include "model/wire/PveSweepVO.h"
#include "model/wire/RankDataVO.h"
#include "model/wire/RankTypeVO.h"
#include "model/wire/RankVO.h"
#include "model/wire/RecruitPlayerDTO.h"
#include "model/wire/RoleBackUpVO.h"
#include "model/wire/RoleDTO.h"
#include "model/wire/RoleMatchTalkVO.h"
#include "model/wire/RoleRecruitVO.h"
#include "model/wire/RoleTacticsBookVO.h"
#include "model/wire/RoleTitleDTO.h"
#include "model/wire/RoleVO.h"
#include "model/wire/RoleVipVO.h"
#include "model/wire/RoundVO.h"
#include "model/wire/ServerVO.h"
#include "model/wire/ShopDTO.h"
#include "model/wire/StarWarRankVO.h"
#include "model/wire/TeamDTO.h"
#include "model/wire/TeamPlayerCountDTO.h"
#include "model/wire/TeamPointVO.h"
#include "model/wire/TradeVO.h"
#include "model/wire/TrainingGroundVO.h"
#include "model/wire/UserVO.h"
#include "model/wire/VipShopDTO.h"
#include "model/wire/WorldCupGroupVO.h"
#include "model/wire/WorldCupRoleVO.h"

namespace {
// Our own name is derived from the type, so only the server's is written out. That one is a plain
// string which the compiler can't check against anything: a wrong letter or package still builds,
// and the type is then filed under a name that the server doesn't use.
template <class T>
void add(std::string_view alias) {
  RecordTypes::add<T>(alias, className<T>());
}
}  // namespace

// The name behind the last dot is the server's. Where ours differs, take care: its "PlayerVO" is our `PlayerDTO`.
void registerRecords() {
  add<MsgPacket>("com.zant.war.core.bean.MsgPacket");
  add<CommandData>("com.zant.war.core.bean.CommandData");
  // Has no header of its own name in the list above; it comes in with one of the others.
  add<PropertyData>("com.zant.war.core.bean.PropertyData");
  add<PropertyUpdatePacket>("com.zant.war.core.net.packet.PropertyUpdatePacket");
  add<UserVO>("com.zant.war.user.vo.UserVO");
  add<RoleVO>("com.zant.war.user.vo.RoleVO");
  add<BloodVO>("com.zant.war.user.vo.BloodVO");
  // Here the ending DTO is the server's too. Its package has both a `RoleVO` and a `RoleDTO`, so
  // the two entries must not be swapped or merged.
  add<RoleDTO>("com.zant.war.user.vo.RoleDTO");
  add<RoleRecruitVO>("com.zant.war.user.vo.RoleRecruitVO");
  add<RoleMatchTalkVO>("com.zant.war.user.vo.RoleMatchTalkVO");
  add<OtherRoleVO>("com.zant.war.user.vo.OtherRoleVO");
  // The server's "TeamVO" is not our `TeamVO`, which is a row of the team table with the account's
  // state added to it.
  add<TeamDTO>("com.zant.war.team.vo.TeamVO");
  // Differs in more than the ending: the server's name starts with "My" and ends in a small "o".
  add<FormationDTO>("com.zant.war.team.vo.MyFormationVo");
  add<PlayerDTO>("com.zant.war.team.vo.PlayerVO");
  // `Squad::obtain` takes this record, while moves to and from the reserve take `PlayerDTO`; the
  // two are separate types on both sides.
  add<RecruitPlayerDTO>("com.zant.war.team.vo.RecruitPlayerVO");
  // As with the players, only the ending differs from the server's name.
  add<PlayerSkillDTO>("com.zant.war.team.vo.PlayerSkillVO");
  add<MainCoachVO>("com.zant.war.team.vo.MainCoachVO");
  add<PlayerSearchVO>("com.zant.war.team.vo.PlayerSearchVO");
  add<PlayerTalkVO>("com.zant.war.team.vo.PlayerTalkVO");
  add<TrainingGroundVO>("com.zant.war.team.vo.TrainingGroundVO");
  add<PlayerTrainerVO>("com.zant.war.team.vo.PlayerTrainerVO");
  // The ending differs here as well: DTO for us, VO for the server.
  add<TeamPlayerCountDTO>("com.zant.war.team.vo.TeamPlayerCountVO");
  add<CoachSkillVO>("com.zant.war.team.vo.CoachSkillVO");
  add<CoachVO>("com.zant.war.team.vo.CoachVO");
  // Its `xmlId` is what `Trainers` compares with the ids of the trainer table.
  add<MyTrainerVO>("com.zant.war.team.vo.MyTrainerVO");
  add<ComparePlayerVO>("com.zant.war.team.vo.ComparePlayerVO");
  add<MemberVO>("com.zant.war.match.vo.MemberVO");
  add<MatchTeamVO>("com.zant.war.match.vo.MatchTeamVO");
  // The small "o" at the end is right on both sides, unlike in the neighbouring names.
  add<MatchDataVo>("com.zant.war.match.vo.MatchDataVo");
  add<RoundVO>("com.zant.war.match.vo.RoundVO");
  add<MatchBasisInfoVO>("com.zant.war.match.vo.MatchBasisInfoVO");
  add<MatchWareVO>("com.zant.war.match.vo.MatchWareVO");
  add<MatchPlayerVO>("com.zant.war.match.vo.MatchPlayerVO");
  add<StarWarRankVO>("com.zant.war.match.vo.StarWarRankVO");
  add<FriendWarVO>("com.zant.war.match.vo.FriendWarVO");
  add<MatchVO>("com.zant.war.match.vo.MatchVO");
  // Shares a header with another record, so no include bears its name. The chest itself is the
  // next entry.
  add<MatchChestBeanVO>("com.zant.war.match.vo.MatchChestBeanVO");
  add<MatchChestVO>("com.zant.war.match.vo.MatchChestVO");
  add<MatchSkillVO>("com.zant.war.match.vo.MatchSkillVO");
  add<MatchExtraDataVO>("com.zant.war.match.vo.MatchExtraDataVO");
  // Another one without an include of its own name.
  add<MatchExpendMoraleVO>("com.zant.war.match.vo.MatchExpendMoraleVO");
  add<MatchEndingVO>("com.zant.war.match.vo.MatchEndingVO");
  add<MatchWatchingSeatVO>("com.zant.war.match.vo.MatchWatchingSeatVO");
  // Ours ends in DTO, the server's in VO.
  add<CupMemberDTO>("com.zant.war.match.vo.CupMemberVO");
  add<LeagueRenderVO>("com.zant.war.guess.vo.LeagueRenderVO");
  add<TeamPointVO>("com.zant.war.guess.vo.TeamPointVO");
  add<GuessMatchVO>("com.zant.war.guess.vo.GuessMatchVO");
  add<GuessRankVO>("com.zant.war.guess.vo.GuessRankVO");
  add<BetVO>("com.zant.war.guess.vo.BetVO");
  add<MatchVideoVO>("com.zant.war.guess.vo.MatchVideoVO");
  add<GuessFormationVO>("com.zant.war.guess.vo.GuessFormationVO");
  add<LastGuessMatchVO>("com.zant.war.guess.vo.LastGuessMatchVO");
  // The exception in this group: the server keeps it in the package "model" instead of "vo", and
  // its name there has no "VO" at the end.
  add<GuessBetVO>("com.zant.war.guess.model.GuessBet");
  add<PlayerFanVO>("com.zant.war.ballgamefan.vo.PlayerFanVO");
  add<CoachMatchVO>("com.zant.war.coachmatch.vo.CoachMatchVO");
  add<CoachMatchRewardVO>("com.zant.war.coachmatch.vo.CoachMatchRewardVO");
  // `Sweeps` holds a list of these until their rewards are claimed.
  add<PveSweepVO>("com.zant.war.coachmatch.vo.PveSweepVO");
  // Belongs to the coach matches, whereas the similarly named `LeagueRenderVO` lies in the
  // guessing package.
  add<LeagueVO>("com.zant.war.coachmatch.vo.LeagueVO");
  add<MailVO>("com.zant.war.gift.vo.MailVO");
  add<GiftBagVO>("com.zant.war.gift.vo.GiftBagVO");
  add<RankDataVO>("com.zant.war.rank.vo.RankDataVO");
  add<RankVO>("com.zant.war.rank.vo.RankVO");
  add<RankTypeVO>("com.zant.war.rank.vo.RankTypeVO");
  add<MonthlyLoginRewardVO>("com.zant.war.activity.vo.MonthlyLoginRewardVO");
  add<MyFriendVO>("com.zant.war.social.vo.MyFriendVO");
  add<MailMessageVO>("com.zant.war.social.vo.MailMessageVO");
  add<FriendRequestVO>("com.zant.war.social.vo.FriendRequestVO");
  add<ChatVO>("com.zant.war.social.vo.ChatVO");
  // From here on several of our names end in DTO where the server has VO, so copy the ending from
  // the string and not from the type.
  add<DailyQuestDTO>("com.zant.war.achievement.vo.DailyQuestVO");
  add<MyBagDTO>("com.zant.war.bag.vo.MyBagVO");
  add<ShopDTO>("com.zant.war.bag.vo.ShopVO");
  // Mind the capitals: "VIP" in the server's name, "Vip" in ours. `RoleVipVO` below is written the
  // same way on both sides.
  add<VipShopDTO>("com.zant.war.bag.vo.VIPShopVO");
  add<GoldBallExchangeVO>("com.zant.war.bag.vo.GoldBallExchangeVO");
  // Another pair whose endings differ.
  add<RoleTitleDTO>("com.zant.war.title.vo.RoleTitleVO");
  add<NoticeVO>("com.zant.war.system.vo.NoticeVO");
  add<LoginNoticeVO>("com.zant.war.system.vo.LoginNoticeVO");
  add<ServerVO>("com.zant.war.system.vo.ServerVO");
  add<RoleTacticsBookVO>("com.zant.war.tactics.vo.RoleTacticsBookVO");
  add<RoleBackUpVO>("com.zant.war.tactics.vo.RoleBackUpVO");
  add<TradeVO>("com.zant.war.trade.vo.TradeVO");
  add<RoleVipVO>("com.zant.war.vip.vo.RoleVipVO");
  add<WorldCupRoleVO>("com.zant.war.worldcup.vo.WorldCupRoleVO");
  add<WorldCupGroupVO>("com.zant.war.worldcup.vo.WorldCupGroupVO");
  add<AuditionVO>("com.zant.war.worldcup.vo.AuditionVO");
  // Each of the two stages has a record of its own and one for its teams. The team records come in
  // with other headers, as no include above is named after them.
  add<AuditionTeamVO>("com.zant.war.worldcup.vo.AuditionTeamVO");
  add<PreliminaryTeamVO>("com.zant.war.worldcup.vo.PreliminaryTeamVO");
  add<PreliminaryVO>("com.zant.war.worldcup.vo.PreliminaryVO");
}
