#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Friends.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/World.h"
#include "protocol/partner.h"
#include "tables/ItemStrings.h"
#include "tables/TablePartnerLevel.h"
#include "tables/TablePartnerTask.h"

namespace sample::partners {
constexpr size_t mostMembers = 5;

static msg::PartnerInfo MemberOf(const msg::PlayerDisplayInformation& player, int trust) {
  const bool isHere = PersonOf(player).onlineState;
  return {.playerId = player.playerId,
          .nickName = player.nickName,
          .playerLevel = player.level,
          .playerPartnerExp = trust,
          .icon = player.icon,
          .state = isHere,
          .lastLoginTime = isHere ? Now() : InHours(-9),
          .serverId = player.serverId,
          .fightPower = player.fightPower,
          .unionName = player.unionName};
}

// What the rows ask for in words.
struct DeedOfTask {
  int taskId, way;
};
static constexpr DeedOfTask deedsOfTasks[] = {{1, Deeds::WinInField},  {2, Deeds::GatherWood}, {3, Deeds::CookDish},
                                              {4, Deeds::CatchFish},   {5, Deeds::WinDuel},    {6, Deeds::DoErrand},
                                              {7, Deeds::FinishVoyage}};

struct Partners {
  int64_t id = 0, leader = 0;
  int level = 0, exp = 0;
  std::vector<msg::PartnerInfo> members;
  std::vector<msg::PartnerLeaveWord> words;
  std::map<int, int> tasks;  // today's, RECEIVED or not yet
  std::set<int> claimed;     // levels
  std::vector<msg::PartnerInviteInfo> invitations;

  void BeginTasks() {
    tasks.clear();
    if (id == 0) return;
    for (const auto* row : tablePartnerTaskDao.CacheList()) tasks[row->id] = msg::PartnerTaskState::PROCESSING;
  }
  void Begin(int64_t groupId, const msg::PartnerInfo& leads) {
    auto waiting = std::move(invitations);
    *this = {};
    id = groupId;
    leader = leads.playerId;
    level = 1;
    members = {leads};
    invitations = std::move(waiting);
    BeginTasks();
  }
  void Trust(int64_t playerId, int more) {
    for (auto& member : members) {
      if (member.playerId == playerId) member.playerPartnerExp = member.playerPartnerExp + more;
    }
    exp += more;
    for (const auto* row = tablePartnerLevelDao.GetById(level); row && exp >= row->upgradeExp;) {
      row = tablePartnerLevelDao.GetById(level + 1);
      if (row) exp -= Needed(tablePartnerLevelDao.GetById(level++)).upgradeExp;
    }
  }
  bool Has(int64_t playerId) const {
    return std::ranges::any_of(members, [=](const auto& member) { return member.playerId == playerId; });
  }
  void Remove(int64_t playerId) {
    std::erase_if(members, [&](const auto& member) { return member.playerId == playerId; });
  }
  msg::SCEnterPartner Told() const {
    return {.partnerId = id,
            .partnerLev = level,
            .partnerExp = exp,
            .partnerLeader = leader,
            .wordInfos = {words.begin(), words.end()},
            .partnerInfos = {members.begin(), members.end()}};
  }
  // Everybody does as much as the player has done today.
  msg::PartnerTaskInfo Task(const Deeds& deeds, int taskId) const {
    using enum msg::PartnerTaskState;
    const auto* row = &Needed(tablePartnerTaskDao.GetById(taskId));
    const auto* deed = Find(deedsOfTasks, &DeedOfTask::taskId, taskId);
    const bool isLocked = row->rank > level, isShared = row->type == msg::PartnerTaskType::ACCUMULATE;
    const int people = static_cast<int>(members.size());
    const int own = deed && !isLocked ? deeds.Count(deed->way, Deeds::Today()) : 0;
    const int done = std::min(own * (isShared ? people : 1), int{row->num});
    const int state = tasks.at(taskId) == RECEIVED ? RECEIVED : isLocked ? LOCK : done < row->num ? PROCESSING : DONE;
    return {.taskId = taskId,
            .state = state,
            .taskType = row->type,
            .needPlayerCount = people,
            .completePlayerCount = done < row->num ? people - 1 : people,
            .needConditionNum = row->num,
            .completeConditionNum = done};
  }
};

static Partners AtFirst(const Player& me) {
  Partners ours;
  ours.invitations = {{.id = 1,
                       .invitedPlayerId = me.info.playerId,
                       .invitePlayerId = Other(2).playerId,
                       .invitePlayerName = Other(2).nickName}};
  if (me.isNewcomer) return ours;
  ours.Begin(61, MemberOf(me.Display(), 190));
  ours.members.push_back(MemberOf(Other(0), 240));
  ours.members.push_back(MemberOf(Other(4), 60));
  ours.Trust(0, 265);
  ours.words = {{Other(0).playerId, Other(0).nickName, "Tomorrow at the lighthouse. Bring the goat."},
                {Other(4).playerId, Other(4).nickName, "The goat says no."}};
  return ours;
}

static void ServeCompany(GameServer& server, Partners& ours) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSEnterPartner&) {
    for (auto& member : ours.members) {  // as they are today
      const bool isOwn = member.playerId == me.info.playerId;
      member = MemberOf(isOwn ? me.Display() : Other(WhichOther(member.playerId)), member.playerPartnerExp);
    }
    return ours.Told();
  });
  server.Answer([&](const msg::CSPartnerLeave&) {
    ours.Begin(0, {});
    ours.members.clear();
    ours.tasks.clear();
    ours.level = 0;
    return msg::SCPartnerLeave{};
  });
  server.Answer([&](const msg::CSPartnerKick& asked) {
    ours.Remove(asked.kickPlayerId);
    return msg::SCPartnerKick{};
  });
  server.Answer([&](const msg::CSPartnerLeaderChange& asked) {
    ours.leader = asked.changePlayerId;
    return msg::SCPartnerLeaderChange{ours.leader};
  });
  server.Answer([&](const msg::CSPartnerLeaveMessage& asked) {
    ours.words.push_back({me.info.playerId, me.Display().nickName, asked.leaveMessage});
    return msg::SCPartnerLeaveMessage{ours.words.back()};
  });
}

