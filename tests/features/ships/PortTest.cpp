/*
 * Plays the port page, where a ship is chosen, sent out, looked at and given skills. Tests about
 * skills first write the ship's state into the player's data with GivenSkills and, where the
 * result matters, fix the server's answer; both come before the page is opened. A skill drawn for
 * a filled place waits beside the old one until the player picks either, and leaving it in the
 * meantime brings up a question. The checks compare what is shown with the requests that were
 * sent, since some choices must not reach the server.
 */
#include "features/ships/Shipyard.h"

#include "data/player/PlayerRoleData.h"
#include "features/ships/port/ShipIconItem.h"
#include "features/ships/port/ShipTabSkillItem.h"
#include "kit/GivenRows.h"
#include "local_servers/state/World.h"
#include "tables/TableUIEffect.h"
#include "ui/effects/UIEffectManager.h"

namespace {
using testing::Contains;
struct Port : Shipyard {
  static constexpr int64_t sandpiper = 1, anna = 2;
  static ShipData& Ship(int64_t guid) { return *Role().GetShipDataByGuid(guid); }
  // With places for skills open up to that level, and something in the first one if it is told.
  void GivenSkills(int level, std::vector<msg::ShipAttributeInfo> first = {}) {
    msg::ShipInfo ship{
        .guid = sandpiper, .shipId = 130001, .shipState = msg::ShipState::FIGHTING, .level = level, .fleetId = 1};
    // Place i is open from level 2 * i on: level 0 opens the first, level 2 the first two and
    // level 4 all three.
    for (int i = 0; i < 3; ++i) ship.infos.push_back(msg::ShipSkillInfo{.openState = level >= 2 * i, .index = i});
    // With nothing given the first place is open but empty, which is the case where the first
    // skill is free.
    for (const auto& attribute : first) ship.infos[0]->attributes.push_back(attribute);
    ship.infos[0]->quality = 2;
    // Goes straight into the player's data, with no message from the server, so it has to happen
    // before the page reads the ship.
    Ship(sandpiper).Refresh(ship);
  }
};
}

TEST_F(Port, TheChosenShipSetsOut) {
  Enter("ShipPortPage");
  KeepPicture("port");
  // The first ship is chosen on opening and is at sea for the player already, so the press gives a
  // tip and no request.
  Tap("fightBtn");
  EXPECT_THAT(Tips(), Contains("She fights for you already"));
  EXPECT_EQ(Sent<msg::CSSetShipState>(server), 0);

  Choose<ShipIconItem>(1);
  EXPECT_EQ(TextOf("shipTitle"), "Broad Anna");
  Tap("fightBtn");
  EXPECT_EQ(server.Last<msg::CSSetShipState>()->guid, anna);
  Advance(1);
  KeepPicture("port_sets_out");
  // The change has to arrive in three places: the new ship fights, the old one no longer does, and
  // the server's world holds the new one.
  EXPECT_TRUE(Ship(anna).IsFight());
  EXPECT_FALSE(Ship(sandpiper).IsFight());
  EXPECT_EQ(sample::WorldOf(server).Ship()->guid, anna) << "she takes the player to sea";

  Choose<ShipIconItem>(2);
  EXPECT_FALSE(FindShown("btnRoot")) << "the player has none of these";
}

TEST_F(Port, ThePanelShowsOneThingAtATime) {
  Enter("ShipPortPage");
  // The first button is pressed twice to cover a repeated press before the panel changes to the
  // skills.
  for (const auto* button : {"infoBtn", "infoBtn", "skillsBtn"}) {
    Tap(button);
    Advance(1);
  }
  EXPECT_TRUE(FindShown("skillTab"));
  EXPECT_FALSE(FindShown("infoTab"));
}

TEST_F(Port, AnOpenPlaceGetsAFirstSkillForNothing) {
  GivenSkills(0);
  // The effect is made to last 5 seconds so that all the presses below, 15 * 0.3 = 4.5 seconds,
  // fall within it; the 2 seconds after them go past its end.
  Given(tableUIEffectDao.GetById(UIEffectResId::EffectId_Ship_Skill_Reset)->duration, 5.f);
  Enter("ShipPortPage");
  Tap("skillsBtn");
  Advance(1);
  KeepPicture("port_skills");
  EXPECT_THAT(Texts(), Contains("From level 3"));
  // The place is noted once, because the button gives way to skillBtn while the presses go on at
  // the same spot.
  const Vec2 get = CenterOf(*FindShown("getBtn"));
  for (int presses = 0; presses < 15; ++presses) Tap(get, 0.3);
  Advance(2);
  EXPECT_EQ(Sent<msg::CSResetShipSkill>(server), 1) << "the second one would cost something";
  // An empty place takes the result at once. There is no old skill to compare it with, so leftTab
  // stays hidden.
  EXPECT_FALSE(Ship(sandpiper).skillList[0]->attributes.empty());
  EXPECT_TRUE(FindShown("skillBtn"));
  EXPECT_FALSE(FindShown("leftTab"));
}

