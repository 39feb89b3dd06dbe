/*
 * Checks pages with tabs, whose contents are made when they are first chosen, and the choice of a
 * layout size for the shape of a screen. The contents of one page write what they are told to a
 * shared string, so the order of calls can be compared as one text. Another page draws the same
 * scene in three scripts, with words read through a pointer that the test sets before opening it.
 */
#include "engine/device/Screen.h"
#include "engine/lists/InfiniteList.h"
#include "kit/game/Paged.h"
#include "startup/device/UIParticalAutoSizeComponent.h"
#include "ui/pages/SubContentTabPage.h"
#include "ui/screen/UIAutoSizeManager.h"

namespace {
std::string heard;

class Tab : public SubContentBase {
 public:
  void OnShowTab() override { heard += node.Name() + ":show "; }
  void ReShowTab() override { heard += node.Name() + ":again "; }
  void CloseTab() override {
    // The base class has its own part in leaving a tab, so an override has to call it.
    SubContentBase::CloseTab();
    heard += node.Name() + ":left ";
  }
  void OnPageClose() override { heard += node.Name() + ":closed "; }
};
Class<Tab> one{"TabOne"}, two{"TabTwo"};

class Tabbed : public SubContentTabPage {
 public:
  // The first and the third tab use the same template, but a content belongs to its tab and is
  // made only if that tab is chosen.
  Tabbed() { tabPageNames.Change() = {"tabs/TabOne", "tabs/TabTwo", "tabs/TabOne"}; }
};
PageClass<Tabbed> page{"TabbedPage", {.alwaysInMemory = true}};

// The same screen in three scripts.
struct Words {
  std::string language, title, question, tip;
  std::array<std::string, 3> tabs, crew;
};
// Has to point at a set of words before SailorsPage opens, and as long as rows may be filled: they
// read through it without a look for null.
const Words* words = nullptr;

struct SailorRow : InfinityBaseItem {
  Ui<Text> name{this, "name"}, level{this, "level"};
};
struct SailorsTab : TabContent {
  Ui<InfiniteList> rows{this, "rows"};
  void OnShowTab() override {
    // Thirty rows share three names: index 4 shows the second name, as 4 % 3 = 1, and Lv. 56.
    rows.Show(std::views::iota(0, 30), [](SailorRow& row, int index) {
      row.name = words->crew[index % 3];
      row.level = fmt::format("Lv. {}", 60 - index);
    });
  }
};
struct SailorsPage : SubContentTabPage {
  Ui<Text> title{this, "title"};
  SailorsPage() { tabPageNames.Change() = {"tabs/SailorsTab", "tabs/SailorsTab", "tabs/SailorsTab"}; }
  void DoOpen() override {
    title = words->title;
    // The tabs exist before the base class opens the page, so their labels can be set first.
    for (int i = 0; i < 3; ++i) tabs[i].node.GetBelow<Text>()->SetText(words->tabs[i]);
    SubContentTabPage::DoOpen();
  }
};
Class<SailorsTab> sailors{"SailorsTab"};
PageClass<SailorsPage> harbour{"SailorsPage"};

struct TabPages : Paged {
  std::string Heard() { return std::exchange(heard, ""); }
};
}

TEST_F(TabPages, MakeTheirContentsWhenTheyAreFirstShown) {
  // tabId counts from 0, so 1 is TabTwo.
  OpenPage("TabbedPage", SubContentTabPageParam{.tabId = 1});
  auto& opened = *PageManager::Instance().GetPage<Tabbed>();
  EXPECT_EQ(Heard(), "TabTwo:show ");
  Frames(1);
  Press("TabbedPage/tabs/0");
  Press("TabbedPage/tabs/1");
  // Coming back to TabTwo says again and not show, because its content was kept while the other
  // was in front.
  EXPECT_EQ(Heard(), "TabTwo:left TabOne:show TabOne:left TabTwo:again ");
  opened.Close();
  // The two contents are told in the order of the tabs, not of their making. The third tab was
  // never chosen and has nothing to say.
  EXPECT_EQ(Heard(), "TabOne:closed TabTwo:closed ");

  OpenPage("TabbedPage");  // kept in memory, it shows its tab again
  EXPECT_EQ(Heard(), "TabOne:show ");
  Frames(1);
  // The old contents did not outlast the close, although the page did: the tab says show, not
  // again, and has no other content beside it.
  EXPECT_EQ(Find("TabbedPage/subContentParent")->Children().size(), 1u);
  PageManager::Instance().ClearCache();
}

