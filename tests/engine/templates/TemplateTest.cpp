/*
 * Loads forms through the Template asset maker, copies the result into a scene and looks at the
 * components of the copy. Card, registered as TestCard, has one member for each kind of setting
 * that Whole writes, while Drawer is added straight from code to watch when its parts are made and
 * connected. Other tests load faulty or randomly changed text and expect the sound rest to stay
 * usable.
 */
#include "engine/templates/Class.h"
#include "engine/templates/Mutated.h"
#include "engine/templates/Template.h"
#include "engine/widgets/Toggle.h"
#include "kit/Play.h"

namespace {
enum class Mood { Calm, Angry };

struct Reward {
  int id = 0;
  std::string icon;
  Vec2 place;
};

// Each member hands over its component and the name under which forms set it. Forms therefore
// depend on the strings and not on the C++ names: title is written as titleTxt.
class Card : public Component {
 public:
  Ui<Rect> title{this, "titleTxt"};
  Maybe<Node> mark{this, "mark"};
  UiList<Rect> stars{this, "stars"};
  Setting<float> speed{this, "speed", 90.f};
  Setting<Mood> mood{this, "mood"};
  Setting<Color> tint{this, "tint"};
  Setting<std::vector<Reward>> rewards{this, "rewards"};
  Setting<std::string> icon{this, "icon"};
  Setting<uint8_t> small{this, "small"};
  Event<bool> onChange{this, "onChange"};
  int clicks = 0;
  // Whole numbers in a form arrive as int64_t, so the operation takes that type and narrows it
  // itself.
  void Click(int64_t count) { clicks += static_cast<int>(count); }
  void Feel(Mood value) { mood = value; }
};
// Forms find the class and its operations by these strings. An operation that is not listed, such
// as Jump below, is reported as an error.
Class<Card> entry{"TestCard", {{"Click", &Card::Click}, {"Feel", &Card::Feel}}};

class Drawer : public Component {
 public:
  // Count is tied to the toggle's main event, so changes tells how often the connection was made:
  // two connections would count one firing twice.
  Ui<Toggle> lock{this, "lock", &Drawer::Count};
  UiList<Rect> knobs{this, "knobs", 2};
  int changes = 0;
  void Count() { ++changes; }
};

constexpr std::string_view Whole =
    R"(Card  size=(200,100) pos=(5,6)  +TestCard titleTxt=@Frame/Title mark=@/Frame speed=30 mood=Angry tint=#FF000080 rewards=[{id=3, icon="gold", place=(1,2)}, {}] icon=asset"ui/x" stars=[@Frame, @Frame/Title] onChange=[@.TestCard.Click(3), @.TestCard.Feel(Calm)]
  Frame  rect=stretch
    Title  active=false layer=UI tag="T" scale=2 euler=(0,90,0)
)";

struct TemplateTest : Play {
  std::shared_ptr<Template> Load(std::string_view text) {
    // The name "card" is what error messages put before the line number, as in "card:1:".
    auto made = AssetMaker::Of(AssetType::Template)->read(text, "card");
    if (!made) ADD_FAILURE() << made.error();
    return made ? AssetTraits<Template>::In(*made) : nullptr;
  }
};

TEST_F(TemplateTest, SetsWhatIsWritten) {
  auto card = Load(Whole);
  ASSERT_TRUE(card);
  auto& copy = Copy(*card).Get<Card>()[0];
  // The path begins at the copy, which shows that its reference leads into its own tree and not
  // back into the template.
  EXPECT_EQ(copy.title->node.Path(), "/Card(Clone)/Frame/Title");
  EXPECT_EQ(copy.mark->Name(), "Frame");
  EXPECT_EQ(copy.stars.size(), 2u);
  EXPECT_EQ(copy.speed, 30);
  EXPECT_EQ(*copy.mood, Mood::Angry);
  EXPECT_EQ(copy.tint->r, 1);
  ASSERT_EQ(copy.rewards->size(), 2u);
  EXPECT_EQ(copy.rewards->at(0).icon, "gold");
  EXPECT_EQ(copy.rewards->at(0).place, Vec2(1, 2));
  EXPECT_EQ(*copy.icon, "ui/x");
  // Frame is stretched over its parent, so it takes the size of 200 by 100 written for Card.
  EXPECT_EQ(copy.mark->rect->Size(), Vec2(200, 100));
  EXPECT_EQ(copy.node.rect->Anchored(), Vec2(5, 6));
  auto& title = copy.title->node;
  EXPECT_FALSE(title.Active());
  EXPECT_EQ(std::tuple(title.Layer(), title.Tag(), title.LocalScale().y), std::tuple(5, "T", 2.f));
  // Firing runs both calls of the form with their written arguments: Click(3) raises clicks from 0
  // to 3, and Feel(Calm) replaces the Angry set while loading.
  copy.onChange.Fire(true);
  EXPECT_EQ(copy.clicks, 3);
  EXPECT_EQ(*copy.mood, Mood::Calm);

  card.reset();  // its copies live on
  Frames(1);
  EXPECT_EQ(copy.mark->Name(), "Frame");
  Destroy(&copy.node);
}

