/*
 * Plays the rest of the world for a player in a team: requests to search for, found, join, lead or
 * leave one are answered here, and numbered companions react after a delay. All of it works on one
 * Party per server, which the Serve functions capture by reference when the entry at the end sets
 * them up. A request changes the Party at once or leaves a step with LaterAnywhere; since the team
 * may be gone or have another leader by then, steps that touch it check it afresh when they run.
 * The player hears of changes through the reply itself, through Tell, or through PushAfterReply
 * where the reply has to come first.
 */
#include "protocol/team.h"

#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Copies.h"
#include "local_servers/state/Friends.h"
#include "local_servers/state/Team.h"
#include "local_servers/state/World.h"
#include "protocol/chat.h"
#include "protocol/raid.h"
#include "protocol/task.h"

// The player begins alone: much is closed to the members of a team. The others answer after a moment, as people do.
namespace sample::team {
using enum msg::TeamMemberState;
// The player's own verdict on an applicant uses the same numbers: in CSApplyTeamConfirm, accepted
// takes the applicant in, and another result merely drops the application.
constexpr int accepted = 1, refused = 2, declined = 3;
constexpr size_t mostMembers = 5;

// The hero is taken by value, so the borrowed equipment counts for this sum only and the player's
// hero stays as it was. If no hero has equipmentHeroId, as with 0, the hero is measured with its
// own equipment.
static int PowerIn(const Player& me, msg::Hero hero, int equipmentHeroId) {
  if (const auto lender = Find(me.heroes, &msg::Hero::heroId, equipmentHeroId)) hero.equips = lender->equips;
  return me.PowerOf(hero);
}

// They keep their place in the line-up.
static void Bring(const Player& me, const msg::Hero& hero, int equipmentHeroId, msg::TeamHero& brought) {
  // These are copies, so they go stale when the hero grows; ServeHeroes calls this again after
  // growth. teamPos is left untouched on purpose.
  brought.heroGuId = hero.guid;
  brought.heroId = hero.heroId;
  brought.heroLevel = hero.level;
  brought.heroStarLevel = hero.star;
  brought.equipmentHeroId = equipmentHeroId;
  brought.fightValue = PowerIn(me, hero, equipmentHeroId);
}

class Party {
 public:
  explicit Party(GameServer& server) : server(server), world(WorldOf(server)) {}
  // Only the team is listed here; applications, invitations and the search for company are not.
  auto Saved() { return std::tie(team); }

  // The first member is the leader, and Leads, PutFirst and the votes rest on that. A team must
  // therefore never be left without members: Leads reads the front without asking whether there is
  // one.
  msg::Ref<msg::Team> team;   // none: the player is alone
  std::set<int64_t> applied;  // whose leaders the player has asked
  // Whoever is in here is offered neither among the near players nor as a helper. Remove takes one
  // out again, Leave all of them.
  std::set<int64_t> invited;  // into this team; and helpers who were answered
  int matchTarget = 1;
  bool isMatching = false;

  int64_t Own() const { return PlayerOf(server).info.playerId; }
  bool Leads() const { return team && team->members.front()->playerId == Own(); }
  // For requests that make no sense without a team; the Refusal ends the handler before it has
  // changed anything, so call this first.
  msg::Team& Current() {
    if (!team) throw Refusal{"You are in no team."};
    return *team;
  }
  msg::Ref<msg::TeamMember> Member(int64_t playerId) {
    return team ? Find(team->members, &msg::TeamMember::playerId, playerId) : nullptr;
  }
  void Tell() { server.Push(msg::SCTeamInfo{team}); }

  // Starts from the leader of the team that TeamLedBy gives for the player and overwrites name,
  // level and hero with the present ones. The hero is the one whose heroId equals the displayed
  // modelId, otherwise the first of the crew, so the player needs at least one hero.
  msg::TeamMember Self() {
    msg::TeamMember self = *TeamLedBy(Own())->members.front();
    const auto& me = PlayerOf(server);
    const auto player = me.Display();
    self.playerName = player.nickName;
    self.playerLevel = player.level;
    const auto captain = Find(me.heroes, &msg::Hero::heroId, int{player.modelId});
    Bring(me, captain ? *captain : *me.heroes.front(), player.modelId, *self.heroInfo);
    return self;
  }

