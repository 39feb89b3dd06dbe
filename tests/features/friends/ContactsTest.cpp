/*
 * Feeds server messages to the contact data and reads back the lists, flags and records they
 * leave, with no page opened. The fixture first sets up a player and pushes the contact settings,
 * which carry the limits and the groups. The tests then push their messages and look at the shared
 * FriendData, so the order of the pushes matters. Friendship levels are worked out from table rows
 * instead.
 */
#include <gmock/gmock.h>

#include "features/friends/FriendData.h"
#include "features/friends/gifts/FriendlyLevel.h"
#include "features/partners/PartnerData.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "protocol/system.h"
#include "tables/TableFriendValue.h"
#include "tables/TableText.h"

namespace {
using enum msg::ContactGroup;
using testing::ElementsAre;
using testing::IsEmpty;

// Unless told otherwise a person is online, at degree 1 and in the friends' group, so a test names
// just what it is about. The name is made from the id: 7 becomes P7.
msg::FriendInfo Person(int64_t id, bool isOnline = true, int degree = 1,
                       msg::ContactGroup group = CONTACT_GROUP_FRIEND) {
  return {.playerId = id,
          .playerName = fmt::format("P{}", id),
          .group = {group},
          .onlineState = isOnline,
          .customFriendInfo = msg::CustomFriendInfo{.friendlyDegree = degree}};
}

struct Contacts : Online {
  void SetUp() override {
    Online::SetUp();
    GivenPlayer();
    GivenRows(tableTextDao, {{.id = "AddFriendSuccess", .text = "Friends!"}});
    // The black list has a single place, so one blocked contact is enough to fill it.
    msg::ContacterSettingInfo setting{.friendCount = 1, .friendMaxLimit = 10, .blackMaxLimit = 1};
    // Counts through the enum's numbers, so that each value from the first to the last has a group
    // in the settings.
    for (int group = CONTACT_GROUP_FRIEND; group <= CONTACT_GROUP_KUAFU; ++group)
      setting.group.push_back(
          msg::ContacterGroupInfo{static_cast<msg::ContactGroup>(group), fmt::format("G{}", group)});
    Push(msg::SCGetRecentContacters{.contacterSetting = setting});
  }
  static std::vector<int64_t> Of(int group) { return FriendData::PlayersOf(group); }
};

TEST_F(Contacts, AreListedWithTheClosestOfThoseOnlineFirst) {
  Push(msg::SCGetContacters{.friends = {Person(1, true, 20), Person(2, true, 10), Person(3, false, 50)}});
  // The second batch is added to the first and sorted in with it. Those online come first, by
  // falling degree: 1 with 20, then 4 and 2 with 10 each, where 4 wins the tie. Offline, 3 with 50
  // comes before 5 with 5.
  Push(msg::SCGetContacters{.friends = {Person(4, true, 10), Person(5, false, 5)}});
  EXPECT_THAT(Of(CONTACT_GROUP_FRIEND), ElementsAre(1, 4, 2, 3, 5));
  // Offline, 1 drops behind those online, and its 20 puts it between the 50 of 3 and the 5 of 5.
  Push(msg::SCPushFriendOnlineState{msg::FriendOnlineStateInfo{1, false}});
  EXPECT_THAT(Of(CONTACT_GROUP_FRIEND), ElementsAre(4, 2, 3, 1, 5));
  Push(msg::SCPushFriendInfo{.playerId = 2, .friendlyDegree = 90, .name = "Nell"});
  EXPECT_THAT(Of(CONTACT_GROUP_FRIEND), ElementsAre(2, 4, 3, 1, 5));
}

TEST_F(Contacts, AreInOneListAtATime) {
  Push(msg::SCGetContacters{.friends = {Person(1), Person(2)}});
  // Blocking also takes the contact out of the friends; otherwise one id would stand in two lists.
  Push(msg::SCAddBlackList{Person(1)});
  EXPECT_THAT(Of(CONTACT_GROUP_FRIEND), ElementsAre(2));
  EXPECT_THAT(Of(CONTACT_GROUP_BLACK), ElementsAre(1));
  EXPECT_TRUE(FriendData::IsInBlackList(1));
  EXPECT_TRUE(FriendData::IsBlackListFull());
  Push(msg::SCPushAddEnemy{{Person(2)}});
  EXPECT_FALSE(FriendData::IsFriend(2));
  Push(msg::SCApplyContacter{Person(1)});
  EXPECT_THAT(Of(CONTACT_GROUP_BLACK), IsEmpty());
  EXPECT_TRUE(FriendData::IsFriend(1)) << "friends again";
  Push(msg::SCRemoveEnemy{2});
  EXPECT_THAT(Of(CONTACT_GROUP_EMENY), IsEmpty());
  Push(msg::SCEditContacterGroup{{Person(1, true, 1, CONTACT_GROUP_GROUP3)}});
  EXPECT_THAT(Of(CONTACT_GROUP_GROUP3), ElementsAre(1));
  EXPECT_THAT(Of(CONTACT_GROUP_FRIEND), IsEmpty());
}

TEST_F(Contacts, OfOtherServersHaveAGroupOfTheirOwn) {
  Push(msg::SCApplyContacter{Person(7, true, 1, CONTACT_GROUP_KUAFU)});
  EXPECT_THAT(Of(CONTACT_GROUP_KUAFU), ElementsAre(7));
  Push(msg::SCUpdateKuafuFriendInfo{7, Person(7, true, 33, CONTACT_GROUP_KUAFU)});
  EXPECT_EQ(FriendData::GetContacter(7)->FriendlyDegree(), 33);
}

TEST_F(Contacts, ArePutFirstOnceTheyDoSomething) {
  Push(msg::SCPushLastInteraction{{Person(1), Person(2)}});
  // Held by reference, so it shows what the later pushes do to the lists.
  const auto& relations = FriendData::GetFriendData().relations;
  EXPECT_THAT(relations.recentInteractIds, ElementsAre(2, 1));
  std::vector<msg::Ref<msg::FriendInfo>> many;
  // Thirty contacts meet a list that keeps twenty. A further one is not turned away at the full
  // list: it takes the front and another drops out.
  for (int id = 1; id <= 30; ++id) many.emplace_back(Person(id));
  Push(msg::SCGetRecentContacters{.friends = many});
  EXPECT_EQ(relations.recentContactIds.size(), 20u);
  FriendData::GetFriendData().AddContacter(Person(99), true);
  EXPECT_EQ(relations.recentContactIds.size(), 20u);
  EXPECT_EQ(relations.recentContactIds.front(), 99);
}

TEST_F(Contacts, AskOnceToBeFriends) {
  const auto ask = [&](int64_t id, int level) {
    Push(msg::SCPushApplyContacter{msg::ContacterApplyInfo{.playerId = id, .playerName = "A", .playerLevel = level}});
  };
  ask(1, 1);
  ask(2, 1);
  // Asking again adds no entry: three requests leave two, and the front one carries the newer
  // level, 5.
  ask(1, 5);
  const auto& asking = FriendData::GetFriendData().relations.receiveApplyInfos;
  ASSERT_EQ(asking.size(), 2u);
  EXPECT_EQ(asking.front()->playerLevel, 5);
  Push(msg::SCApplyContacter{Person(1)});
  EXPECT_EQ(asking.size(), 1u);
}

TEST_F(Contacts, CannotPaintTheirNames) {
  // Markup in a name could colour or link the text it is shown in. It has to be gone whichever way
  // the name arrives: with an interaction, with a request or with a later change of name.
  Push(msg::SCPushLastInteraction{{msg::FriendInfo{.playerId = 1, .playerName = "<color=#ff0000>GM</color>"}}});
  Push(msg::SCPushApplyContacter{msg::ContacterApplyInfo{.playerId = 2, .playerName = "<link=\"1&2\">x"}});
  EXPECT_THAT(FriendData::GetContacter(1)->Friend->playerName, testing::Not(testing::HasSubstr("<")));
  Push(msg::SCPushFriendInfo{.playerId = 1, .name = "<#00ff00>GM"});
  EXPECT_THAT(FriendData::GetContacter(1)->Friend->playerName, testing::Not(testing::HasSubstr("<")));
  EXPECT_THAT(FriendData::GetFriendData().relations.receiveApplyInfos.front()->playerName,
              testing::Not(testing::HasSubstr("<")));
}

TEST_F(Contacts, AreForgottenWithTheLogin) {
  Push(msg::SCGetRecentInteractionContacters{{Person(1)}});
  EXPECT_TRUE(FriendData::GetFriendData().IsLoadRecentInteractData);
  // The contacts and the loaded flag must go together: with the flag still set, an empty list
  // would pass for a loaded one.
  LoginData::EndSession();
  EXPECT_FALSE(FriendData::GetContacter(1));
  EXPECT_FALSE(FriendData::GetFriendData().IsLoadRecentInteractData) << "the next login asks for its own";
}

TEST_F(Contacts, GetCloserStepByStep) {
  // A value is where its level ends, and reaching it counts as the next level: 600 points end
  // level 3 and give level 4, which runs from 600 to 1000. 5000 lies beyond the table and stays in
  // the last level.
  GivenRows(tableFriendValueDao,
            {{.id = 1, .value = 100}, {.id = 2, .value = 300}, {.id = 3, .value = 600}, {.id = 4, .value = 1000}});
  struct Case {
    int points, id, from, to;
    bool isLast;
  };
  for (const auto& [points, id, from, to, isLast] :
       {Case{50, 1, 0, 100, false}, {150, 2, 100, 300, false}, {600, 4, 600, 1000, true}, {5000, 4, 600, 1000, true}}) {
    const auto level = FriendlyLevel::Of(points);
    EXPECT_EQ(std::tuple(level.id, level.from, level.to, level.isLast), std::tuple(id, from, to, isLast)) << points;
  }
  // With the friendship table empty, the partners' lookup has to answer 0.
  GivenRows(tableFriendValueDao, {});
  EXPECT_EQ(PartnerData::GetCurSliderId(12345), 0);
}
}
