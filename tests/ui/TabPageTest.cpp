#include "engine/device/Screen.h"
#include "kit/game/Paged.h"
#include "ui/pages/SubContentTabPage.h"
#include "ui/screen/UIAutoSizeManager.h"

namespace {
std::string heard;

class Tab : public SubContentBase {
 public:
  void OnShowTab() override { heard += node.Name() + ":show "; }
  void ReShowTab() override { heard += node.Name() + ":again "; }
  void CloseTab() override {
    SubContentBase::CloseTab();
    heard += node.Name() + ":left ";
  }
  void OnPageClose() override { heard += node.Name() + ":closed "; }
};
Class<Tab> one{"TabOne"}, two{"TabTwo"};

class Tabbed : public SubContentTabPage {
 public:
  Tabbed() { tabPageNames.Change() = {"tabs/TabOne", "tabs/TabTwo", "tabs/TabOne"}; }
};
PageClass<Tabbed> page{"TabbedPage", {.alwaysInMemory = true}};

struct TabPages : Paged {
  std::string Heard() { return std::exchange(heard, ""); }
};
}

TEST_F(TabPages, MakeTheirContentsWhenTheyAreFirstShown) {
  OpenPage("TabbedPage", SubContentTabPageParam{.tabId = 1});
  auto& opened = *PageManager::Instance().GetPage<Tabbed>();
  EXPECT_EQ(Heard(), "TabTwo:show ");
  Frames(1);
  Press("TabbedPage/tabs/0");
  Press("TabbedPage/tabs/1");
  EXPECT_EQ(Heard(), "TabTwo:left TabOne:show TabOne:left TabTwo:again ");
  opened.Close();
  EXPECT_EQ(Heard(), "TabOne:closed TabTwo:closed ");

  OpenPage("TabbedPage");  // kept in memory, it shows its tab again
  EXPECT_EQ(Heard(), "TabOne:show ");
  Frames(1);
  EXPECT_EQ(Find("TabbedPage/subContentParent")->Children().size(), 1u);
  PageManager::Instance().ClearCache();
}

TEST(SubContent, ReadsItsOptions) {
  Node& node = MakeNode("content");
  auto& content = node.Add<Tab>();
  content.ShowTab("x&a=1&&a=2&b");
  EXPECT_EQ(content.Option("a"), "2");
  EXPECT_EQ(content.Option("b"), "");
  DestroyNow(&node);
  heard.clear();
}

TEST_F(TabPages, ScreensOfEveryShapeHaveASizeToLayOutFor) {
  Node& canvas = MakeNode("canvas");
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
}
