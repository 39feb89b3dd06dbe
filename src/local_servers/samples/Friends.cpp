/*
 * Answers requests about friends, strangers, blocked people, gifts and fortunes. The state lies in
 * a shared Contacts, which the handlers keep by reference; the fortunes liked today are remembered
 * separately. Making and ending friendships goes through Befriend and Leave, whose messages wait
 * until after the reply, while what Told gives is pushed before it. Gifts and likes go through
 * StepCloser, and its result is pushed to the client.
 */
#include "local_servers/state/Friends.h"
#include "base/Find.h"
#include "base/Text.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/RedDots.h"

namespace sample::friends {
// Applications and search results are told in the same type, so both lists convert a person
// through this.
static msg::ContacterApplyInfo Applicant(const msg::FriendInfo& person) {
  return {.playerId = person.playerId,
          .serverId = person.serverId,
          .playerIcon = person.playerIcon,
          .playerName = person.playerName,
          .playerLevel = person.playerLevel,
          .onlineState = person.onlineState,
          .fightPower = person.fightPower};
}

static void ServeLists(GameServer& server) {
  auto& all = server.Shared<Contacts>();
  // Told is called inside the function, so a login is told the state of that moment and not of the
  // start.
  server.AtLogin([&] { server.Push(all.Told()); });
  server.Answer([&](const msg::CSGetContacters& asked) {
    msg::SCGetContacters reply{.systemContacters = all.System()};
    for (const auto& [id, person] : all.known) {
      // A person can be in several groups at once, so the one asked for is looked up among them.
      if (std::ranges::count(person.group, static_cast<msg::ContactGroup>(int(asked.group))) > 0)
        reply.friends.emplace_back(all.Of(id));
    }
    return reply;
  });
  server.Answer([&](const msg::CSGetRecentInteractionContacters&) {
    return msg::SCGetRecentInteractionContacters{all.All(all.encounters)};
  });
  server.Answer([&](const msg::CSRemoveLastContact& asked) {
    // recent and encounters are separate lists: removing someone from one leaves the other as it
    // is. An id that is not there changes nothing and is confirmed all the same.
    std::erase(all.recent, asked.playerId);
    return msg::SCRemoveLastContact{asked.playerId};
  });
  server.Answer([&](const msg::CSRemoveLastInteract& asked) {
    std::erase(all.encounters, asked.playerId);
    return msg::SCRemoveLastInteract{asked.playerId};
  });
}

static void ServeStrangers(GameServer& server) {
  auto& all = server.Shared<Contacts>();
  // The number is worked out from the list when it is asked for, so clearing the applicants needs
  // no update here.
  server.Shared<RedDots>().of[msg::RedPointType::FRIEND_APPLY] = [&] {
    return static_cast<int>(all.applicants.size());
  };
  server.Answer([&](const msg::CSGetApplyContacters&) {
    msg::SCGetApplyContacters reply;
    for (const int64_t id : all.applicants) reply.contacterApplys.emplace_back(Applicant(all.Of(id)));
    return reply;
  });
  server.Answer([&](const msg::CSClearContacterApply&) {
    all.applicants.clear();
    return msg::SCClearContacterApply{};
  });
  server.Answer([&](const msg::CSGetContactersByKeyWord& asked) {
    msg::SCGetContactersByKeyWord reply{.keyWord = asked.keyWord};
    for (const auto& [id, person] : all.known) {
      // Both sides are lowered, so case does not matter. An empty keyword is contained in each
      // name and finds everybody known. Those found are only shown and do not join the applicants.
      if (text::Lower(person.playerName).contains(text::Lower(asked.keyWord)))
        reply.contacterApplys.emplace_back(Applicant(all.Of(id)));
    }
    return reply;
  });
}

// Whoever is asked says yes. The number of friends comes first, as the reply shows it.
static void ServeRelations(GameServer& server) {
  auto& all = server.Shared<Contacts>();
  // Leave runs at once and only its message is put off, so Told already speaks of the state
  // without this person.
  const auto part = [&](int64_t playerId) {
    server.PushAfterReply(all.Leave(playerId));
    server.Push(all.Told());
  };
  server.Answer([&](const msg::CSApplyContacter& asked) {
    server.PushAfterReply(all.Befriend(asked.playerId));
    server.Push(all.Told());
    return msg::SCApplyContacter{all.Of(asked.playerId)};
  });
  // part is a local variable, so the handler takes a copy; a reference to it would dangle once
  // ServeRelations returns. The copy still works on the shared contacts.
  server.Answer([part](const msg::CSDeleteContacter& asked) {
    part(asked.playerId);
    return msg::SCDeleteContacter{asked.playerId};
  });
  server.Answer([part](const msg::CSBatchDeleteContacter& asked) {
    for (const int64_t id : asked.playerIds) part(id);
    return msg::SCBatchDeleteContacter{asked.playerIds};
  });
  server.Answer([&, part](const msg::CSAddBlackList& asked) {
    part(asked.playerId);
    // Set after part, so that leaving cannot undo it. The assignment replaces whatever groups
    // there were, which makes this the person's only one.
    all.Of(asked.playerId).group = {msg::ContactGroup::CONTACT_GROUP_BLACK};
    return msg::SCAddBlackList{all.Of(asked.playerId)};
  });
  server.Answer([&](const msg::CSRemoveBlackList& asked) {
    // What Leave returns is dropped here and in the next handler, and Told is not pushed: the
    // reply is all that goes out.
    all.Leave(asked.playerId);
    return msg::SCRemoveBlackList{asked.playerId};
  });
  server.Answer([&](const msg::CSRemoveEnemy& asked) {
    all.Leave(asked.playerId);
    return msg::SCRemoveEnemy{asked.playerId};
  });
}

// One of the choices from the first to that.
template <class Choice>
static Choice UpTo(Choice last, int asked) {
  // Both ends are included: with a last choice of 2, the numbers 0, 1 and 2 pass. The check is
  // needed because the cast itself would let other numbers through.
  if (asked < 0 || asked > static_cast<int>(last)) throw Refusal{"There is no such choice."};
  return static_cast<Choice>(asked);
}

static void ServeSettings(GameServer& server) {
  auto& all = server.Shared<Contacts>();
  server.Answer([&](const msg::CSEditContacterGroup& asked) {
    // Checked before the loop, so a bad group moves nobody. Those who are moved lose their earlier
    // groups.
    const auto group = UpTo(msg::ContactGroup::CONTACT_GROUP_KUAFU, asked.group);
    for (const int64_t id : asked.playerIds) all.Of(id).group = {group};
    return msg::SCEditContacterGroup{all.All(asked.playerIds)};
  });
  server.Answer([&](const msg::CSModifyGroupName& asked) {
    // Only a group that the setting already lists can be renamed; none is added.
    const auto group = Find(all.setting.group, &msg::ContacterGroupInfo::group, asked.group);
    if (!group) throw Refusal{"There is no such group."};
    group->groupName = asked.groupName;
    return msg::SCModifyGroupName{asked.group, asked.groupName};
  });
  server.Answer([&](const msg::CSModifyGroupReceiveMode& asked) {
    all.setting.mode = UpTo(msg::ContactGroupReceiveMode::CONTACT_MODE_NONE, asked.mode);
    return msg::SCModifyGroupReceiveMode{asked.mode};
  });
  server.Answer([&](const msg::CSModifySetting& asked) {
    // Comes first because it can refuse, and then the offline reply stays untouched as well.
    all.setting.selfState = UpTo(msg::ContacterState::CONTACT_STATE_BUSY, asked.selfState);
    all.setting.offlineReply = asked.offlineReply;
    all.setting.offlineReplyContent = asked.offlineReplyContent;
    return msg::SCModifySetting{all.setting};
  });
}

static void ServeGifts(GameServer& server) {
  auto& all = server.Shared<Contacts>();
  // Gifts and steps are counted by the day, so both start from nothing again.
  server.EachDay([&] {
    all.gifts.clear();
    all.steps.clear();
  });
  server.Answer([&](const msg::CSGetSendGifts& asked) {
    msg::SCGetSendGifts reply{.isFriendDegreeMax = all.Of(asked.playerId).customFriendInfo->friendlyDegree >= 1000};
    // gifts is keyed by person and goods, so the reply has one entry for each kind of goods: two
    // of one and one of another are told as 2 and 1.
    for (const auto& [gift, times] : all.gifts) {
      if (gift.first == asked.playerId) reply.infos.emplace_back(msg::SendGiftsInfo{gift.second, times});
    }
    return reply;
  });
  server.Answer([&](const msg::CSSendGifts& asked) {
    PlayerOf(server).Take(Item(asked.goodsId));
    // [] starts a new pair at 0, so the first gift is told as 1.
    const int times = ++all.gifts[{asked.playerId, asked.goodsId}];
    server.Push(all.StepCloser(asked.playerId, msg::FriendlyDegreeType::CONTACT_SEND_GIFT));
    return msg::SCSendGifts{msg::SendGiftsInfo{asked.goodsId, times}};
  });
  server.Show([&](const msg::CSGetfriendlyDegreeCount& asked) { return all.StepsTo(asked.friendId); });
}

// Whom others have recruited, or the player.
static std::vector<int> LuckOf(const Player& me, int64_t playerId) {
  constexpr size_t latest = 4;
  // Anybody but the player gets the same four, the first of crew.
  std::vector<int> heroes(crew, crew + latest);
  if (playerId != me.info.playerId) return heroes;
  heroes.clear();
  // Gives the last four heroes of the list, the very last one first. A player with fewer gets as
  // many as there are.
  for (const auto& hero : me.heroes | std::views::reverse | std::views::take(latest)) heroes.push_back(hero->heroId);
  return heroes;
}

static void ServeFortunes(GameServer& server) {
  auto& all = server.Shared<Contacts>();
  auto& me = PlayerOf(server);
  auto& liked = server.Keep("fortunes liked", std::set<int64_t>(), ForToday);
  server.Show([&](const msg::CSGetFortuneInfo& asked) {
    msg::SCGetFortuneInfo reply;
    for (const int heroId : LuckOf(me, asked.playerId)) {
      // Joins person and hero into one number: player 12 and hero 345 give 12000345. It stays
      // unique while hero ids are below a million, and it must come out the same each time, since
      // liked remembers nothing else.
      const int64_t guid = asked.playerId * 1'000'000 + heroId;
      msg::FortuneInfo luck{.guid = guid, .playerId = asked.playerId, .heroId = heroId, .state = liked.contains(guid)};
      // Heroes with an even id have an admirer from the start, chosen by the last digit: 134 leads
      // to Other(4). The player's own name follows once they have liked it.
      if (heroId % 2 == 0) luck.names.emplace_back(Other(heroId % 10).nickName);
      if (luck.state) luck.names.emplace_back(me.info.nickName);
      reply.infos.emplace_back(luck);
    }
    return reply;
  });
  server.Answer([&](const msg::CSThumbsUpOneRecord& asked) {
    // Being a set, it holds a fortune once however often it is liked. Likes for the player's own
    // are noted too, but bring nobody closer.
    liked.insert(asked.guid);
    if (asked.playerId != me.info.playerId)
      server.Push(all.StepCloser(asked.playerId, msg::FriendlyDegreeType::CONTACT_THUMBS_UP));
    return msg::SCThumbsUpOneRecord{};
  });
}

static SampleReplies entry{[](GameServer& server) {
  ServeLists(server);
  ServeStrangers(server);
  ServeRelations(server);
  ServeSettings(server);
  ServeGifts(server);
  ServeFortunes(server);
}};
}
