#include "engine/templates/Outline.h"

#include <gmock/gmock.h>

#include "base/Text.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/layout/Rebuild.h"
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Plate.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "tables/TableText.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/kit/FittedPicture.h"
#include "ui/kit/FlowLayout.h"
#include "ui/kit/Glyphs.h"
#include "ui/kit/OutlineMarks.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/lists/UGUIScrollView.h"
#include "ui/pages/SubContentBase.h"
#include "ui/selectors/SelectNumSliderCtrl.h"
#include "ui/selectors/UGUISwitcher.h"
#include "ui/tabs/TabSelectItem.h"
#include "ui/tabs/UITab.h"
#include "ui/texts/TimeLeftLabel.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {
struct VoyageRow : Component {
  Ui<Text> title{this, "title"};
  Maybe<Text> note{this, "note"};
  Maybe<Slider> progress{this, "progress"};
  Maybe<CommonIconCreateTools> rewards{this, "rewards"};
  Maybe<TextureKit> picture{this, "picture"};
  Maybe<Button> goBtn{this, "goBtn"};
};
Class<VoyageRow> voyageRowEntry{"VoyageRow"};

struct VoyageFlag : Component {
  Ui<Toggle> toggle{this, "toggle"};
};
Class<VoyageFlag> voyageFlagEntry{"VoyageFlag"};

struct VoyageTab : TabContent {
  Ui<Text> news{this, "news"};
};
Class<VoyageTab> voyageTabEntry{"VoyageTab"};

// Has one of everything; each test names what it looks at.
struct VoyageView : Page {
  Maybe<Text> title{this, "title"}, power{this, "power"}, story{this, "story"};
  Maybe<Button> sailBtn{this, "Btns/sailBtn"}, restBtn{this, "restBtn"};
  Maybe<Node> area{this, "area"}, pin{this, "pin"};
  Maybe<InfiniteList> rows{this, "rows"};
  Maybe<B3LoopVerticalScrollRect> loop{this, "loop"};
  Maybe<B3LoopHorizontalScrollRect> strip{this, "strip"};
  Maybe<UGUIScrollView> few{this, "few"};
  Maybe<VoyageTab> tab{this, "tab"};
  Maybe<UITab> tabs{this, "tabs"};
  Maybe<Toggle> agree{this, "agree"};
  Maybe<InputField> input{this, "input"};
  Maybe<Dropdown> choice{this, "choice"};
  Maybe<Slider> volume{this, "volume"};
  Maybe<Image> filled{this, "filled"};
  Maybe<SelectNumSliderCtrl> count{this, "count"};
  Maybe<UGUISwitcher> music{this, "music"};
  Maybe<TimeLeftLabel> left{this, "left"};
  Maybe<GroupSpriteKit> crest{this, "crest"};
  UiList<Toggle> kinds{this, "kinds", 0};
  Cell<VoyageRow> card{this, "card"};
};
Class<VoyageView> voyageViewEntry{"VoyageView"};

struct VoyageChoice : TabSelectItem {
  Ui<Text> count{this, "count"};
};
struct ChoicesView : Component {
  UiList<VoyageChoice> choices{this, "choices", 2};
  Ui<CommonIcon> prize{this, "prize"};
};
Class<ChoicesView> choicesViewEntry{"ChoicesView"};

struct ForgetfulView : Component {
  Ui<Button> lostBtn{this, "lostBtn"};
  Ui<Node> anchor{this, "anchor"};
};
Class<ForgetfulView> forgetfulViewEntry{"ForgetfulView"};

struct OutlineTest : Paged {
  void SetUp() override {
    GivenTables();
    Paged::SetUp();
  }
  void TearDown() override {
    DestroyNow(shown.Get());
    Paged::TearDown();
  }

