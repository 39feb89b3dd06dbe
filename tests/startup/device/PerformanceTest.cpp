/*
 * Checks how the game adapts to its device: frame rate and shadows, power saving, reports of low
 * frame rates, shader detail and the room kept for a notch. The tests change settings and fields
 * of the simulated device, let frames or seconds pass and then read what was applied. Much of that
 * state is global, so table constants are changed through Given, which notes how to put them back.
 */
#include "data/common/DeviceMemory.h"
#include "data/settings/GameSettingData.h"
#include "engine/looks/Shader.h"
#include "engine/widgets/LineChart.h"
#include "framework/events/EventManager.h"
#include "framework/events/Lifelong.h"
#include "framework/storage/DataSave.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "platform/Events.h"
#include "startup/device/FPSAnalysis.h"
#include "startup/device/FPSMonitorManager.h"
#include "startup/device/NotchScreenAdapter.h"
#include "startup/device/PerformanceManager.h"
#include "startup/device/PictureSettings.h"
#include "startup/device/ShaderLODConfiguration.h"
#include "startup/device/ShaderLODManager.h"
#include "startup/Events.h"
#include "startup/LoginLife.h"
#include "tables/TableConfig.h"
#include "tables/TableFPSAnalysisConfig.h"

namespace {
struct Performance : Paged {
  GamePerformanceSettingData& graphics = PerformanceSettings();
  static PerformanceManager& Manager() { return *PerformanceManager::Instance(); }

  // Swaps the value in and keeps the old one in the undo step. The step holds a reference, so this
  // is for statics and other things that outlive the test. Both arguments must have exactly the
  // same type for T to be deduced.
  template <class T>
  void Given(T& constant, T value) {
    undo.Add([&constant, old = std::exchange(constant, value)] { constant = old; });
  }
  Scope undo;
};
using enum GeneralQualitySetting;
}

TEST_F(Performance, FollowsTheSettingsOnceThePlayerIsIn) {
  graphics = {.fpsLimit = FPSLimit::FPSUltra, .generalQuality = QualityLow, .shadowType = DynamicShadowType::MidRange};
  PictureSettings::ApplyAllSetting();
  Frames(1);
  // This is a reference, so the checks after the second change read the new values without asking
  // again.
  const Quality& quality = TheQuality();
  // The limit asks for more, but before the launch flag is set the rate stays at 30. The same
  // limit gives 120 further down.
  EXPECT_EQ(quality.frameRate, 30);
  EXPECT_EQ(std::tuple(quality.level, quality.renderWidth, quality.renderHeight), std::tuple(0, 896, 504));
  EXPECT_EQ(std::pair(quality.shadowResolution, quality.shadowDistance), std::pair(0, 22.f));

  Manager().SetIsLaunch(true);
  TheDevice().platform = Platform::Windows;
  graphics.generalQuality = QualityHigh;
  PictureSettings::ApplyAllSetting();
  Frames(1);
  EXPECT_EQ(quality.frameRate, 120);
  EXPECT_EQ(std::tuple(quality.level, quality.renderWidth, quality.renderHeight), std::tuple(2, 960, 540));
  EXPECT_EQ(std::pair(quality.shadowResolution, quality.shadowDistance), std::pair(3, 40.f));
}

TEST_F(Performance, SavesPowerUntilATouchOrTheLogin) {
  GivenTables();
  Manager().SwitchTime = 2;
  Manager().SetIsLaunch(true);
  // Three seconds are longer than the switch time of two, so only the setting, still off, keeps
  // saving from starting.
  Advance(3);
  EXPECT_FALSE(Manager().IsInSaveMode());

  GameSettings().powerSaveMode = true;
  Advance(2.2);
  EXPECT_EQ(TheQuality().frameRate, 4);
  EXPECT_EQ(Texts(), (std::vector<std::string>{"Saving power", "Touch the screen to go on."}));

  Down({100, 100});
  // The finger stays down for longer than the switch time, and a held touch must keep the full
  // rate. The wait starts afresh once it is lifted.
  Advance(3);
  EXPECT_EQ(TheQuality().frameRate, 60);
  EXPECT_TRUE(Texts().empty());

  Up({100, 100});
  Advance(2.2);
  ASSERT_TRUE(Manager().IsInSaveMode());
  // Going back to the login has to take the notice away without a touch.
  Manager().SetIsLaunch(false);
  Frames(1);
  EXPECT_TRUE(Texts().empty());
}

TEST_F(Performance, ThatStaysLowIsReportedAfterEveryLogin) {
  Given(TableFPSAnalysisConfig::SamplesGroupCount, 4);
  Given(TableFPSAnalysisConfig::AverageFPSResultCountThreshold, 2);
  int warnings = 0;
  EventManager::AddEventListener(CommonEvent::ON_Analysis_LowFPS, Callback<void()>([&] { ++warnings; }));
  Manager().SetIsLaunch(true);
  FPSMonitorManager::Instance().ShowDebugWindow();

  for (int login = 0; login < 2; ++login) {
    NetModuleManager::InitializeAllModules();
    // Seven seconds at 16 frames a second cause no warning, nor do the next five at 8. Two more
    // slow seconds bring it.
    Frames(16 * 7, 1.0 / 16);  // just fast enough
    Frames(8 * 5, 1.0 / 8);
    // The count equals the number of earlier logins, so nothing has been reported in this one yet.
    // Each login has to begin its measuring anew for the second round to match the first.
    EXPECT_EQ(warnings, login);
    Frames(8 * 2, 1.0 / 8);
    EXPECT_EQ(warnings, login + 1);
    NetModuleManager::UnInitializeAllModules();
  }
  EXPECT_FLOAT_EQ(FPSAnalysis::Instance().TryGetResultQueue()->averageFPSOfSamples, 8);
  EXPECT_FLOAT_EQ(FindAll<LineChart>().at(0)->Lines()[1].values.back(), 8);
}