  msg::Team TeamOf(int leader, int targetId, int size) const {
    msg::Team found{.teamId = 100 + leader,
                    .target = msg::TeamTarget{.targetId = targetId, .levelLow = 10, .levelHigh = 60},
                    .formationId = 1};
    // Members are numbered in steps of three from the leader: leader 5 with size 3 gives 5, 8 and
    // 11. The same arguments give the same numbers, so a team found in the search can be built
    // again when the player enters it.
    for (int i = 0; i < size; ++i) Enlist(found, Teammate(leader + i * 3));
    // A team whose leader was asked shows the player among its applicants, until the leader has
    // answered or the player has entered some team.
    if (applied.contains(found.members.front()->playerId)) found.applies.push_back(msg::TeamMember{.playerId = Own()});
    return found;
  }

  // Replaces whatever team there was, so callers check first that there is none. Callers also have
  // to tell the player, by a reply or by Tell.
  void Found(int targetId) {
    team = msg::Team{.teamId = ownTeamId,
                     .target = msg::TeamTarget{.targetId = targetId, .levelLow = 1, .levelHigh = 100},
                     .formationId = 1};
    Enlist(*team, Self());
    world.LaterAnywhere(6, [this] { Apply(9); });
  }

  void Apply(int which) {
    // Asked when the applicant turns up, not when the team was founded: by then the player may
    // have left, handed over the lead or filled the last place.
    if (!Leads() || team->members.size() >= mostMembers) return;
    team->applies.push_back(Teammate(which));
    Tell();
  }

  void Join(int64_t playerId) {
    // The invited may answer after the player has left or handed over the team; then nobody joins
    // and nothing is said.
    if (!Leads()) return;
    Enlist(*team, Teammate(WhichOther(playerId)));
    Tell();
    Say(WhichOther(playerId), "Ahoy! Where are we bound?");
  }

  void Say(int which, const char* words) {
    const auto player = Other(which);
    server.Push(msg::SCPushChannelChat{.msg = msg::ContacterChatInfo{.friend_ = PersonOf(player),
                                                                     .content = std::string("Text") + words,
                                                                     .sendTime = Now(),
                                                                     .fromId = player.playerId},
                                       .fromId = player.playerId,
                                       .toChatChannel = msg::ChatChannel::CHAT_CHANNEL_TEAM});
  }

  // Theirs, who soon call the player and then ask whether to fight.
  void Enter(int leader) {
    // The player is enlisted last and so doesn't lead. With leader 5 the members are 5, 8, 11 and
    // the player, which leaves one of the five places free.
    team = TeamOf(leader, matchTarget, 3);
    Enlist(*team, Self());
    // Answers still to come from other leaders find their entry gone and do nothing, and a pending
    // LookForCompany stops at isMatching.
    applied.clear();
    isMatching = false;
    world.LaterAnywhere(1, [=, this] { Say(leader, "Welcome aboard!"); });
    world.LaterAnywhere(3, [this] {
      // The call comes from whoever leads at that moment, and is dropped if the player has left or
      // has taken the lead.
      if (team && !Leads()) server.Push(msg::SCSummonFollowing{team->members.front()});
    });
  }

  // Whoever walked behind somebody has lost sight of them over night.
  void Gather() {
    if (!team) return;
    for (const auto& member : team->members) member->state = NOT_FOLLOW;
  }

  void ProposeFight() {
    // A fight that is already running isn't interrupted by a second proposal. The proposal goes
    // only to a player who is led by another, since a leader proposes fights with CSTeamReadyVote.
    if (server.Shared<Fights>().isRunning) return;
    if (team && !Leads()) server.Push(msg::SCTeamReadyVote{1, "A ship for the captain", 2});
  }

  void Remove(int64_t playerId) {
    if (!team) return;
    // The member has to go from both lists, or the raid entries would still name somebody who is
    // no longer in the team. An id that isn't in the team changes neither.
    std::erase_if(team->members, [=](const auto& member) { return member->playerId == playerId; });
    std::erase_if(team->teamRaidInfos, [=](const auto& entries) { return entries->playerId == playerId; });
    invited.erase(playerId);
    world.LetGo(playerId);
  }