  // As files, so that they may name each other.
  void Given(const std::string& name, std::string_view lines) {
    const std::string folder = ThePaths().cache + "/loose";
    ASSERT_TRUE(WriteFile(fmt::format("{}/restobundle/pages/{}.page", folder, name), lines));
    TheAssetSources().AddFolder(folder);
  }
  template <class T = VoyageView>
  T& Show(std::string_view lines) {
    DestroyNow(shown.Get());
    Given("Voyage", lines);
    shown = &Copy(*FindAsset<Template>("restobundle/pages/Voyage"), Find("/GameMain/Canvas"));
    Frames(2);
    return *shown->Get<T>();
  }

  // On the page, from its bottom left corner.
  Area BoxOf(const Node& node) const {
    const auto corners = node.rect->Corners();
    const Vec2 min = shown->rect->FromWorld(corners[0]), max = shown->rect->FromWorld(corners[2]);
    const Vec2 from = min - shown->rect->Area().Min();
    return {std::round(from.x), std::round(from.y), std::round(max.x - min.x), std::round(max.y - min.y)};
  }
  Area BoxOf(const Component& widget) const { return BoxOf(widget.node); }
  Vec2 Screen() const { return shown->rect->Size(); }

  static void FillVoyage(VoyageRow& row, int number) {
    row.title = fmt::format("Voyage {}", number);
    if (row.note) row.note->SetText("Sail to the far islands");
    if (row.progress) row.progress->SetValue(0.15f * static_cast<float>(number));
    if (row.picture) row.picture->SetTexture(fmt::format("skill_{}", number));
    const CommonIconCreateTools::Items gold{msg::ItemBase{.type = msg::ItemBaseType::COIN1, .num = 50 * number}};
    if (row.rewards) row.rewards->SetMain(gold);
  }
  static constexpr auto fill = [](VoyageRow& row, int number) { FillVoyage(row, number); };

  Handle<Node> shown;
};
}

TEST(OutlineText, SaysInWhichLineItCannotBeRead) {
  for (const auto& [text, complaint] : std::initializer_list<std::pair<const char*, const char*>>{
           {"", "line 1: the name of its class is missing"},
           {"A\n\n   b", "line 3: its 3 blanks fit no level"},
           {"A\n    b", "line 2: its 4 blanks fit no level"},
           {"A\nB", "line 2: only the first line"},
           {"A\n  b \"open", "line 2: a quote is not closed"},
           {"A\n  \"words\"", "line 2: \"words\" belongs to no field"},
           {"A\n  b..row", "line 2: b..row has a dot without a style"},
           {"A\n  b size=(1,", "line 2: a bracket is not closed"},
           {"A\n  b size=", "line 2: size= cannot be read"},
           {"A\n  b :", "line 2: nothing follows :"}}) {
    const auto read = Outline::Read(text);
    ASSERT_FALSE(read) << text;
    EXPECT_THAT(read.error(), HasSubstr(complaint));
  }
}

TEST_F(OutlineTest, WhatIsUnknownIsAnErrorWithFileAndLineAndTheRestIsMade) {
  for (const auto& [line, complaint] : std::initializer_list<std::pair<const char*, const char*>>{
           {"titel", "VoyageView has no field titel"},
           {"title.huge", "there is no style .huge"},
           {"title :nonsense", "there is no icon :nonsense"},
           {"title loud=true", "loud: there is no such setting"},
           {"title color=Mauve", "color: the theme has no colour Mauve"},
           {"title width=wide", "width: wide is not a number"},
           {".row  title  title", "title is named twice"},
           {".row  sailBtn.card  title", "sailBtn stays blank: begin a line with it"},
           {".row  sailBtn  .tight  title", ".tight stays blank: begin a line with it"},
           {"area +Nobody", "no class is entered as Nobody"},
           {"area @Nowhere", "there is no file restobundle/pages/Nowhere"},
           {"card  title  power", "VoyageRow has no field power"}}) {
    ExpectError(fmt::format("Voyage.page:3: {}", complaint));
    EXPECT_TRUE(Show(fmt::format("VoyageView\n  # a comment\n  {}\n  restBtn", line)).restBtn) << line;
  }
}