TEST_F(Port, ASkillThatWasDrawnIsKeptOrDropped) {
  // The old skill, attribute 4 with 7, reads "Speed +7"; the drawn one, attribute 1 with 0.05,
  // reads "Attack +5%". The two differ in kind and form, so a mix-up of top and bottom would show.
  GivenSkills(2, {{.attributeId = 4, .values = {7}}});
  msg::SCResetShipSkill drawn{.info = msg::ShipInfo{.guid = sandpiper},
                              .attributes = {msg::ShipAttributeInfo{.attributeId = 1, .values = {0.05}}},
                              .quality = 4};
  server.Answer([=](const msg::CSResetShipSkill&) { return drawn; });
  Enter("ShipPortPage");
  Tap("skillsBtn");
  Advance(1);
  const auto draw = [&] {
    Tap("skillBtn");
    Advance(3);
    ASSERT_TRUE(FindShown("leftTab"));
  };
  const auto sayNo = [] {
    // The lambda captures nothing, so it reaches the running test through TheTest().
    EXPECT_THAT(TheTest().Texts(), Contains("The skill that was drawn will be lost. Go on?"));
    Tap("MessageBoxWindow/Btns/BtnCancel");
  };
  Tap("skillBtn");
  // The question must come as soon as the draw is under way, although leftTab is not shown yet.
  // After a no the ship stays chosen and the result still appears.
  Choose<ShipIconItem>(1);  // before the result is seen
  sayNo();
  Advance(3);
  ASSERT_TRUE(FindShown("leftTab"));
  KeepPicture("port_drawn");
  EXPECT_EQ(TextOf("topDesc"), "Speed +7");
  EXPECT_EQ(TextOf("bottomDesc"), "Attack +5%");
  Tap("saveBtn");
  EXPECT_THAT(Tips(), Contains("Choose one of the two"));
  // The top one is the old skill. Keeping it closes the choice without a request, as the count of
  // 0 below shows.
  Tap("topBtn");
  Tap("saveBtn");
  EXPECT_FALSE(FindShown("leftTab"));
  EXPECT_EQ(Sent<msg::CSReplaceShipSkill>(server), 0);

  draw();
  // Going to another place for skills asks the same question as going to another ship.
  Choose<ShipTabSkillItem>(1);
  sayNo();
  ASSERT_TRUE(FindShown("leftTab"));

  msg::ShipInfo after{.guid = sandpiper, .shipId = 130001, .shipState = msg::ShipState::FIGHTING, .level = 2};
  // The answer brings the ship with the drawn attributes in her first place, the text of which is
  // read at the end.
  after.infos = {msg::ShipSkillInfo{.openState = 1, .attributes = drawn.attributes, .quality = 4}};
  server.Answer([=](const msg::CSReplaceShipSkill&) { return msg::SCReplaceShipSkill{after}; });
  // The bottom one is the drawn skill, and this time the server has to be asked.
  Tap("bottomBtn");
  Tap("saveBtn");
  Advance(3);
  EXPECT_FALSE(FindShown("leftTab"));
  EXPECT_EQ(Sent<msg::CSReplaceShipSkill>(server), 1);
  EXPECT_EQ(TextOf("skillDesc"), "Attack +5%");
}

TEST_F(Port, ASkillThatWasDrawnIsStillOfferedAfterAFight) {
  GivenSkills(2, {{.attributeId = 4, .values = {7}}});
  server.Answer([](const msg::CSResetShipSkill&) {
    return msg::SCResetShipSkill{.info = msg::ShipInfo{.guid = sandpiper},
                                 .attributes = {msg::ShipAttributeInfo{.attributeId = 1, .values = {0.05}}},
                                 .quality = 4};
  });
  Enter("ShipPortPage");
  Tap("skillsBtn");
  Advance(1);
  Tap("skillBtn");
  Advance(3);
  auto& pages = PageManager::Instance();
  pages.MarkHistory();
  // The cached pages are dropped between marking and restoring, so the offer cannot survive merely
  // because the old page was kept.
  pages.ClearCache();
  Frames(2);
  pages.RestoreHistory();
  ASSERT_TRUE(Until([] { return FindShown("leftTab"); }));
  EXPECT_EQ(TextOf("bottomDesc"), "Attack +5%");
}

TEST_F(Port, AllOfAShipIsShownUntilThePlayerHasSeenEnough) {
  Enter("ShipPortPage");
  Tap("infoBtn");
  Advance(1);
  KeepPicture("port_details");
  Tap("displayBtn");
  Advance(2);
  KeepPicture("port_display");
  EXPECT_FALSE(FindShown("content"));
  Tap("skipBtn");
  Advance(1.5);
  EXPECT_TRUE(FindShown("content"));
  EXPECT_FALSE(FindShown("infoTab"));
  // After the display the camera has to be back at its place in the port, to within a hundredth of
  // a unit.
  const Vec3 eye = ShipSceneCtrl::Instance()->shipCameraTools->shipCamera->node.Position();
  EXPECT_LT(Distance(eye, {1122.2f, 2.3f, 38.2f}), 0.01f);
}
