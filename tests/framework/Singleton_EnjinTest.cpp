/*
 * Checks that an engine singleton sits on its own node under a common root, apart from a component
 * of the same class added by hand, and is made anew once that node is destroyed. The login mask is
 * checked to appear once in its panel, however often it is shown or hidden.
 */
#include "engine/device/Paths.h"
#include "framework/core/LoginMask.h"
#include "framework/core/Singleton_Enjin.h"
#include "kit/Play.h"

namespace {
struct PlotManager : Singleton_Enjin<PlotManager> {
  // Runs during creation, so it shows that Instance() already returns this object instead of
  // starting a second one.
  void OnCreate() override { same = &Instance() == this; }
  bool same = false;
};
struct EngineSingletons : Play {};
}

TEST_F(EngineSingletons, LiveOnNodesOfTheirOwn) {
  auto& stray = MakeNode("stray").Add<PlotManager>();
  PlotManager& manager = PlotManager::Instance();
  EXPECT_TRUE(manager.same);
  EXPECT_NE(&manager, &stray);
  EXPECT_EQ(manager.node.Parent(), &SingletonRoot::Instance().node);
  EXPECT_EQ(SingletonRoot::Instance().node.Parent(), nullptr);
  const auto serial = manager.Serial();
  DestroyNow(&manager.node);
  // Serials are compared because a new object may get the old address.
  EXPECT_NE(PlotManager::Instance().Serial(), serial);
  DestroyNow(&stray.node);
}

TEST_F(EngineSingletons, OneLoginMaskLiesBehindThePanel) {
  ShowLoginMask();
  if (!std::filesystem::exists(ThePaths().Package() + "/builtin.ab")) ExpectError("builtin.ab");
  Node& entry = MakeNode("GameMain");
  Node& panel = MakeNode("LoginPanel", &MakeNode("Canvas", &entry));
  MakeNode("Button", &panel);
  for (int i = 0; i < 2; ++i) ShowLoginMask();
  EXPECT_EQ(panel.Children().size(), 2u);
  EXPECT_EQ(panel.Children()[0]->Name(), "loginmask");
  HideLoginMask();
  HideLoginMask();
  EXPECT_EQ(panel.Children().size(), 1u);
  DestroyNow(&entry);
}