TEST_F(OutlineTest, AFullPageHasItsTitleCoinsAndAWayOut) {
  auto& page = Show(R"(VoyageView.row :compass "Voyages"
  .top  power :medal
  tabs
  .panel.grow
    .row  title.heading.grow :map  left.caption "Ends in"  restBtn.slim :refresh
    rows
      .card.row
        .medal :🦜
        .tight.grow  title.heading  note.caption
        rewards
        .tight.narrow  progress.bar  goBtn.primary "Claim"
)");
  page.tabs->InitTab({"All", "Adventure", "Growth"}, {});
  page.tabs->SwitchTab(1);
  page.tabs->SetHint(2, true);
  page.title->SetText("All voyages");
  page.power->SetText("1340");
  page.rows.Show(std::views::iota(1, 100), fill);
  Frames(3);
  Draw("OutlineFullPage");
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Voyages", "Rest", "Ends in", "Voyage 1", "Voyage 5", "Adventure"}));
  EXPECT_THAT(Texts(), Not(Contains("Voyage 8")));
  EXPECT_EQ(BoxOf(*page.tabs).width, 200);
  EXPECT_EQ(page.title->GetText(), "All voyages") << "the rows have a title of their own";

  page.Open({});
  Press("close");
  EXPECT_FALSE(page.IsOpen());
}

TEST_F(OutlineTest, AWindowIsAsHighAsItsContentsAndHasEveryKindOfWidget) {
  auto& page = Show(R"(VoyageView.window.wide :star "Fit out"
  story.prose.caption
  kinds.tabs.row  _ "Sails"  _ "Guns"  _ "Hull"
  .row  input.grow "Her name"  choice  agree "Ask again"  music
  .row  volume.grow  count
  .row  crest.small  .badge "New"  .ribbon "Lv. 21"  filled.bar.bad.grow  .alert "3"
  .row  power.well.grow :power "Power"  restBtn.tile :sweep  sailBtn.primary :ship
)");
  const float low = BoxOf(*shown->Find(".window")).height;
  page.story->SetText(text::Replace(std::string(12, 'x'), "x", "Choose what goes aboard. "));
  page.power->SetText("41250");
  page.crest->SetSpriteName("icon_flag_3");
  page.filled->SetFill(0.6f);
  page.volume->SetValue(0.3f);
  page.choice->SetOptions({{"By rank", nullptr}});
  page.count->Init(1, 20);
  Press("agree");
  Press("kinds/0");
  Press("kinds/1");
  Frames(1);
  Draw("OutlineWindow");
  const Area window = BoxOf(*shown->Find(".window"));
  EXPECT_EQ(window.width, 960);
  EXPECT_GT(window.height, low);
  EXPECT_NEAR(window.Center().y, Screen().y / 2, 1);
  EXPECT_TRUE(page.agree->On() && !page.kinds[0].On() && page.kinds[1].On());
  EXPECT_EQ(page.crest->Image()->Sprite(), glyphs::OfWord("flag"));
}

TEST_F(OutlineTest, WhatIsHiddenGivesUpItsRoomAndItsCaptionUnlessItIsHeld) {
  auto& page = Show("VoyageView.bare\n  .row  power :power \"Power\"  sailBtn.held.hidden  restBtn");
  page.power->SetText("9");
  Frames(1);
  const float withPower = BoxOf(*page.restBtn).x;
  page.power.SetActive(false);
  Frames(1);
  EXPECT_THAT(Texts(), ElementsAre("Rest"));
  EXPECT_LT(BoxOf(*page.restBtn).x, withPower);
  EXPECT_EQ(BoxOf(*page.restBtn).x, 20 + 150 + 12);

  page.sailBtn.SetActive(true);
  page.sailBtn->node.SetLocalPosition({5, 0, 0});
  page.power->SetText("10");
  Frames(1);
  EXPECT_EQ(BoxOf(*page.sailBtn).x, 25);
  EXPECT_EQ(BoxOf(*page.restBtn).x, 20 + 150 + 12);
}

