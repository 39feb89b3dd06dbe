#include "base/Find.h"
#include "local_servers/state/Mails.h"
#include "local_servers/state/RedDots.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/UnionFight.h"
#include "local_servers/state/World.h"
#include "protocol/system.h"
#include "protocol/union_buildings.h"
#include "protocol/union_sea_fight.h"
#include "tables/ItemStrings.h"
#include "tables/TableUnionSceneType.h"

// Unions: those that there are, and the player's own.
namespace sample::unions {
using enum msg::UnionPlayerType;

using Unions = std::vector<msg::Ref<msg::UnionBaseInfo>>;

static Unions OtherUnions() {
  struct Known {
    const char* words;
    int level, members;
  };
  constexpr Known known[] = {{"We bring our own weather.", 5, 62},
                             {"Small boats, large plans.", 4, 41},
                             {"Whoever washes up here may stay.", 3, 38},
                             {"We keep a light on for you.", 2, 17},
                             {"Mind your step.", 1, 9}};
  Unions unions;
  for (const auto& each : known) {
    const int64_t id = firstUnion + std::ssize(unions);
    const auto president = MemberOf(id, 0);
    unions.push_back(msg::UnionBaseInfo{.unionId = id,
                                        .unionType = 1,
                                        .unionName = president.unionName,
                                        .presidentName = president.nickName,
                                        .unionLev = each.level,
                                        .curMember = each.members,
                                        .maxMember = 20 + 10 * each.level,
                                        .unionDeclaration = each.words});
  }
  return unions;
}

static void ServeSearch(GameServer& server, const Unions& others, const Union& own) {
  const auto known = [&] {  // the player's own as its page tells it
    Unions all;
    for (const auto& each : others) {
      all.push_back(each->unionId == own.info.unionId ? own.info : *each);
      all.back()->isApply = own.asked.contains(each->unionId);
    }
    return all;
  };
  server.Show([known](const msg::CSGetUnionList&) { return msg::SCGetUnionList{known()}; });
  server.Show([known](const msg::CSGetUnionListWithUnion&) { return msg::SCGetUnionListWithUnion{known()}; });
  server.Show([known](const msg::CSSearchUnion& asked) {
    return msg::SCSearchUnion{All(
        known(), [&](const auto& each) { return text::Lower(each.unionName).contains(text::Lower(asked.searchTxt)); })};
  });
  server.Show([](const msg::CSGetUnionMemberWithUnion& asked) {
    msg::SCGetUnionMemberWithUnion reply;
    for (int i = 0; i < 6; ++i) {
      const auto other = MemberOf(asked.unionId, i);
      reply.unionMemberShowInfo.push_back(
          msg::UnionMemberShowInfo{.unionPlayerType = i == 0 ? UNION_PRESIDENT : UNION_MEMBER,
                                   .playerName = other.nickName,
                                   .playerLevel = other.level,
                                   .fightPower = other.fightPower,
                                   .playerId = other.playerId});
    }
    return reply;
  });
}

static msg::SCOperateUnionApplyToPlayer Join(GameServer& server, Union& own, const msg::UnionBaseInfo& wanted) {
  own.Join(wanted);
  server.Shared<Post>().deliver({.title = "You are one of us",
                                 .content = "Welcome to " + std::string(wanted.unionName) + "! Come and see the manor.",
                                 .sender = wanted.presidentName});
  return {own.me, own.info};
}

// Driftwood takes everybody at once. The others think about it, and who answers first has the player.
static void Ask(GameServer& server, const Unions& others, Union& own, int64_t id) {
  constexpr int64_t hospitable = 103;
  constexpr int secondsToThink = 60;
  const auto wanted = Find(others, &msg::UnionBaseInfo::unionId, id);
  if (!wanted || own.info.unionId > 0) return;
  if (id == hospitable) return server.PushAfterReply(Join(server, own, *wanted));
  own.asked.insert(id);
  WorldOf(server).LaterAnywhere(secondsToThink, [&, wanted] {
    if (own.asked.contains(wanted->unionId)) server.Push(Join(server, own, *wanted));
  });
}

static void ServeJoining(GameServer& server, const Unions& others, Union& own) {
  server.AtLogin([&] {
    for (const int64_t id : std::set(own.asked)) Ask(server, others, own, id);
  });
  server.Answer([&](const msg::CSApplyUnion& asked) {
    for (const int64_t id : asked.unionId) Ask(server, others, own, id);
    return msg::SCApplyUnion{asked.unionId};
  });
  server.Answer([&](const msg::CSApplyUnionFromPlayer& asked) {
    const auto theirs = Find(others, &msg::UnionBaseInfo::unionName, Other(WhichOther(asked.fromPlayerId)).unionName);
    if (!theirs) throw Refusal{"Their union takes nobody in."};
    Ask(server, others, own, theirs->unionId);
  });
  server.Answer([&](const msg::CSCancleApplyUnion& asked) {
    own.asked.erase(asked.unionId);
    return msg::SCCancleApplyUnion{asked.unionId};
  });
}

// Word of a new union spreads within a minute.
static void AwaitMembers(GameServer& server, Union& own) {
  const auto isAlone = [&] { return own.IsLed() && own.members.size() == 1 && own.applicants.empty(); };
  if (!isAlone()) return;
  constexpr int seconds = 60;
  WorldOf(server).LaterAnywhere(seconds, [&, isAlone] {
    if (isAlone()) own.Attract(3);
  });
}

static void ServeFounding(GameServer& server, Player& me, Union& own) {
  server.Answer([&](const msg::CSCreateUnion& asked) {
    if (own.info.unionId > 0) throw Refusal{"You have a union already."};
    const auto cost = CommonMethod::ParseItemBase(Needed(First(tableUnionSceneTypeDao)).createCost);
    me.Take(cost);
    own.Found(asked.unionName);
    AwaitMembers(server, own);
    return msg::SCCreateUnion{own.info, own.me, cost};
  });
  server.Answer([&](const msg::CSModifyUnionName& asked) {
    me.Take(CommonMethod::ParseItemBase(Needed(First(tableUnionSceneTypeDao)).modifyUnionNameCost));
    own.info.unionName = own.me.unionName = asked.unionName;
  });
  server.Answer([&](const msg::CSLeaveUnion&) {
    own.Leave();
    return msg::SCLeaveUnion{own.me};
  });
}

static void ServeHall(GameServer& server, Union& own) {
  server.Answer([&](const msg::CSEnterMeetingHall&) {
    const msg::Player& captain = PlayerOf(server).info;
    if (const auto self = Find(own.members, &msg::UnionMemberShowInfo::playerId, int64_t{captain.playerId})) {
      self->playerName = captain.nickName;
      self->playerLevel = captain.level;
      self->fightPower = captain.fightPower;
    }
    for (const auto& member : own.members)  // who is away now and then
      if (member->state == 0) member->lastLoginTime = Other(WhichOther(member->playerId)).lastLoginTime;
    msg::SCEnterMeetingHall hall{
        .unionMemberShowInfo = own.members, .allMemberNum = own.info.curMember, .info = own.info};
    hall.onlineMemberNum = static_cast<int>(All(own.members, &msg::UnionMemberShowInfo::state, 1).size());
    return hall;
  });
  server.Answer([&](const msg::CSModifyUnionNotice& asked) {
    const bool isDeclaration = asked.textChangeType == msg::UnionNotice::UNION_DECLARATION;
    (isDeclaration ? own.info.unionDeclaration : own.info.unionNotice) = asked.unionNotice;
    return msg::SCModifyUnionNotice{asked.unionNotice};
  });
  server.Answer([&](const msg::CSPayUnionLackFund&) {
    own.info.lackUnionFundDay = 0;
    own.Tell();
  });
}

static void ServeApplicants(GameServer& server, Union& own) {
  server.EachDay([&] {
    if (own.IsLed() && own.info.isCloseApply == 0) own.Attract(1);
  });
  server.AtLogin([&] { AwaitMembers(server, own); });
  server.Shared<RedDots>().of[msg::RedPointType::UNION_NEW_APPLY] = [&] {
    return own.IsLed() ? static_cast<int>(own.applicants.size()) : 0;
  };
  server.Show([&](const msg::CSGetUnionApply&) { return msg::SCGetUnionApply{own.applicants}; });
  server.Answer([&](const msg::CSOperateUnionApply& asked) {
    constexpr int accepted = 1;
    msg::SCOperateUnionApply reply;
    for (const int64_t id : asked.applyId) {
      const auto applicant = Find(own.applicants, &msg::UnionApplyInfo::id, id);
      if (!applicant) continue;
      if (asked.operateApplyType == accepted) own.Accept(*applicant);
      reply.applyInfos.push_back(applicant);
      std::erase(own.applicants, applicant);
    }
    return reply;
  });
  server.Answer([&](const msg::CSModifyUnionApplyOpen&) {
    own.info.isCloseApply = 1 - own.info.isCloseApply;
    return msg::SCModifyUnionApplyOpen{own.info.isCloseApply};
  });
}

// What the card of a member does.
static void ServeCards(GameServer& server, Union& own) {
  const auto memberOf = [&](int64_t playerId) {
    const auto member = Find(own.members, &msg::UnionMemberShowInfo::playerId, playerId);
    if (!member) throw Refusal{"They have left."};
    return member;
  };
  server.Answer([&, memberOf](const msg::CSKickOutUnion& asked) {
    std::erase(own.members, memberOf(asked.kickOutPlayerId));
    --own.info.curMember;
  });
  server.Answer([&, memberOf](const msg::CSHireOrFireVicePresident& asked) {
    const auto member = memberOf(asked.playerId);
    member->unionPlayerType = asked.operateType == 1 ? UNION_VICEPRESIDENT : UNION_MEMBER;
    return msg::SCHireOrFireVicePresident{
        msg::UnionPlayerInfo{.playerId = asked.playerId, .unionId = own.info.unionId}};
  });
  server.Answer([memberOf](const msg::CSAttornPresident& asked) { memberOf(asked.toPlayerId)->transferState = 1; });
  server.Answer([&](const msg::CSCancleAttornPresident&) {
    for (const auto& member : own.members) member->transferState = 0;
  });
}

static void ServeRanks(GameServer& server, Union& own) {
  server.Show([&](const msg::CSUSFGetRankInfo& asked) {
    msg::SCUSFGetRankInfo reply{.month = 3, .time = Now()};
    const auto enter = [&](const msg::UnionBaseInfo& each, int points, int won) {
      reply.ranks.push_back(msg::USFRankInfo{.unionName = each.unionName,
                                             .integral = points,
                                             .winRatio = won,
                                             .displayServerId = ownServer,
                                             .unionId = each.unionId});
    };
    for (int nth = 1; const auto& each : OtherUnions()) {
      if (each->unionId != own.info.unionId) enter(*each, 2400 - 310 * nth - 100 * asked.type, 90 - 8 * nth);
      ++nth;
    }
    const auto& wars = server.Shared<PastWars>();
    if (own.info.unionId > 0) enter(own.info, wars.points, wars.WonOfHundred());
    std::ranges::stable_sort(reply.ranks, std::greater(), [](const auto& each) { return int{each->integral}; });
    for (int place = 0; const auto& each : reply.ranks) each->rank = ++place;
    reply.myRank = Find(reply.ranks, &msg::USFRankInfo::unionId, int64_t{own.info.unionId});
    return reply;
  });
}

// The clerk of the manor has one after the other.
static void ServeErrands(GameServer& server) {
  static constexpr int clerk = 510, firstErrand = 4101;
  static constexpr struct {
    const char *name, *words, *goal;
  } errands[] = {{"The lost ledger", "Somebody took it to the harbour to press flowers.", "Ask the porter for it"},
                 {"Who ordered nails?", "Nobody here did. There are nine barrels.", "Ask the porter who did"},
                 {"Mind the goat", "It ate the list of errands. This was on it.", "Ask the porter for a rope"}};
  constexpr int most = std::size(errands);
  const auto isErrand = [](int id) { return id >= firstErrand && id < firstErrand + most; };
  const auto told = [&server, isErrand] {
    const TaskBook& book = TasksOf(server);
    const auto open = std::ranges::count_if(book.tasks | std::views::keys, isErrand);
    const int taken = static_cast<int>(open + std::ranges::count_if(book.handedIn, isErrand));
    enum { Offered = 1, Busy };
    return msg::SCHaveUnionTask{open == 0 && taken < most ? Offered : Busy, most, taken};
  };
  server.EachDay([&server, isErrand] { std::erase_if(TasksOf(server).handedIn, isErrand); });
  server.Show([told](const msg::CSHaveUnionTask&) { return told(); });
  server.Answer([&server, told](const msg::CSGetUnionTask&) {
    const auto now = told();
    if (now.curStage != 1) throw Refusal{"One after the other, and no more today than there are."};
    TaskBook& book = TasksOf(server);
    const auto& [name, words, goal] = errands[now.hasGetUnionTaskTimes];
    const int id = firstErrand + now.hasGetUnionTaskTimes;
    book.Take(AskThePorter(id, msg::TaskType::UNION_TASK, clerk, name, words, goal));
    server.PushAfterReply(told());
    return msg::SCGetUnionTask{};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& own = server.Shared<Union>();
  server.Show([&](const msg::CSGetMyUnion&) { return msg::SCGetMyUnion{own.me, own.info}; });
  ServeErrands(server);
  auto& others = server.KeepForNow(OtherUnions());
  ServeSearch(server, others, own);
  ServeJoining(server, others, own);
  ServeFounding(server, PlayerOf(server), own);
  ServeHall(server, own);
  ServeApplicants(server, own);
  ServeCards(server, own);
  ServeRanks(server, own);
}};
}
