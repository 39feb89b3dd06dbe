/*
 * Checks what floats over the heads of characters: names, titles, speech bubbles and resource
 * marks, and the golden shine of the invincible. Most tests bring in a second player through
 * Neighbour, change his data and let frames pass. Then they search below his root for the label,
 * since a label that is not shown may not exist at all. The last test draws a picture instead of
 * checking.
 */
#include "engine/cameras/Camera.h"
#include "engine/layout/Canvas.h"
#include "engine/text/RichText.h"
#include "engine/widgets/Plate.h"
#include "kit/game/InScene.h"
#include "render/models/looks/ModelWudiKit.h"
#include "scene/hud/HudChatBubble.h"
#include "scene/hud/HudName.h"
#include "scene/hud/HudResourceTag.h"
#include "scene/hud/HudTags.h"
#include "scene/objects/GameNpcManager.h"

namespace {
struct Heads : InScene {
  // Gives null when there is no such label, so tests use the result as the answer to whether it is
  // there.
  template <class T>
  static T* Over(GameObj& object) {
    return object.Root().GetBelow<T>();
  }
  static std::string NameOver(GameObj& object) {
    return Over<HudName>(object) ? Over<HudName>(object)->node.GetBelow<Text>()->GetText() : "";
  }
  // The HUD loads over several frames, so this waits for it. Without the wait the labels would be
  // looked for too early.
  Player& Neighbour() {
    Player& other = PlayerAppears(777, TheHost().Position() + Vec3{2, 0, 0});
    other.ChangeModel(TheHost().ModelId);
    Until([&] { return other.IsHudLoaded(); });
    return other;
  }
};

TEST_F(Heads, AHiddenObjectCatchesUpWhenItIsSeenAgain) {
  Player& other = Neighbour();
  other.ChangeName("<size=99>Ana");
  // The tag counts as plain text: 9 characters for <size=99> and 3 for the name make 12. A player
  // cannot style his own name.
  EXPECT_EQ(Over<HudName>(other)->node.GetBelow<Text>()->Characters().size(), 12u);
  other.SelfVisible = false;
  Frames(2);
  other.ChangeName("Bo");
  other.PlayBubble("Unheard");
  EXPECT_EQ(NameOver(other), "");
  other.SelfVisible = true;
  Frames(2);
  EXPECT_EQ(NameOver(other), "Bo");
  EXPECT_FALSE(Over<HudChatBubble>(other));
}

TEST_F(Heads, TheStackClosesUpAroundWhatGoes) {
  Player& other = Neighbour();
  other.titleId = 1;
  other.Hud().Refresh();
  other.PlayBubble("Ahoy", -1);
  const float overTitle = Over<HudChatBubble>(other)->node.LocalPosition().y;
  other.titleId = 0;
  other.Hud().Refresh();
  EXPECT_FALSE(Over<HudTitle>(other));
  // The bubble sits above the title, and comes down by the title's 0.4 when that goes.
  EXPECT_NEAR(Over<HudChatBubble>(other)->node.LocalPosition().y, overTitle - 0.4f, 1e-4f);
}

TEST_F(Heads, ASecondMessageGetsItsFullTime) {
  Player& other = Neighbour();
  other.PlayBubble("One");
  Frames(92);  // it is fading
  other.PlayBubble("Two\\nlines");
  // 84 frames on, the second message must still be there, and after 18 more it must be gone. Had
  // it taken over the time of the first, it would have vanished long before. The backslash and n
  // in its text are two characters, which the bubble turns into a line break.
  Frames(84);
  ASSERT_TRUE(Over<HudChatBubble>(other));
  EXPECT_EQ(Over<RichText>(other)->Lines().size(), 2u);
  Frames(18);
  EXPECT_FALSE(Over<HudChatBubble>(other));
}

TEST_F(Heads, AreNotSeenThroughPages) {
  const Node& display = Over<Hud>(TheHost())->node;
  Frames(30);
  // The display is hidden by a scale of 0 and its node stays, so the test reads the scale rather
  // than looking for the node.
  EXPECT_GT(display.LocalScale().x, 0);
  Node& page = MakeNode("page", Find("/GameMain/Canvas/PageManager"));
  page.Add<Plate>().SetPaint(theme::Paint::None);  // as a button that only shows its icon
  page.rect->SetSizeDelta({200, 10});
  const Vec2 lowerHalfOfName = MainCamera()->WorldToScreen(display.Position()).XY() + Vec2{0, 14};
  page.SetPosition(*ScreenToWorld(*page.rect, lowerHalfOfName, CanvasOf(page)->PointerCamera()));
  Frames(30);
  EXPECT_EQ(display.LocalScale().x, 0);
  page.rect->SetSizeDelta({3000, 3000});
  Frames(30);
  EXPECT_GT(display.LocalScale().x, 0) << "a mask over everything is not seen";
}

TEST_F(Heads, WhoCannotBeHurtShinesGoldenUntilTheTimeIsOver) {
  Player& other = Neighbour();
  ASSERT_TRUE(Until([&] { return other.Model() != nullptr; }));
  const auto& gold = *other.Model()->Get<ModelRenderKit>()->GetModelFunction<ModelWudiKit>();
  EXPECT_FALSE(gold.IsEffecting());
  other.InvincibleTime = 1;
  Frames(2);
  EXPECT_TRUE(gold.IsEffecting());
  Advance(3);
  EXPECT_FALSE(gold.IsEffecting());
}

TEST_F(Heads, ResourceMarksReadAvailableThenTakenThenUsedUp) {
  using enum HudResourceTag::State;
  // With 3 and 1, marks 0 and 1 are available, since 3 - 1 = 2. Mark 2 is being gathered, and from
  // 3 on they are used up.
  const HudResourceTag::State expected[] = {Available, Available, BeingGathered, UsedUp, UsedUp};
  for (int mark = 0; mark < 5; ++mark) EXPECT_EQ(HudResourceTag::StateOf(mark, 3, 1), expected[mark]) << mark;
}

struct HeadsPicture : Paged {};

TEST_F(HeadsPicture, TheHarbour) {
  // Without PICTURES in the environment the test passes at once, as it has nothing to check.
  if (!std::getenv("PICTURES")) return;
  GivenScene(InScene::town, Ground::Drawn);
  TheHost().SetPosition({99, 0, 41});
  TheHost().titleId = TheHost().nameFrameId = 1;
  TheHost().isTeamLeader = true;
  for (Npc* npc : GameNpcManager::Instance().Objects()) npc->SetTaskMark(TaskMark(npc->npcId % 10));
  Frames(60);
  TheHost().Hud().Refresh();
  TheHost().PlayBubble("Fair winds! Who sails with me?");
  Frames(15);
  Draw("heads");
}
}