TEST_F(OutlineTest, ABarePageAnchorsItsPartsAndLetsThePointerThrough) {
  auto& page = Show(R"(VoyageView.bare
  .glass.topLeft  title.heading
  sailBtn.round.medium.bottomRight :ship
  restBtn.topMid pos=(10,-40)
  area.free.cover  pin.small :pin
)");
  page.title->SetText("Amber Sea");
  page.pin->SetLocalPosition({100, 50, 0});
  Frames(1);
  Draw("OutlineBare");
  EXPECT_EQ(BoxOf(*page.sailBtn), (Area{Screen().x - 20 - 76, 18, 76, 76}));
  EXPECT_EQ(BoxOf(*page.restBtn), (Area{Screen().x / 2 - 75 + 10, Screen().y - 40 - 52, 150, 52}));
  EXPECT_EQ(BoxOf(*page.pin).Center(), Screen() / 2 + (Vec2{100, 50}));
  EXPECT_GE(BoxOf(*page.title).width, page.title->PreferredWidth());
  EXPECT_TRUE(HitAll(CenterOf(*shown)).empty());
  EXPECT_TRUE(IsBarePage(*shown));
}

TEST_F(OutlineTest, EveryKindOfListRepeatsItsRow) {
  Given("VoyageRow", "VoyageRow.card.center  picture  title.strong");
  auto& page = Show(R"(VoyageView :ship
  .row.grow
    .panel.grow "A grid"
      loop.grid  _ @VoyageRow
    .panel.side
      few
        .card.row  title.grow  goBtn.slim
  strip height=140
    .card.center  picture.small  title
  .panel
    rows.across height=70
      .card.narrow  title
)");
  page.loop->Show(std::views::iota(1, 200), fill);
  page.strip->Show(std::views::iota(200, 400), fill);
  page.few->Show(std::views::iota(400, 403), fill);
  page.rows.Show(std::views::iota(500, 600), fill);
  Frames(4);
  Draw("OutlineLists");
  const auto expectInLine = [&](const std::vector<Node*>& cells, bool across, const Component& list) {
    ASSERT_GE(cells.size(), 3u);
    const Area first = BoxOf(*cells[0]), second = BoxOf(*cells[1]), view = BoxOf(list);
    EXPECT_GE(across ? second.x - first.Max().x : first.y - second.Max().y, 8);
    EXPECT_TRUE(first.x >= view.x && first.Max().x <= view.Max().x && first.y >= view.y &&
                first.Max().y <= view.Max().y);
    EXPECT_GE(std::min(first.width, first.height), 60);
  };
  expectInLine(page.loop->Cells(), true, *page.loop);
  expectInLine(page.strip->Cells(), true, *page.strip);
  expectInLine(page.few->Content().node.Children(), false, *page.few);
  expectInLine(page.rows->Cells(), true, *page.rows);
  EXPECT_THAT(page.loop->Cells().size(), testing::AllOf(testing::Gt(12u), testing::Lt(40u)));
}

TEST_F(OutlineTest, ARowHasRoomForTheLabelsThatAreEmptyUntilItIsFilled) {
  auto& page = Show("VoyageView\n  rows\n    .card  title.ribbon");
  page.rows.Show(std::views::iota(0, 3), fill);
  Frames(1);
  EXPECT_GE(BoxOf(*page.rows->Cells().at(0)).height, 42 + 2 * 12);
  EXPECT_THAT(Texts(), Contains("Voyage 2"));
}

