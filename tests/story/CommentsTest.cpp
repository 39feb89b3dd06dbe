/*
 * Sends comments across the screen, first straight through the manager and then over a cutscene
 * with a comment server behind it. In the second case plot events move the manager from stopped to
 * waiting, the clip's start sets it playing, and the switcher and the plot's end take it back. A
 * comment typed in goes to the server, and its file shows that it was kept.
 */
#include <fstream>

#include "data/settings/GameConfigData.h"
#include "data/settings/GameSettingData.h"
#include "data/settings/GameUserData.h"
#include "engine/bundles/FindAsset.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "local_servers/accounts/Accounts.h"
#include "local_servers/accounts/AccountServer.h"
#include "network/transport/PacketHelper.h"
#include "protocol/comments.h"
#include "story/comments/BulletManager.h"
#include "story/cutscene/PlotClipManager.h"
#include "story/Events.h"
#include "tables/TablePlot.h"
#include "tables/TablePlotClip.h"

namespace {
class Comments : public Paged {
 protected:
  static BulletScreenDisplayer& Displayer() {
    return *BulletManager::Instance().node.GetBelow<BulletScreenDisplayer>(true);
  }
  // The horizontal places of the comments under way, in the order of the tree.
  static std::vector<float> Places() {
    std::vector<float> places;
    for (const auto* one : Displayer().node.GetAllBelow<BulletScreenTextElement>()) {
      places.push_back(one->node.rect->Anchored().x);
    }
    return places;
  }
};

TEST_F(Comments, CrossTheScreenInTheirLanes) {
  BulletManager::DisplayBullet("Ahoy", BulletManager::Red, false, false);
  BulletManager::DisplayBullet("A colour that nobody knows", 99, false, true);
  auto& displayer = Displayer();
  EXPECT_EQ(displayer.BulletNum(), 2);
  Draw("comments");
  // A comment travels the screen's width plus its own, from just outside one edge to just outside
  // the other, around a middle of 0. On a screen of 1000, a text of 100 would go from 550 to -550.
  const float start = Places().at(0), way = displayer.BulletScreenWidth() +
                                            displayer.node.GetAllBelow<BulletScreenTextElement>()[0]->TextWidth();
  EXPECT_FLOAT_EQ(start, way / 2);
  Advance(4);
  // After 4 seconds it is in the middle, so a crossing takes 8; at 8.3 both comments are gone.
  EXPECT_NEAR(Places().at(0), 0, way / 50);
  Advance(4.3);
  EXPECT_EQ(displayer.BulletNum(), 0);

  // The figures fit a gap of 20 between comments. A text of 100 does 1100 / 8 = 137.5 a second, so
  // 120 / 137.5 = 0.8727. If one of 300 follows, it does 162.5 and gains 153.85 while it crosses
  // the 1000, hence 273.85 / 137.5 = 1.9916. With the long one ahead nothing catches up: 320 /
  // 162.5 = 1.9692.
  displayer.node.rect->SetSize({1000, 100});
  EXPECT_NEAR(displayer.AheadTime(100, 100), 0.8727, 1e-3);
  EXPECT_NEAR(displayer.AheadTime(100, 300), 1.9916, 1e-3);
  EXPECT_NEAR(displayer.AheadTime(300, 100), 1.9692, 1e-3);

  BulletManager::DisplayBullet("Ahoy", 0, false, false);
  BulletManager::Instance().ChangeDirection(false);
  EXPECT_EQ(displayer.BulletNum(), 0);
}

TEST_F(Comments, FlyOverACutsceneAtTheirMoments) {
  GivenSamples();
  const auto folder = std::filesystem::path(ThePaths().persistent) / "loose";
  std::filesystem::create_directories(folder / "Plots/Cutscenes");
  std::ofstream(folder / "Plots/Cutscenes/quay.template")
      << "quay  +CutsceneRoot\n  template  active=false +Cutscene duration=20\n";
  TheAssetSources().AddFolder(folder);
  // Only plot 3 is open to comments, so the event for plot 4 has to leave the manager stopped.
  GivenRows(tablePlotDao, {{.id = 31, .plotSeqId = 3, .barrageOpen = 1}, {.id = 41, .plotSeqId = 4}});
  GivenRows(tablePlotClipDao, {{.PlotClipId = 1, .PoltResName = "quay", .Position = "0,0,0"}});
  Accounts accounts;
  AccountServer comments(accounts, {.comments = folder / "comments"});
  GameConfigData::barrageUrl = comments.Address();
  Given(Account().login.sessionKey, std::string(16, 's'));  // or nobody is answered
  GameSettings().bulletSwitch = true;
  auto& manager = BulletManager::Instance();
  manager.Register();

  using enum BulletPlayerState;
  EventManager::TriggerEvent(CommonEvent::ON_PLOT_PRE_BEGIN, 4);
  EXPECT_EQ(manager.State(), Stop);
  // This only readies the manager; it plays once the clip does.
  EventManager::TriggerEvent(CommonEvent::ON_PLOT_PRE_BEGIN, 3);
  EXPECT_EQ(manager.State(), PreStart);
  PlotClipManager::Instance().PlayPlotClip(*tablePlotClipDao.GetById(1), {});
  ASSERT_TRUE(Until([&] { return manager.State() == Playing; }));
  Advance(4);
  Draw("comments_cutscene");
  EXPECT_GE(Displayer().BulletNum(), 3);

  FindShown("BulletManager/InputField")->Get<InputField>()->SetText("two words");
  Press("BulletManager/SendBtn");
  EXPECT_EQ(FindShown("BulletManager/InputField")->Get<InputField>()->GetText(), "two words");  // refused
  FindShown("BulletManager/InputField")->Get<InputField>()->SetText("Hurray!");
  const int before = Displayer().BulletNum();
  // The key changes while the cutscene runs. The next comment must still get through without an
  // error, and later requests must carry the new key.
  const std::string afterALostLine(16, 'n');
  Account().login.sessionKey = afterALostLine;
  Press("BulletManager/SendBtn");
  ASSERT_TRUE(Until([&] { return Displayer().BulletNum() > before; }));
  Frames(2);
  EXPECT_EQ(std::ranges::count(Texts(), T("BulletSendError")), 0);
  EXPECT_TRUE(PacketHelper::Obj2BytesHttp(msg::CSBarrageSend{}).contains(afterALostLine));
  EXPECT_TRUE(ReadFile(folder / "comments").value_or("").contains("Hurray!")) << "it is there again tomorrow";
  Press("BulletManager/settingBtn");
  Frames(2);
  Draw("comments_settings");

  Press("BulletManager/switcher");
  EXPECT_TRUE(manager.State() == Pause && Displayer().BulletNum() == 0);
  EventManager::TriggerEvent(CommonEvent::ON_PLOT_CANCELLED, 3);
  EXPECT_TRUE(manager.State() == Stop && !FindShown("BulletManager/Pannel"));
  PlotClipManager::Instance().DoReset();
}
}
