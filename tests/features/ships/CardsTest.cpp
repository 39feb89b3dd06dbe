/*
 * Checks two ship cards on their own, without a page around them: what they say about ships that
 * are unbuilt, under construction or owned, which buttons they offer, and which messages those
 * buttons send. A card is put on the canvas, given table or player data, and read through the
 * texts on the screen.
 */
#include "features/ships/Shipyard.h"

#include "data/player/PlayerRoleData.h"
#include "features/ships/cards/ReformCell.h"
#include "features/ships/cards/ShipInfoItem.h"
#include "features/ships/cards/ShipReformInfo.h"
#include "kit/GivenRows.h"
#include "queries/TableShipBlo.h"

namespace {
using testing::Contains;

// Cards that no page shows yet, on the bare canvas.
struct ShipCards : Shipyard {
  static constexpr int anna = 130002, ghost = 130007;
  // No page gives the card a size, so its node gets one. The card belongs to that node, hence the
  // reference.
  template <class Card>
  Card& Show() {
    Node& node = MakeNode("card", Find("/GameMain/Canvas"));
    node.Add<Rect>().SetSize({400, 500});
    return node.Add<Card>();
  }
  void Click(const Component& card, std::string_view button) {  // wherever it lies
    // A failed ASSERT leaves just this helper; the test itself goes on.
    ASSERT_TRUE(IsOn(card, button));
    card.node.FindDeep(button)->Get<Button>()->Click();
    Frames(3);
  }
  // The part has to exist in the card, shown or not, as the result of the search is used
  // unchecked.
  static bool IsOn(const Component& card, std::string_view part) { return card.node.FindDeep(part)->ActiveInTree(); }
};
}

TEST_F(ShipCards, TellHowToComeByAShip) {
  // A speed of -1 stands for none, so the text ends with the dash.
  TableShipBlo::GetTableShipReform(anna, 0)->speed = -1;
  auto& card = Show<ShipInfoItem>();
  card.SetShipInfo(*TableShipBlo::GetTableShip(anna));
  EXPECT_THAT(Texts(), Contains("Speed -"));
  EXPECT_THAT(Texts(), Contains("Health +300"));
  EXPECT_TRUE(IsOn(card, "buildBtn"));

  // 3,725,000 milliseconds are 3725 seconds, or 1:02:05.
  msg::ShipInfo built{.guid = 77,
                      .shipId = anna,
                      .shipState = msg::ShipState::CREATING,
                      .countdown = TheClock().UnixMilliseconds() + 3'725'000};
  Role().UpdateShipData(built);
  card.Refresh(Role().GetCreatingShip(anna));
  Frames(2);
  EXPECT_THAT(Texts(), Contains("1:02:05"));
  EXPECT_FALSE(IsOn(card, "buildBtn"));
  // One second more than the countdown, so the card has to notice the end by its own clock.
  Advance(3726);
  EXPECT_TRUE(IsOn(card, "receiveBtn")) << "without a word of the server";
  Click(card, "receiveBtn");
  EXPECT_EQ(server.Last<msg::CSReceiveShip>()->guid, 77);

  TableShip& kestrel = *TableShipBlo::GetTableShip(130003);
  kestrel.canBuild = 1;
  card.SetShipInfo(kestrel);
  EXPECT_THAT(Texts(), Contains("Nobody knows how to build her"));
  EXPECT_FALSE(IsOn(card, "buildBtn"));
}

TEST_F(ShipCards, SendAShipOutThatIsInTheFleet) {
  auto& card = Show<ShipReformInfo>();
  card.SetShipInfo(ghost);
  EXPECT_THAT(Texts(), Contains("Not built yet"));
  EXPECT_FALSE(IsOn(card, "setFightBtn"));
  // By its guid the card gets a ship the player owns, and so offers to send it out.
  card.SetData(Role().GetShipDataByGuid(2));
  Click(card, "setFightBtn");
  EXPECT_EQ(server.Last<msg::CSSetShipState>()->state, msg::ShipState::FIGHTING);
}