TEST_F(OutlineTest, ARowOfCopiesGoesOnBelowWhenItIsFull) {
  auto& page = Show("VoyageView.window\n  .row.center\n    card.card size=(100,90)  title\n  restBtn");
  const auto boxesOf = [&](int count) {
    page.card.Show(std::views::iota(0, count), fill);
    Frames(2);
    std::vector<Area> boxes;
    for (const auto& card : page.card.Shown()) boxes.push_back(BoxOf(*card));
    return boxes;
  };
  const auto few = boxesOf(3), many = boxesOf(24);
  EXPECT_EQ(few.front().y, few.back().y);
  const Area window = BoxOf(*shown->Find(".window"));
  for (const Area& box : many) EXPECT_TRUE(box.x > window.x && box.Max().x < window.Max().x && box.y > window.y);
  EXPECT_LT(BoxOf(*page.restBtn).Max().y, many.back().y);
}

TEST_F(OutlineTest, ADialogLiesOverItsPage) {
  auto& page = Show(R"(VoyageView
  .panel.grow
    area.dialog.hidden :gift "Gifts"
      restBtn.close
      .card &pin  story.prose
    sailBtn
)");
  Press(*page.sailBtn);
  page.area.SetActive(true);
  Frames(1);
  Press(*page.restBtn);
  EXPECT_TRUE(HitAll(CenterOf(page.sailBtn->node)).at(0).node->IsBelow(*page.area));
  EXPECT_EQ(page.story->node.Parent(), page.pin.Get());
}

TEST_F(OutlineTest, AWidgetKeepsItsOwnPartsBesideItsLinesAndInAFrame) {
  auto& view = Show<ChoicesView>("ChoicesView.cover\n  choices.tabs\n    .tab  count.alert.topRight\n  prize.portrait");
  view.choices[1].SetTabTxt("Second");
  view.choices[1].count = 3;
  Frames(1);
  Press(view.choices[1]);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Second", "3"}));
  EXPECT_EQ(BoxOf(view.choices[1]).Size(), (Vec2{200, 62}));
  EXPECT_EQ(BoxOf(*view.prize).Size(), (Vec2{140, 140}));
}

TEST_F(OutlineTest, CellsAreReusedAndWrapInAGrid) {
  auto& page = Show("VoyageView.window\n  .grid columns=3\n    card.card  title\n  restBtn");
  page.card.Show(std::views::iota(0, 5), fill);
  page.card.Show(std::views::iota(10, 14), fill);
  Frames(1);
  ASSERT_EQ(page.card.Shown().size(), 4u);
  EXPECT_EQ(page.card->Parent()->Children().size(), 6u);
  const auto box = [&](size_t index) { return BoxOf(*page.card.Shown()[index]); };
  EXPECT_EQ(box(0).y, box(2).y);
  EXPECT_EQ(box(3).x, box(0).x);
  EXPECT_EQ(box(3).Max().y, box(0).y - 10);
  EXPECT_EQ(BoxOf(*page.restBtn).Max().y, box(3).y - 14);
}

TEST_F(OutlineTest, TheContentOfATabStandsInAFileOfItsOwnAndFillsItsPlace) {
  Given("VoyageTab", "VoyageTab.panel  news.prose");
  auto& page = Show("VoyageView.row\n  area.grow\n  .stack.grow  tab @VoyageTab");
  Node& spawned = Copy(*FindAsset<Template>("restobundle/pages/VoyageTab"), page.area);
  Frames(1);
  EXPECT_EQ(BoxOf(spawned), BoxOf(*page.area));
  EXPECT_EQ(BoxOf(*page.tab).Size(), BoxOf(*page.area).Size());
  EXPECT_EQ(BoxOf(*page.tab->news).width, BoxOf(*page.tab).width - 36);
}