  void Leave() {
    if (!team) return;
    invited.clear();
    // This needs the list of members, so it must run before the team is dropped; otherwise
    // companions would go on walking behind the player.
    for (const auto& member : team->members) world.LetGo(member->playerId);
    team = nullptr;
  }

  void Follow(const std::vector<int64_t>& who) {
    if (!Leads()) return;
    for (const auto& member : team->members) {
      // An empty list calls everybody. The player is passed over below, as the leader can't walk
      // behind themselves.
      const bool isCalled = who.empty() || std::ranges::count(who, int64_t{member->playerId}) > 0;
      if (member->playerId == Own() || !isCalled) continue;
      world.TakeAlong(Other(WhichOther(member->playerId)));
      member->state = FOLLOWING;
    }
    Tell();
  }

  // Needs a team; the one caller has made sure with Leads, which is false without one.
  void Release() {
    for (const auto& member : team->members) {
      member->state = NOT_FOLLOW;
      world.LetGo(member->playerId);
    }
    Tell();
  }

  void LookForCompany() {
    // Ending the search doesn't cancel the timer, it only clears this flag, and the pending call
    // ends here.
    if (!isMatching) return;
    if (!team) {
      // Enter clears isMatching, so for a lone player the search is over after one step. The first
      // push reports that end, the second the team.
      Enter(5);
      server.Push(msg::SCAutoMatch{0, matchTarget});
      server.Push(msg::SCAutoMatchResult{team});
    } else if (Leads() && team->members.size() < mostMembers) {
      // The number grows with the team: a leader alone gets 11, then come 12, 13 and 14. Each
      // arrival sets the timer for the next, and with five members the chain ends, because no
      // branch applies any more.
      const int newcomer = 10 + static_cast<int>(team->members.size());
      Enlist(*team, Teammate(newcomer));
      server.Push(msg::SCAutoMatchResult{team});
      Say(newcomer, "Good to be here.");
      world.LaterAnywhere(2, [this] { LookForCompany(); });
    }
  }

