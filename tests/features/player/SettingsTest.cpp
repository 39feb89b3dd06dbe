/*
 * Tests the settings, on the tabs of the newer page and on the older one. Changes are watched
 * through HeardEvents, whose Take() hands out what was heard since the last call, so each check
 * sees only its own steps. Sound and frame rate act at once, while picture quality waits until its
 * tab or page closes.
 */
#include "data/settings/GameSettingData.h"
#include "engine/widgets/Slider.h"
#include "features/player/CaptainTest.h"
#include "features/player/Events.h"
#include "features/union_fight/Events.h"
#include "framework/audio/AudioTool.h"
#include "framework/storage/DataSave.h"
#include "kit/game/HeardEvents.h"
#include "protocol/system.h"
#include "tables/TableConfig.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

struct Settings : CaptainTest {
  HeardEvents heard;

  void SetUp() override {
    CaptainTest::SetUp();
    AudioTool::Instance().InitAudio();
    GameSettingData::Reset();
    heard.Hear(CommonEvent::ON_GeneralQualityChanged, CommonEvent::ON_FPSChanged, CommonEvent::ON_MaxPlayerNumChanged,
               CommonEvent::ON_AudioChanged, CommonEvent::ON_TeamVoiceChanged);
  }
  void TearDown() override {
    // The settings outlive a test, so they are reset on the way out as well as on the way in.
    GameSettingData::Reset();
    CaptainTest::TearDown();
  }
  void OpenSettings() {
    Open("PlayerInfoPageNew");
    Tap("settingBtn");
    Advance(0.2);
    // Drops what was raised while the page was opening.
    heard.Take();
  }
  void ShowTab(int index) {
    Press(fmt::format("tabs/{}", index));
    Advance(0.2);
  }
};
}

TEST_F(Settings, ThePictureChangesWhenItsTabCloses) {
  OpenSettings();
  KeepPicture("settings_picture");
  Tap("ResolutiontoggleGroupParent/0");
  // Two changes of the quality, but only one event when the tab closes.
  Tap("ResolutiontoggleGroupParent/1");
  Tap("FPStoggleGroupParent/3");
  EXPECT_THAT(heard.Take(), ElementsAre(CommonEvent::ON_FPSChanged));
  ShowTab(1);
  KeepPicture("settings_sound");
  EXPECT_THAT(heard.Take(), ElementsAre(CommonEvent::ON_GeneralQualityChanged));
  EXPECT_EQ(PerformanceSettings().fpsLimit, FPSLimit::FPSUltra);
  // The place of a toggle is not the stored number: the one at 3 is kept as "0".
  EXPECT_EQ(DataSave::Instance().GetValue("fpsLimit", ""), "0");

  ShowTab(0);
  ShowTab(1);
  EXPECT_THAT(heard.Take(), IsEmpty()) << "nothing was changed this time";
}

TEST_F(Settings, WhatTheDeviceCannotDoCannotBeChosen) {
  // Set before the page opens, because it arranges its toggles then. Missing antialiasing hides
  // its whole group, while the shadows stay visible with 0 switched on and 2 locked.
  PerformanceSettings().shadowType = DynamicShadowType::NotSupported;
  PerformanceSettings().antialasingType = FXAA::NotSupported;
  OpenSettings();
  EXPECT_FALSE(FindShown("AntilAlasingQualityGroupParent"));
  EXPECT_FALSE(FindShown("ShadowQualityGroupParent/2")->Get<Toggle>()->TakesInput());
  EXPECT_TRUE(FindShown("ShadowQualityGroupParent/0")->Get<Toggle>()->On());
}

TEST_F(Settings, SwitchesActAtOnceAndAreKept) {
  OpenSettings();
  ShowTab(1);
  heard.Take();
  const int before = GameSettings().voiceCheckMarks;
  Press("AudioSwitcher");
  Press("teamEffectSwitcher");
  Advance(0.3);
  EXPECT_THAT(heard.Take(),
              testing::UnorderedElementsAre(CommonEvent::ON_AudioChanged, CommonEvent::ON_TeamVoiceChanged));
  EXPECT_FALSE(AudioTool::Instance().IsBackgroundMusicOpen());
  // Each voice switch is one bit in the marks. The xor expects only the team's bit to flip,
  // whatever it was before.
  EXPECT_EQ(GameSettings().voiceCheckMarks, before ^ AutoVoiceCheckBoxEnum::Team);
  Press("AudioSwitcher");
  Advance(0.3);
  EXPECT_TRUE(AudioTool::Instance().IsBackgroundMusicOpen());
}

TEST_F(Settings, TheServerHearsOfTheNumberOfPlayersWheneverTheTabIsLeft) {
  OpenSettings();
  ShowTab(2);
  KeepPicture("settings_others");
  Press("teamAutoResponse");
  // Far beyond the range, so the slider stops at its maximum, and that is what label and server
  // get.
  FindShown("maxPlayerSlider")->Get<Slider>()->SetValue(1000);
  Advance(0.3);
  EXPECT_EQ(TextOf("inspectorText"), std::to_string(TableConfig::sceneViewLimitMax));
  Tap("closeBtn");
  const auto told = server.Last<msg::CSUpdateSystemSettings>();
  ASSERT_TRUE(told);
  // The order in the message matters: the number of players comes first, the automatic following
  // second.
  EXPECT_EQ(told->values.at(0)->value, std::to_string(TableConfig::sceneViewLimitMax));
  EXPECT_EQ(told->values.at(1)->value, "1");
  EXPECT_TRUE(GameSettings().autoFollow);
}

TEST_F(Settings, TheOlderPageReportsOnlyWhatWasChanged) {
  Open("PlayerInfoPage");
  Advance(0.2);
  heard.Take();
  Press("AudioEffectSwitcher");
  Advance(0.3);
  ClosePage("PlayerInfoPage");
  Frames(2);
  EXPECT_THAT(heard.Take(), ElementsAre(CommonEvent::ON_AudioChanged));
  EXPECT_FALSE(server.Last<msg::CSUpdateSystemSettings>());
  // The press above had turned the effects off, and AudioTool would keep that for later tests.
  AudioTool::Instance().SetIsAudioEffectOpen(true);

  Open("PlayerInfoPage");
  Tap("ResolutiontoggleGroupParent/0");
  FindShown("maxPlayerSlider")->Get<Slider>()->SetValue(3);
  ClosePage("PlayerInfoPage");
  Frames(2);
  // The quality was touched first but is heard last.
  EXPECT_THAT(heard.Take(), ElementsAre(CommonEvent::ON_MaxPlayerNumChanged, CommonEvent::ON_GeneralQualityChanged));
  EXPECT_EQ(PerformanceSettings().maxPlayerNum, 3);
}
