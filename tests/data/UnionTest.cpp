/*
 * Checks how the data of a union follow the server's messages, and what the client sends in
 * return. The fixture makes the player a member of union 77 with a single message, and the tests
 * go on from there with more messages, direct calls or pressed buttons. They then look at
 * UnionData, the recorded events, the texts on the screen and the last message the server got.
 */
#include "data/Events.h"
#include "data/union/UnionData.h"
#include "features/chat/red_packets/RedRedPacketManager.h"
#include "features/union/manor/UnionManor.h"
#include "kit/game/GivenObjects.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneUnion.h"
#include "tables/TableText.h"

using namespace CommonEvent;
using enum msg::UnionBuilding;
using enum msg::UnionCurrencyType;
using Events = std::vector<int>;

struct UnionTest : Paged {
  static constexpr int64_t me = 5;
  HeardEvents heard;
  UnionData& guild = Data<UnionData>();

  void SetUp() override {
    Paged::SetUp();
    GivenRows(tableTextDao, {{"Tip", "Notice"},
                             {"BeKickOutUnionTip", "Out"},
                             {"BeInvite2Union", "Join {0}?"},
                             {"FieldFreedAreaTips", "Not here"}});
    GivenPlayer({.playerId = me});
    heard.Hear(UNION_BUILDING_LEVELUP, UNION_RES_UPDATE);
    heard.Hear(ON_UNION_STATE_CHANGE);
    // Listening has begun before this message, so the events of the first filling are recorded
    // too. The fund of 5'000'000'000 does not fit into 32 bits.
    Push(msg::SCOperateUnionApplyToPlayer{
        .playerUnionInfo = msg::UnionPlayerInfo{.playerId = me, .unionId = 77, .roleId = 3},
        .unionBaseInfo =
            msg::UnionBaseInfo{.unionId = 77,
                               .unionName = "Gulls",
                               .buildings = {msg::UnionBuildingInfo{.type = UNION_SHOP, .buildLev = 2},
                                             msg::UnionBuildingInfo{.type = UNION_WHARF, .upgradeState = 1}},
                               .unionCurrency = {msg::UnionCurrencyInfo{UNION_FUND, 5'000'000'000}}}});
  }
  // Lets two frames pass after the message, so that a test can look at its effects at once.
  void Push(const Message& message) {
    server.Push(message);
    Frames(2);
  }
  bool Shows(const std::string& text) const { return std::ranges::count(Texts(), text) > 0; }
};

TEST_F(UnionTest, IsFilledByTheServerAndGoneWithTheLogin) {
  // Two buildings came with the message, hence two events of a level.
  EXPECT_EQ(heard.Take(), (Events{ON_UNION_STATE_CHANGE, UNION_BUILDING_LEVELUP, UNION_BUILDING_LEVELUP}));
  EXPECT_EQ(guild.identity, msg::UnionPlayerType::UNION_MEMBER);
  EXPECT_EQ(guild.GetBuildingLev(UNION_SHOP), 2);
  EXPECT_EQ(guild.GetBuildingUpgradingCount(), 1);

  // A direct update is silent even though the wood is new. The message below changes two
  // currencies and is told of once.
  guild.UpdateUnionRes({msg::UnionCurrencyInfo{UNION_FUND, 5'000'000'000}, msg::UnionCurrencyInfo{UNION_WOOD, 1}});
  EXPECT_EQ(heard.Take(), Events{});
  Push(msg::SCUnionCurrencyToPlayers{{msg::UnionCurrencyInfo{UNION_FUND, 4}, msg::UnionCurrencyInfo{UNION_WOOD, 2}}});
  EXPECT_EQ(heard.Take(), Events{UNION_RES_UPDATE}) << "others have given something";

  LoginData::EndSession();
  EXPECT_EQ(guild.unionId, 0);
  EXPECT_EQ(guild.GetUnionRes(UNION_FUND), 0);
  // The error has to be announced before the call that raises it. A building that is not there
  // counts as level 0.
  ExpectError("build not found:UNION_SHOP");
  EXPECT_EQ(guild.GetBuildingLev(UNION_SHOP), 0);
}

TEST_F(UnionTest, OnlyTheOwnDismissalEndsTheMembershipAndLeavesTheManor) {
  SceneManager::Instance().currentScene = std::make_shared<SceneUnion>();
  // A dismissal of another player must leave the own membership alone.
  Push(msg::SCKickOutUnionToPlayer{.playerUnionInfo = msg::UnionPlayerInfo{.playerId = me + 1}});
  EXPECT_EQ(guild.unionId, 77);
  EXPECT_FALSE(Shows("Out"));

  Push(msg::SCKickOutUnionToPlayer{.playerUnionInfo = msg::UnionPlayerInfo{.playerId = me}});
  EXPECT_EQ(guild.unionId, 0);
  EXPECT_TRUE(Shows("Out"));
  // Membership ends with the message, but the manor is left only once the box has been confirmed.
  EXPECT_FALSE(server.Last<msg::CSLeaveUnionManor>());
  Press("Btns/BtnOK");
  Frames(2);
  EXPECT_TRUE(server.Last<msg::CSLeaveUnionManor>());
}

TEST_F(UnionTest, AnInvitationIsAnsweredAsTheBoxWas) {
  // Closing the box is an answer of its own, -1, apart from a refusal. As each round expects
  // another value, an answer left over from the round before would not pass.
  for (const auto& [button, confirm] :
       {std::pair("Btns/BtnOK", 1), {"Btns/BtnCancel", 0}, {"MessageBoxWindow/close", -1}}) {
    Push(msg::SCUnionInviteToPlayer{.unionId = 8, .invitePlayerId = 9, .unionName = "Terns"});
    EXPECT_TRUE(Shows("Join Terns?"));
    Press(button);
    Frames(2);
    const auto* answer = server.Last<msg::CSUnionInviteConfirm>();
    ASSERT_TRUE(answer);
    EXPECT_EQ(std::tuple(answer->unionId, answer->invitePlayerId, answer->confirm), std::tuple(8, 9, confirm));
  }
}

TEST_F(UnionTest, TheManorIsEnteredOnlyFromASafeArea) {
  auto& players = GamePlayerManager::Instance();
  GivenHost(me);
  players.PlayerObj->isInSafeArea = false;
  UnionManor::EnterUnion();
  Frames(2);
  EXPECT_TRUE(Shows("Not here"));
  EXPECT_FALSE(server.Last<msg::CSTransferUnionManor>());

  // The same call now reaches the server, with the id of the own union.
  players.PlayerObj->isInSafeArea = true;
  UnionManor::EnterUnion();
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSTransferUnionManor>()->unionId, 77);
}

TEST_F(UnionTest, NobodyIsSeenFromAboveTheManor) {
  const Npc& steward = GivenNpc(9);
  // Hidden comes first, so the second round has to bring the steward back.
  for (const bool isOnFoot : {false, true}) {
    UnionManor::SwithUnionView(isOnFoot);
    EXPECT_EQ(steward.ManagerVisible, isOnFoot);
  }
}

TEST_F(UnionTest, WhatARedPacketHeldGoesToWhoAskedLast) {
  auto& packets = Data<RedRedPacketManager>();
  std::vector<int> won;
  // The server stays silent on its own, so the replies are exactly those pushed below.
  server.Ignore<msg::CSSnatchUnionRedPacket>();
  const msg::SCSnatchUnionRedPacket reply{.rewards = msg::ItemBase{.num = 30}};
  Push(reply);  // nobody asked
  // The second request replaces this callback, so -1 must not appear in the list.
  packets.SendSnatchMsg(1, [&] { won.push_back(-1); });
  packets.SendSnatchMsg(2, [&](const msg::Ref<msg::ItemBase>& item) {
    // Asking again from inside the callback replaces it while it is still running, and its
    // captures are used afterwards. The manager therefore has to keep it alive until it returns.
    // The second reply then meets the empty callback, which leaves 30 as the only entry.
    packets.SendSnatchMsg(3, {});
    won.push_back(item->num);
  });
  Push(reply);
  Push(reply);
  EXPECT_EQ(won, std::vector{30});
}