TEST_F(TabPages, ShowOnlyTheChosenContentInEveryScript) {
  const Words all[] = {{"latin",
                        "Harbour",
                        "The crew is still ashore. Do you want to sail without them?",
                        "Not enough gold",
                        {"Crew", "Ships", "Cargo"},
                        {"Navigator", "Cook", "Carpenter"}},
                       {"chinese",
                        "港口",
                        "船员们还在岸上，确定不等他们就出发吗？出发以后，今天就不能再回到这个港口了。",
                        "金币不足",
                        {"船员", "船只", "货物"},
                        {"航海士", "厨师", "木匠"}},
                       {"thai",
                        "ท่าเรือ",
                        "ลูกเรือยังอยู่บนฝั่ง คุณต้องการออกเรือโดยไม่มีพวกเขาหรือไม่ วันนี้จะกลับมาที่ท่าเรือนี้ไม่ได้อีก",
                        "ทองไม่เพียงพอ",
                        {"ลูกเรือ", "เรือ", "สินค้า"},
                        {"ต้นหน", "พ่อครัว", "ช่างไม้"}}};
  for (const Words& each : all) {
    words = &each;
    OpenPage("SailorsPage");
    Frames(2);
    for (const char* tab : {"tabs/1", "tabs/0"}) Press(tab);
    Frames(2);
    Draw(each.language + "-page");
    // Two contents have been made by now, but just the one in front may be found.
    EXPECT_EQ(FindAll<SailorsTab>().size(), 1u);
    const Answer answer = Confirm({.title = each.title, .content = each.question, .boxType = BoxType::TwoButtom});
    Tip(each.tip);
    Frames(2);
    Draw(each.language + "-box");
    Press("Btns/BtnOK");
    EXPECT_TRUE(answer.Done() && answer.Take());
    ClosePage("SailorsPage");
    Advance(3);
  }
}

TEST(SubContent, ReadsItsOptions) {
  Node& node = MakeNode("content");
  auto& content = node.Add<Tab>();
  // The text is split at each ampersand. The name a comes twice and the later 2 wins; b has no
  // value and reads as an empty text; the empty part between two ampersands does no harm.
  content.ShowTab("x&a=1&&a=2&b");
  EXPECT_EQ(content.Option("a"), "2");
  EXPECT_EQ(content.Option("b"), "");
  DestroyNow(&node);
  // There is no fixture here to empty the string, so words written by this Tab would turn up in
  // another test.
  heard.clear();
}

TEST_F(TabPages, ScreensOfEveryShapeHaveASizeToLayOutFor) {
  Node& canvas = MakeNode("canvas");
  // Kept inactive until the sizes are set, so that they are known when the components wake.
  canvas.SetActive(false);
  canvas.Add<Canvas>();
  auto& scaler = canvas.Add<CanvasScaler>();
  auto& sizes = canvas.Add<UIAutoSizeManager>();
  using Ratio = UIAutoSizeRatioType;
  sizes.Set(scaler, {{Ratio::Ratio_4_3, 4, 3, 960, 720},
                     {Ratio::Ratio_16_9, 16, 9, 1280, 720},
                     {Ratio::Ratio_2_1, 2, 1, 1280, 720, true}});
  canvas.SetActive(true);
  struct Case {
    int width, height;
    Ratio ratio;
    Vec2 size;
  };
  // The shape is the longer side over the shorter, so 1080 by 1920 also counts as 16:9. The row
  // for 2:1 ends in true and its width follows the screen: 720 * 2160 / 1080 = 1440 instead of
  // 1280.
  for (const auto& [width, height, ratio, size] : {Case{1920, 1080, Ratio::Ratio_16_9, {1280, 720}},
                                                   {1080, 1920, Ratio::Ratio_16_9, {1280, 720}},
                                                   {1024, 768, Ratio::Ratio_4_3, {960, 720}},
                                                   {2160, 1080, Ratio::Ratio_2_1, {1440, 720}}}) {
    TheScreen().width = width;
    TheScreen().height = height;
    sizes.DetectScreenSizeChange();
    EXPECT_EQ(sizes.GetRatioType(), ratio) << width;
    EXPECT_EQ(sizes.GetRealRefrenceResolution(), size) << width;
  }

  scaler.SetReference({1280, 960});
  Node& effect = MakeNode("effect", &canvas);
  effect.Add<UIParticalAutoSizeComponent>();
  Frames(1);
  EXPECT_FLOAT_EQ(effect.LocalScale().x, 0.75f);
}
