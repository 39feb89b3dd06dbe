/*
 * Checks which buttons the card of another player offers, first as bare lists from AnalyseLayout
 * and then on the open page. The offer depends on where the person was touched, on what is known
 * of them and on the player's own union data. That data is shared and is changed between the
 * calls, so their order matters.
 */
#include <gmock/gmock.h>

#include "common/Requests.h"
#include "data/union/UnionData.h"
#include "features/friends/card/FriendTabPage.h"
#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "protocol/player.h"
#include "protocol/union.h"

namespace {
using enum FriendTabBtnType;
using enum FriendTabOpenType;
using testing::ElementsAre;

struct PlayerCard : InGame {
  static std::vector<FriendTabBtnType> Offers(FriendTabOpenType type, UIPlayerInfoMenu info = {.playerId = 5}) {
    return FriendTabPage::AnalyseLayout({{.tabType = type}, std::move(info)});
  }
};

TEST_F(PlayerCard, OffersWhatFitsThePlaceAndTheTwo) {
  EXPECT_THAT(Offers(TeamMember2Leader), ElementsAre(SendInfo, CheckInfo, ApplyLeader, AddFriend));
  EXPECT_THAT(Offers(TeamLeader2Member, {.isSuccorRobot = true}), ElementsAre(CheckInfo, KickMember));
  auto& own = Data<UnionData>();
  // The last button depends on both unions. If just the player has one, it invites; if both have
  // different ones, it is HomeLand; if just the other has one, it applies.
  own.unionName = "Lights";
  EXPECT_EQ(Offers(MainSceneClickHero).back(), Invite2Union);
  EXPECT_EQ(Offers(MainSceneClickHero, {.unionName = "Kings"}).back(), HomeLand);
  own.unionName = "";
  EXPECT_EQ(Offers(MainSceneClickHero, {.unionName = "Kings"}).back(), Apply2Union);

  const auto member = [](int rank, int transfer, bool isTransfing) {
    return UIPlayerInfoMenu{.clickInfo = msg::UnionMemberShowInfo{.unionPlayerType = rank, .transferState = transfer},
                            .isTransfing = isTransfing};
  };
  // A president can take rank 2 down from vice president and raise rank 3 to it. A transfer under
  // way swaps the transfer button for the one that cancels it.
  own.identity = msg::UnionPlayerType::UNION_PRESIDENT;
  EXPECT_THAT(
      Offers(UnionMeeetingRoomClickItem, member(2, 0, false)),
      ElementsAre(SendInfo, CheckInfo, AddFriend, UnionUnVicePresident, UnionTransferPresident, KickedOutOfUnion));
  EXPECT_THAT(Offers(UnionMeeetingRoomClickItem, member(3, 1, true)),
              ElementsAre(SendInfo, CheckInfo, AddFriend, UnionAppointVicePresident, CancelTransferPresident,
                          KickedOutOfUnion));
}

TEST_F(PlayerCard, OpensWhereSomebodyIsTouchedAndLeadsOn) {
  CommonMethod::SendOtherPlayerInfoMsg(1, sample::Other(2).playerId, {.tabType = MainSceneClickHero});
  Frames(5);
  ASSERT_TRUE(FindShown("FriendTabPage"));
  EXPECT_THAT(Texts(), testing::Contains(std::string(sample::Other(2).nickName)));
  // The card has to close, and the chat must open with the very person it showed.
  Press("tabBtns/1");
  Frames(5);
  EXPECT_FALSE(FindShown("FriendTabPage"));
  ASSERT_TRUE(FindShown("UIFriendPage"));
  EXPECT_THAT(FindShown("ChatingContacterText")->Get<Text>()->GetText(), testing::HasSubstr(sample::Other(2).nickName));
}
}