TEST_F(Performance, OfShadersFollowsQualityAndMemory) {
  TheDevice().memory = 8192;
  auto& manager = ShaderLODManager::Instance();
  graphics.generalQuality = QualityLow;
  manager.OnQualitySettingChanged();
  // The first change takes a while to arrive, hence the wait; the later ones are there right after
  // the call.
  ASSERT_TRUE(Until([] { return TheShaderGlobals().maxDetail == 100; }));
  EXPECT_EQ(manager.AdpateShader(std::make_shared<Shader>())->maxDetail, 100);

  graphics.isPhone = false;
  manager.OnQualitySettingChanged();
  EXPECT_EQ(TheShaderGlobals().maxDetail, 300);
  // The override lowers the detail from 300 to 200 although the device still claims 8192 of
  // memory.
  Given(CommonMethod::__enabledLowMemoryDeviceOverride, true);
  manager.OnQualitySettingChanged();
  EXPECT_EQ(TheShaderGlobals().maxDetail, 200);
}

TEST_F(Performance, OfShadersIsLookedUpByDeviceThenQualityThenHardware) {
  // The numbers tell which entry answered: 10 the special device, 20 a device within the quality,
  // 30 the hardware tier, 40 the quality itself. A quality that isn't listed gives 100.
  ShaderLODConfiguration config;
  config.SpecialDeviceDescribe = {{{{"Water", 11}}, DeviceMarketName::XIAOMI_MI_6, 10}};
  config.SettingTileDescribes = {{{{HardWareTile::MID, 30, {{"Water", 31}}}},
                                  {{{{"Water", 21}}, DeviceMarketName::XIAOMI_MI_5C, 20}},
                                  QualityMid,
                                  40}};
  // Names of devices match by case, so "mi 6" falls through to the tier, whose own name may be
  // written either way. For Water, MI 6 and the tier give their own 11 and 31, while Meri gets 20
  // like any shader.
  const std::tuple<const char*, const char*, GeneralQualitySetting, int, int> cases[] = {
      {"MI 6", "mid", QualityMid, 10, 11},
      {"Meri", "mid", QualityMid, 20, 20},
      {"mi 6", "mid", QualityMid, 30, 31},
      {"other", "LOW", QualityMid, 40, 40},
      {"other", "mid", QualityLow, 100, 100}};
  for (const auto& [model, tier, quality, global, water] : cases) {
    TheDevice().model = model;
    DataSave::Instance().SetValue("SocHardWareTile", tier);
    EXPECT_EQ(config.GetGlobalShaderLOD(quality), global);
    EXPECT_EQ(config.QueryShaderSupportLOD(quality, "Water"), water);
  }
}

TEST_F(Performance, PartsKeepClearOfTheNotchAsTheDeviceTurns) {
  using enum NotchScreenRectTransformAlignType;
  Given(TableConfig::enableNotchScreenAdapter, 1);
  const auto part = [](NotchScreenRectTransformAlignType alignType) -> NotchScreenAdapter& {
    auto& adapter = MakeNode("Part", Find("UI_Normal")).Add<NotchScreenAdapter>();
    adapter.node.rect->SetAnchored({5, 5});
    adapter.alignType = alignType;
    return adapter;
  };
  auto &corner = part(TopLeft), &edge = part(Right), &panel = part(Stretch), &background = part(None);
  edge.recordInitialPosition = true;
  background.forceFullScreen = true;
  auto& manager = *NotchScreenManager::Instance();
  manager.settings = {{Platform::Ios, NotchScreenIgnoreSides::Top},
                      {Platform::Editor, NotchScreenIgnoreSides::Left, {1, 1, 1, 0.5f}}};
  manager.Init();
  Frames(1);

  EventManager::TriggerEvent(CommonEvent::PLATFORM_REQUEST_NOTCH_SCREEN_INFO_RESULT, Vec4{0.5f, 0.125f, 0.25f, 0.125f});
  // On a canvas of 1280 by 720, 0.125 of the width is 160 and 0.25 of the height is 180. The right
  // side gets 80, half of its 0.125, through the factor 0.5.
  EXPECT_EQ(corner.node.rect->Anchored(), (Vec2{160, -180}));
  EXPECT_EQ(edge.node.rect->Anchored(), (Vec2{-75, 5}));
  EXPECT_EQ(panel.node.rect->AnchorMax(), (Vec2{0.9375f, 0.75f}));
  EXPECT_EQ(background.node.rect->Size(), (Vec2{1280, 720}));

  manager.UnInit();  // back to the login, and in again
  Lifelong::EndOthers();
  manager.Init();
  // No new notch information is sent after the second Init, so the manager must still know the
  // earlier one.
  TheScreen().orientation = Orientation::LandscapeRight;
  Frames(1);
  EXPECT_EQ(corner.node.rect->Anchored(), (Vec2{80, 0}));
  // With the sides exchanged, the right edge gives way by 160. It starts from the recorded 5 and
  // not from the -75 reached before, or the shifts would add up: 5 - 160 = -155.
  EXPECT_EQ(edge.node.rect->Anchored(), (Vec2{-155, 5}));
}