TEST_F(OutlineTest, ChoicesFromAFileOfTheirOwnExcludeEachOther) {
  Given("VoyageFlag", "VoyageFlag  toggle.card");
  const auto& page = Show("VoyageView\n  area.row.oneOf\n    _ @VoyageFlag\n    _ @VoyageFlag");
  const auto flags = page.area->GetAllBelow<VoyageFlag>();
  ASSERT_EQ(flags.size(), 2u);
  for (const VoyageFlag* flag : flags) flag->toggle->SetOn(true);
  EXPECT_FALSE(flags[0]->toggle->On());
  EXPECT_TRUE(flags[1]->toggle->On());
}

TEST_F(OutlineTest, AFieldThatNoLineNamesWorksAndIsReported) {
  auto& view = Show<ForgetfulView>("ForgetfulView.panel.cover");
  int presses = 0;
  view.lostBtn->onClick.Add([&] { ++presses; });
  Press(*view.lostBtn);
  EXPECT_EQ(presses, 1);
  EXPECT_THAT(UnnamedWidgets(*shown), ElementsAre("ForgetfulView.lostBtn"));
}

TEST_F(OutlineTest, APageTakesNoPartOfItsRowsForItsOwn) { EXPECT_FALSE(Show("VoyageView\n  card.card  title").title); }

TEST_F(OutlineTest, ACaptionIsTranslatedByItsRow) {
  GivenRows(tableTextDao, {{.id = "Caption_Set sail", .text = "Ablegen"}});
  Show("VoyageView.bare\n  sailBtn \"Set sail\"\n  restBtn \"Stay \\\"here\\\"\"");
  EXPECT_THAT(Texts(), ElementsAre("Ablegen", "Stay \"here\""));
}

TEST_F(OutlineTest, AStandingPageLaysNothingOut) {
  struct Counter : LayoutGroup {
    int places = 0;
    Wanted Wants(Axis) const override { return {}; }
    void Place(Axis) override { ++places; }
  };
  auto& page = Show("VoyageView\n  .panel.grow  title  story.prose  area\n  rows\n    .card  title");
  page.rows.Show(std::views::iota(0, 50), fill);
  const auto& counter = page.area->Add<Counter>();
  Frames(8);
  const int settled = counter.places;
  Frames(10);
  EXPECT_EQ(counter.places, settled);
}

TEST_F(OutlineTest, ABackdropIsCutToAScreenOfAnotherShape) {
  for (const std::string outline : {".backdrop +RawImage", ".cover +TextureKit"}) {
    Show("VoyageView\n  " + outline);
    const auto picture = shown->GetAllBelow<FittedPicture>().at(0);
    picture->SetTexture(std::make_shared<Surface>(10, 10));
    Quads quads;
    picture->Fill(quads);
    const auto& corners = quads.begin()->corners;
    const Vec2 size = corners[2].position - corners[0].position, part = corners[2].uv - corners[0].uv;
    EXPECT_EQ(Vec2(size.x, -size.y), picture->Rect().Area().Size()) << outline;
    EXPECT_NEAR(part.x, 1, 1e-4) << outline;
    EXPECT_NEAR(-part.y, size.y / -size.x, 1e-4) << outline;
  }
}

TEST_F(OutlineTest, AMissingPictureTakesTheLastKnownWordOfItsPath) {
  EXPECT_EQ(glyphs::OfPath("UIPicture/ship/UI_tavernSign_02"), glyphs::OfWord("recruit"));
  EXPECT_EQ(glyphs::OfPath("UIPicture/ship/xyz"), glyphs::OfWord("⛵"));
  std::set<const Sprite*> skills;
  for (int i = 0; i < 20; ++i) skills.insert(glyphs::OfPath(fmt::format("UIPicture/skillIcon/{}", i)).get());
  EXPECT_GT(skills.size(), 4u);

  const auto table = BuiltIn<TextAsset>("glyphs");
  for (const auto line : text::Lines(std::string_view(table->bytes))) {
    for (const char32_t glyph : text::Characters(text::Split(line, " ")[0])) {
      EXPECT_TRUE(glyphs::OfWord(text::FromCharacters({&glyph, 1}), 16)) << line;
    }
  }
}