  GameServer& server;
  World& world;
};

static void ServeSearch(GameServer& server, Party& party) {
  server.Answer([&](const msg::CSTeamList& asked) {
    party.matchTarget = std::max<int>(asked.targetId, 1);
    msg::SCTeamList found;
    constexpr int againstBeast = 65;  // three may fight it
    const int most = asked.targetId == againstBeast ? 2 : 5;
    // Leaders 5 to 9 offer teams of 1, 2, 3, 4 and 5 members. Against the beast the sizes are 1,
    // 2, 2, 2 and 2, so that one of the three places stays free.
    for (int leader = 5; leader < 10; ++leader)
      found.teams.push_back(party.TeamOf(leader, asked.targetId, std::min(leader - 4, most)));
    return found;
  });
  server.Show([](const msg::CSMatchNum& asked) { return msg::SCMatchNum{asked.targetId, 4, 9}; });
  server.Answer([&](const msg::CSCreateTeam& asked) {
    if (party.team) throw Refusal{"You are in a team already."};
    party.Found(asked.targetId);
    return msg::SCCreateTeam{party.team};
  });
  server.Answer([&](const msg::CSApplyTeam& asked) {
    if (party.team) throw Refusal{"You are in a team already."};
    party.applied.insert(asked.playerId);
    // The leader's number is copied because the request is gone when the answer comes, whereas the
    // Party stays.
    party.world.LaterAnywhere(2, [&party, leader = WhichOther(asked.playerId)] {
      // Of the leaders in the search only 7 refuses, as 7 % 4 is 3; 5, 6, 8 and 9 welcome the
      // player.
      const bool isWelcome = leader % 4 != 3;
      // Another leader may have been quicker: Enter has then set the team and cleared applied, and
      // this one keeps silent.
      if (party.team || !party.applied.contains(Other(leader).playerId)) return;
      party.applied.erase(Other(leader).playerId);
      // Enter comes before the push, which carries the team: the new one after a welcome, none
      // after a refusal.
      if (isWelcome) party.Enter(leader);
      party.server.Push(msg::SCApplyTeamConfirm{isWelcome ? accepted : refused, party.team});
    });
    return msg::SCApplyTeam{accepted};
  });
  server.Answer([&](const msg::CSAutoMatch& asked) {
    enum { Query, Begin, End };
    // A query must return before the lines below, which would take it for an end of the search and
    // overwrite the target.
    if (asked.flag == Query) return msg::SCAutoMatch{party.isMatching, party.matchTarget};
    party.isMatching = asked.flag == Begin;
    party.matchTarget = std::max<int>(asked.targetId, 1);
    if (party.isMatching) party.world.LaterAnywhere(3, [&] { party.LookForCompany(); });
    return msg::SCAutoMatch{asked.flag, asked.targetId};
  });
}

static void ServeMembers(GameServer& server, Party& party) {
  server.AtLogin([&] {
    if (party.team) party.Tell();
  });
  server.Answer([&](const msg::CSTeamInfo& asked) {
    // A lone player who asks for their own team's id gets the team they lead, and it stays the
    // current one from then on. Other ids are answered with the current team, or none.
    if (!party.team && asked.teamId == ownTeamId) party.team = TeamLedBy(party.Own());  // which a page began with
    return msg::SCTeamInfo{party.team};
  });
  server.Answer([&](const msg::CSLeaveTeam&) {
    // Looked up before Leave, since afterwards Member has no team to search and would find nobody.
    const auto self = party.Member(party.Own());
    party.Leave();
    return msg::SCLeaveTeam{self};
  });
  server.Answer([&](const msg::CSDissolveTeam&) {
    // Remembered beforehand, because Leads is false once the team is gone. A member who doesn't
    // lead gets false, and the team stays.
    const bool leads = party.Leads();
    if (leads) party.Leave();
    return msg::SCDissolveTeam{leads};
  });
  server.Answer([&](const msg::CSRemoveTeamMember& asked) {
    if (asked.playerId == party.Own()) throw Refusal{"Nobody sends themselves away."};
    const auto member = party.Member(asked.playerId);
    party.Remove(asked.playerId);
    return msg::SCRemoveTeamMember{member, party.team};
  });
}

static void PutFirst(msg::Team& team, int64_t playerId) {
  // Moves one member to the front and shifts those before by one place: A, B, C, D becomes C, A,
  // B, D for C. The order of the others is kept, and an unknown id changes nothing.
  const auto next = std::ranges::find(team.members, playerId, [](const auto& one) { return int64_t{one->playerId}; });
  if (next != team.members.end()) std::rotate(team.members.begin(), next, next + 1);
}

static void ServeLeaders(GameServer& server, Party& party) {
  server.Answer([&](const msg::CSChangeTeamTarget& asked) {
    party.Current().target = asked.target;
    return msg::SCChangeTeamTarget{asked.teamId, asked.target};
  });
  server.Answer([&](const msg::CSChangeTeamLeader& asked) {
    PutFirst(party.Current(), asked.playerId);
    return msg::SCChangeTeamLeader{party.Own(), party.team};
  });
  server.Answer([&](const msg::CSApplyTeamLeader&) {
    party.world.LaterAnywhere(2, [&] {
      // If the player has left or leads already when the answer comes, there is nothing to hand
      // over.
      if (!party.team || party.Leads()) return;
      PutFirst(*party.team, party.Own());
      party.Tell();
    });
    return msg::SCApplyTeamLeader{accepted};
  });
}

static void ServeInvitations(GameServer& server, Party& party) {
  server.Answer([&](const msg::CSCheckNearPlayers& asked) {
    constexpr int ofFriends = 1;
    msg::SCCheckNearPlayers found;
    if (asked.type == ofFriends) {
      for (const auto& person : server.Shared<friends::Contacts>().Friends())
        found.players.push_back(Other(WhichOther(person.playerId)));
    } else {
      for (int i = 5; i < 11; ++i) found.players.push_back(Other(i));
    }
    // Those who declined stay in invited as well, so they aren't offered again while this team
    // lasts.
    std::erase_if(found.players, [&](const auto& player) { return party.invited.contains(player->playerId); });
    return found;
  });
  server.Answer([&](const msg::CSInviteTeamMember& asked) {
    // An invitation needs a team to join, so a lone player founds one first, and with it the timer
    // for the first applicant starts.
    if (!party.team) {
      party.Found(1);
      party.Tell();
    }
    party.invited.insert(asked.playerId);
    party.world.LaterAnywhere(1.5, [&party, id = int64_t{asked.playerId}] {
      // Every fifth declines: 9 does, as 9 % 5 is 4, while 5 to 8 and 10 come along.
      if (WhichOther(id) % 5 == 4) {
        party.server.Push(msg::SCInviteTeamMember{declined});
      } else {
        party.Join(id);
      }
    });
    return msg::SCInviteTeamMember{accepted};
  });
}

static void ServeApplications(GameServer& server, Party& party) {
  server.Answer([&](const msg::CSApplyTeamConfirm& asked) {
    msg::Team& team = party.Current();
    // Checked before the application is erased, so that with five members the applicant stays in
    // the list and can be taken in once there is room. Turning somebody down works in a full team
    // too.
    if (asked.result == accepted && team.members.size() >= mostMembers) throw Refusal{"There is no room left."};
    if (asked.isRobot) party.invited.insert(asked.playerId);
    std::erase_if(team.applies, [&](const auto& one) { return one->playerId == asked.playerId; });
    if (asked.result == accepted) {
      msg::TeamMember member = Teammate(WhichOther(asked.playerId));
      member.isSuccorRobot = asked.isRobot != 0;
      Enlist(team, member);
    }
    server.PushAfterReply(msg::SCTeamInfo{party.team});
    return msg::SCApplyTeamConfirm{};
  });
  server.Answer([&](const msg::CSClearTeamApplys&) {
    party.Current().applies.clear();
    return msg::SCClearTeamApplys{true, party.team};
  });
  server.Answer([&](const msg::CSRequestTaskSuccorRobot&) {
    msg::SCRequestTaskSuccorRobot offer;
    for (const int which : {20, 21, 22}) {
      msg::TeamMember robot = Teammate(which);
      // A helper who was accepted or turned down isn't offered again until Remove or Leave forgets
      // them.
      if (party.invited.contains(robot.playerId)) continue;
      robot.isSuccorRobot = true;
      offer.succorRobots.push_back(robot);
    }
    return offer;
  });
}

static void ServeHeroes(GameServer& server, Party& party) {
  auto& me = PlayerOf(server);
  // The team holds copies of level, star and power, so they are written anew whenever the crew has
  // grown. The hero is found by guid, and the lender of the equipment stays the same.
  me.afterGrowth.push_back([&] {
    const auto self = party.Member(party.Own());
    const auto hero = self ? Find(me.heroes, &msg::Hero::guid, self->heroInfo->heroGuId) : nullptr;
    if (!hero) return;
    Bring(me, *hero, self->heroInfo->equipmentHeroId, *self->heroInfo);
    party.Tell();
  });
  // The handlers below capture this by value, because it is a local that ends with ServeHeroes
  // while they are called later. What it refers to itself, the server, the Party and the player,
  // lives on.
  const auto bring = [&](const msg::Hero& hero, int equipmentHeroId) {
    const auto self = party.Member(party.Own());
    if (!self) return;
    Bring(me, hero, equipmentHeroId, *self->heroInfo);
    server.PushAfterReply(msg::SCTeamInfo{party.team});
  };
  server.Answer([&, bring](const msg::CSChangeTeamHero& asked) {
    const auto self = party.Member(party.Own());
    // A change of hero keeps the lender of the equipment. The 0 has no effect, since bring returns
    // at once for a player without a team.
    bring(PlayerOf(server).HeroOf(asked.heroGuid), self ? int{self->heroInfo->equipmentHeroId} : 0);
    return msg::SCChangeTeamHero{asked.heroGuid, accepted};
  });
  server.Answer([&, bring](const msg::CSChangeTeamHeroEquipment& asked) {
    const auto self = party.Member(party.Own());
    if (self) bring(PlayerOf(server).HeroOf(self->heroInfo->heroGuId), asked.equipmentHeroId);
    return msg::SCChangeTeamHeroEquipment{asked.equipmentHeroId, accepted};
  });
  // Only a preview: the power is worked out as Bring would do it, but the team isn't touched.
  server.Show([&](const msg::CSGetHeroTeamFight& asked) {
    const auto hero = Find(me.heroes, &msg::Hero::heroId, int{asked.heroId});
    if (!hero) throw Refusal{"This hero isn't in your crew."};
    return msg::SCGetHeroTeamFight{asked.heroId, asked.equipmentHeroId, PowerIn(me, *hero, asked.equipmentHeroId)};
  });
  server.Answer([&](const msg::CSUpdateTeamFormation& asked) {
    if (!party.team) return msg::SCUpdateTeamFormation{};
    party.team->formationId = asked.formationId;
    for (const auto& place : asked.formations) {
      // Places for ids that aren't in the team are skipped.
      if (const auto member = party.Member(place->playerId)) member->heroInfo->teamPos = place->battlePos;
    }
    return msg::SCUpdateTeamFormation{asked.formationId, asked.formations};
  });
}

static void ServeFollowing(GameServer& server, Party& party) {
  server.Answer([&](const msg::CSSummonFollowing& asked) {
    // The ids are copied for the later call; Follow then checks whether the player still leads.
    party.world.LaterAnywhere(
        1, [&party, who = std::vector<int64_t>(asked.memberIds.begin(), asked.memberIds.end())] { party.Follow(who); });
    return Message();  // an answer would call the leader
  });
  server.Answer([&](const msg::CSFollowingTeam& asked) {
    enum { Follow = 1, Stop, Refuse, Accept };
    const auto self = party.Member(party.Own());
    if (!self) throw Refusal{"You are in no team."};
    // The leader can't follow anybody, so only Stop does something here: it releases all
    // companions. For other members, Follow and Accept mean following, Stop and Refuse standing
    // still.
    if (party.Leads()) {
      if (asked.result == Stop) party.Release();
      return msg::SCFollowingTeam{asked.result, self};
    }
    self->state = asked.result == Follow || asked.result == Accept ? FOLLOWING : NOT_FOLLOW;
    server.PushAfterReply(msg::SCTeamInfo{party.team});
    if (self->state == FOLLOWING) party.world.LaterAnywhere(10, [&] { party.ProposeFight(); });
    return msg::SCFollowingTeam{asked.result, self};
  });
}

static void ServeFights(GameServer& server, Party& party) {
  server.Answer([&](const msg::CSTeamReadyVote& asked) {
    double delay = 1;
    // The leader, at the front, has asked and doesn't vote. The delay rises by one with each
    // member, so in a team of four the votes arrive after 1, 2 and 3.
    for (const auto& member : party.Current().members | std::views::drop(1)) {
      party.world.LaterAnywhere(
          delay++, [&server, id = int64_t{member->playerId}] { server.Push(msg::SCTeamResReadyVote{id, true}); });
    }
    return msg::SCTeamReadyVote{asked.targetType, asked.targetInfo, 2};
  });
  server.Answer([&](const msg::CSTeamResReadyVote& asked) {
    for (const auto& member : party.Current().members | std::views::drop(1)) {
      // The companions agree at once, whatever the player has chosen; the player's own vote is the
      // reply. Only a yes leads into the fight.
      if (member->playerId != party.Own()) server.Push(msg::SCTeamResReadyVote{member->playerId, true});
    }
    if (asked.isAgree) {
      server.PushAfterReply(msg::SCRaidEnterFight{});
      FightSection(server, 101);
    }
    return msg::SCTeamResReadyVote{party.Own(), asked.isAgree};
  });
}

static SampleReplies entry{[](GameServer& server) {
  Party& party = server.Shared<Party>();
  // Runs once at the start, before a request can read the states that were saved with the team.
  party.Gather();
  ServeSearch(server, party);
  ServeMembers(server, party);
  ServeLeaders(server, party);
  ServeInvitations(server, party);
  ServeApplications(server, party);
  ServeHeroes(server, party);
  ServeFollowing(server, party);
  ServeFights(server, party);
}};
}

msg::Ref<msg::Team> sample::CurrentTeam(GameServer& server) { return server.Shared<team::Party>().team; }

void sample::EndLonelyTeam(GameServer& server) {
  auto& party = server.Shared<team::Party>();
  // More than one member means that there is company, and the team stays. When it does end, Tell
  // sends an empty team, which shows the player as alone.
  if (!party.team || party.team->members.size() > 1) return;
  party.Leave();
  party.Tell();
}
