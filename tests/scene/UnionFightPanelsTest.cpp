/*
 * Opens world panels by name through SceneUIManager and reads back the nodes they build. The
 * fortress menu is checked for the buttons it activates and for staying on the screen, the ship
 * head for the way it cuts a name, and six panels of three features are opened side by side. A
 * test passes its arguments to OpenUI, lets some frames run so that the panel can lay itself out,
 * and then looks up children by name.
 */
#include "engine/layout/Canvas.h"
#include "features/bounty/captains/BountyBossHeads.h"
#include "features/open_sea/heads/KraHeads.h"
#include "features/union_fight/panels/UFFortressContextUI.h"
#include "features/union_fight/panels/UFShipHead.h"
#include "kit/game/InScene.h"
#include "kit/game/SeaFightUnits.h"
#include "scene/world_ui/SceneUIManager.h"

namespace {
struct UnionFightPanels : InScene {
  static Handle<SceneUI> Open(const std::string& name, Any args) {
    return SceneUIManager::Instance().OpenUI(&TheHost().Root(), true, name, std::move(args));
  }
};

TEST_F(UnionFightPanels, TheMenuOffersWhatTheCampAllows) {
  using enum msg::USFCampType;
  // The own camp is blue throughout, so red is an enemy, who can be attacked, and a viewer is left
  // with checkButton at most.
  const struct {
    bool isViewer;
    msg::USFCampType camp;
    std::string_view offered;
  } cases[] = {{false, USF_CAMP_RED, "attackButton "},
               {false, USF_CAMP_NEUTRAL, "moveButton checkButton "},
               {true, USF_CAMP_BLUE, "checkButton "},
               {true, USF_CAMP_RED, ""}};
  SeaFightUnits units;
  units.Ship(5);
  auto& fortress = units.Fortress(12);
  auto& fight = units.fight;
  fight.SelfCamp = USF_CAMP_BLUE;
  for (const auto& [isViewer, camp, offered] : cases) {
    fight.IsViewer = isViewer;
    fortress.camp = camp;
    const auto menu = Open("UFFortressContextUI", UFFortressContextUIArgs{fortress});
    Frames(10);
    std::string shown;
    // A menu that did not open counts as one without buttons, which leaves the empty string that
    // the last row expects.
    for (Node* button : menu ? menu->node.FindDeep("actionButtonsRoot")->Children() : std::vector<Node*>()) {
      if (!button->Active()) continue;
      // The space after every name is why the expected strings end in one.
      shown += button->Name() + " ";
      EXPECT_NEAR(Length(button->LocalPosition()), 80, 0.01f);
    }
    EXPECT_EQ(shown, offered);
  }
}

TEST_F(UnionFightPanels, TheMenuOfAFortressAtTheEdgeOpensInSight) {
  SeaFightUnits units;
  units.Ship(5);
  auto& fortress = units.Fortress(12);
  for (const Vec3& aside : {Vec3{-40, 0, 0}, Vec3{40, 0, 0}, Vec3{0, 30, 0}, Vec3{0, -30, 0}}) {
    Node& thing = MakeNode("Thing", &TheHost().Root());
    thing.SetPosition(TheHost().RealPosition() + aside);
    const auto menu =
        SceneUIManager::Instance().OpenUI(&thing, true, "UFFortressContextUI", UFFortressContextUIArgs{fortress});
    Frames(10);
    const Node& button = *menu->node.FindDeep("checkButton");
    // The button's world position is brought into the space of the root canvas first, because Area
    // is measured there.
    const Rect& screen = *button.GetAbove<Canvas>()->Root().node.rect;
    EXPECT_TRUE(screen.Area().Contains(screen.FromWorld(button.Position()))) << aside.x << " " << aside.y;
  }
}

TEST_F(UnionFightPanels, ALongNameIsCutBetweenItsLetters) {
  // In UTF-8 "Björn" is six bytes but five letters. The cut keeps three letters, which are four
  // bytes; a cut after three bytes would split the ö.
  for (const auto& [name, shown] : {std::pair{"Åsa", "Åsa"}, {"Björn", "Bjö..."}}) {
    const auto head = Open("UFShipHead", UFShipHeadArgs{7, name, 1, msg::USFCampType::USF_CAMP_RED, 3});
    Frames(1);
    EXPECT_EQ(head->node.FindDeep("playerName")->Get<Text>()->GetText(), shown);
  }
}

TEST_F(UnionFightPanels, StandBesideThoseOfTheOtherModes) {
  SeaFightUnits units;
  units.Ship(5);
  auto& fortress = units.Fortress(12);
  const std::pair<std::string, Any> panels[] = {
      {"UFFortressContextUI", UFFortressContextUIArgs{fortress}},
      {"UFShipHead", UFShipHeadArgs{TheHost().GUID, "Marlow", 0.7f, msg::USFCampType::USF_CAMP_BLUE, 3, 2}},
      {"KraMonsterHead", KraActorHeadParam{60, 0, "Reef raider"}},
      {"KraResourceHead", {}},
      {"BountyBossHp", BountyBossHpArgs{"crab", 45}},
      {"BountyBossDamageDetails", {}}};
  // x grows before it is used, so the panels stand at -4.2, -2.4 and so on up to 4.8 from the
  // player.
  for (float x = -6; const auto& [name, args] : panels) {
    Node& thing = MakeNode("Thing", &TheHost().Root());
    thing.SetPosition(TheHost().RealPosition() + Vec3{x += 1.8f, 0, 0});
    EXPECT_TRUE(SceneUIManager::Instance().OpenUI(&thing, false, name, args)) << name;
  }
  Frames(15);
  Draw("scene_panels");
}
}