// Who is invited thinks it over for a moment, and comes.
static void ServeInviting(GameServer& server, Partners& ours) {
  auto& me = PlayerOf(server);
  auto& invited = server.KeepForNow(std::set<int64_t>());  // who still think it over
  server.Show([&](const msg::CSGetFriendPartner&) {
    msg::SCGetFriendPartner reply;
    for (const auto& person : server.Shared<friends::Contacts>().Friends()) {
      if (invited.contains(person.playerId)) continue;
      reply.infos.push_back(msg::FriendPartnerInfo{.playerId = person.playerId,
                                                   .playerIcon = person.playerIcon,
                                                   .playerName = person.playerName,
                                                   .playerLevel = person.playerLevel,
                                                   .onlineState = person.onlineState,
                                                   .partnerId = WhichOther(person.playerId) == 7 ? 62 : 0});
    }
    return reply;
  });
  server.Answer([&](const msg::CSInvitePartner& asked) {
    const int which = WhichOther(asked.invitedPlayerId);
    if (ours.Has(asked.invitedPlayerId)) throw Refusal{"They are your partner already."};
    if (which < 0 || ours.members.size() >= mostMembers) throw Refusal{"There is no place for them."};
    invited.insert(asked.invitedPlayerId);
    server.PushAfterReply(msg::SCInvitePartnerToMyself{});
    WorldOf(server).LaterAnywhere(3, [&, which] {
      invited.erase(Other(which).playerId);
      const bool wasAskedTwice = ours.Has(Other(which).playerId);
      if (wasAskedTwice || ours.members.size() >= mostMembers) return;
      if (ours.id == 0) ours.Begin(61, MemberOf(me.Display(), 0));
      ours.members.push_back(MemberOf(Other(which), 0));
      server.Shared<Deeds>().Note(Deeds::FindPartner);
      server.Push(msg::SCConfirmInvitePartnerToOther{1, Other(which).nickName});
    });
  });
}

static void ServeInvitations(GameServer& server, Partners& ours) {
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSGetInvitePartner&) {
    return msg::SCGetInvitePartner{{ours.invitations.begin(), ours.invitations.end()}};
  });
  server.Answer([&](const msg::CSConfirmInvitePartner& asked) {
    const auto invite =
        std::ranges::find(ours.invitations, asked.id, [](const auto& each) { return int64_t{each.id}; });
    if (invite == ours.invitations.end()) throw Refusal{"They have found somebody else."};
    const int who = WhichOther(invite->invitePlayerId);
    ours.invitations.erase(invite);
    if (asked.confirmState != 1) return msg::SCConfirmInvitePartner{};
    ours.Begin(62, MemberOf(Other(who), 90));
    ours.members.push_back(MemberOf(me.Display(), 0));
    server.Shared<Deeds>().Note(Deeds::FindPartner);
    return msg::SCConfirmInvitePartner{ours.id};
  });
}

static void ServeTasks(GameServer& server, Partners& ours) {
  auto& me = PlayerOf(server);
  const auto& deeds = server.Shared<Deeds>();
  server.Answer([&](const msg::CSPartnerAllTask&) {
    msg::SCPartnerAllTask all;
    for (const auto& [id, state] : ours.tasks)
      if (tablePartnerTaskDao.GetById(id)) all.taskInfos.push_back(ours.Task(deeds, id));
    return all;
  });
  server.Answer([&](const msg::CSGetPartnerTaskReward& asked) {
    const auto task = ours.tasks.find(asked.taskId);
    if (task == ours.tasks.end() || ours.Task(deeds, asked.taskId).state != msg::PartnerTaskState::DONE)
      throw Refusal{"Do it first."};
    const auto* row = &Needed(tablePartnerTaskDao.GetById(asked.taskId));
    task->second = msg::PartnerTaskState::RECEIVED;
    ours.Trust(me.info.playerId, row->tacit);
    me.Give(CommonMethod::ParseItemBase(row->reward));
    me.Give(Money(msg::ItemBaseType::EXP, row->exp));
    return msg::SCGetPartnerTaskReward{asked.taskId, row->tacit, row->exp, ours.level, ours.exp};
  });
  server.Answer([&](const msg::CSGetPartnerRewardInfo&) {
    msg::SCGetPartnerRewardInfo all;
    for (const int level : ours.claimed) all.rewardInfos.push_back(msg::PartnerLevRewardInfo{level, 1});
    return all;
  });
  server.Answer([&](const msg::CSGetOrInitPartnerReward& asked) {
    const auto* row = tablePartnerLevelDao.GetById(asked.level);
    if (!row || row->level > ours.level || !ours.claimed.insert(row->level).second) throw Refusal{"Not yet."};
    me.Give(CommonMethod::ParseItemBase(row->rewards));
    return msg::SCGetOrInitPartnerReward{msg::PartnerLevRewardInfo{asked.level, 1}};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& ours = server.Keep(AtFirst(PlayerOf(server)));
  server.EachDay([&] { ours.BeginTasks(); });
  ServeCompany(server, ours);
  ServeInviting(server, ours);
  ServeInvitations(server, ours);
  ServeTasks(server, ours);
}};
}