TEST_F(TemplateTest, SaysWhereSomethingIsWrongAndLoadsTheRest) {
  for (auto error : {"card:1: TestCard.titleTxt: Card has no node \"Nowhere\"", "card:1: TestCard.mood: ",
                     "card:1: TestCard.small: 300 is out of range", "card:1: TestCard.height: there is no such member",
                     "card:1: TestCard.speed: \"x\" is not a number", "card:2: no component class is called \"Nobody\"",
                     "card:2: colour: nodes have no such setting", "Card has no operation \"Jump\""}) {
    // The errors have to be announced before Load, because loading is what raises them.
    ExpectError(error);
  }
  auto card = Load(
      R"(Card  +TestCard titleTxt=@Nowhere mood=Sad small=300 height=2 speed="x" onChange=@.TestCard.Jump icon="kept"
  Part  colour=3 +Nobody a=2
)");
  ASSERT_TRUE(card);
  // The icon is written behind the faulty settings of the same component, so its value shows that
  // a bad setting does not stop those after it.
  EXPECT_EQ(*card->Root().Get<Card>()->icon, "kept");
}

TEST_F(TemplateTest, IsMadeFromAClassWhenThereIsNoFile) {
  auto card = BlankTemplate("TestCard");
  ASSERT_TRUE(card);
  auto& copy = *Copy(*card).Get<Card>();
  // With no form to name a node, the blank template makes one called after the setting. The
  // optional mark stays empty.
  EXPECT_EQ(copy.title->node.Name(), "titleTxt");
  EXPECT_FALSE(copy.mark);
  EXPECT_FALSE(BlankTemplate("NobodyKnowsThis"));
  Destroy(&copy.node);
}

TEST_F(TemplateTest, PartsAreThereBeforeTheFirstShowingAndAreConnectedOnce) {
  Node& hidden = MakeNode("hidden");
  // The node is hidden before Drawer is added, so the parts checked next cannot come from its
  // being shown.
  hidden.SetActive(false);
  EXPECT_EQ(MakeNode("other", &hidden).Add<Drawer>().knobs.size(), 2u);
  Drawer& drawer = hidden.Add<Drawer>();
  Toggle& lock = *drawer.lock;
  hidden.SetActive(true);
  // Showing the node must neither make a second toggle nor connect Count again; the same address
  // and a single change prove both.
  EXPECT_EQ(drawer.lock.Get(), &lock);
  lock.MainEvent().Fire(true);
  EXPECT_EQ(drawer.changes, 1);
}

TEST_F(TemplateTest, SurvivesChangedText) {
  AllowErrors();
  std::mt19937 random(3);
  int copied = 0;
  for (int round = std::getenv("LONG_TESTS") ? 100'000 : 300; round > 0; --round) {
    // This reads directly instead of through Load, which would fail the test for each text that is
    // refused.
    auto made = AssetMaker::Of(AssetType::Template)->read(Mutated(std::string(Whole), random), "card");
    if (!made) continue;
    ++copied;
    auto& copy = Copy(*AssetTraits<Template>::In(*made));
    // The changes may have removed the component or spoilt its name, so a copy without a Card is
    // accepted.
    if (auto* card = copy.Get<Card>()) card->onChange.Fire(true);
    Frames(1);
    DestroyNow(&copy);
  }
  EXPECT_GT(copied, 10);
}
}
