/*
 * Follows the player's settings from the preset tables through memory to the file on disk, and to
 * the server and back. Presets come from three rows that the fixture supplies. Tests that concern
 * saving look at the file itself, and those that concern the server let a frame pass for messages
 * to arrive. The last test is apart from this and collects the names of exposed parts from two
 * tables.
 */
#include "data/Events.h"
#include "data/settings/GameSettingData.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "framework/events/EventManager.h"
#include "framework/storage/DataSave.h"
#include "kit/game/Online.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "protocol/system.h"
#include "queries/OptimizeGameObjectPathsBlo.h"
#include "startup/device/PictureSettings.h"
#include "tables/TableParticalExtraExposed.h"
#include "tables/TablePerformanceSettingPreset.h"
#include "tables/TableSailorSkillRelease.h"

namespace {
struct Settings : Online {
  GamePerformanceSettingData& graphics = PerformanceSettings();

  void SetUp() override {
    Online::SetUp();
    // The rows differ in letter case, one has blanks around its frame rate, and the first has one
    // scale where the others have three, so the reading has to cope with all of that.
    GivenRows(tablePerformanceSettingPresetDao,
              {"1|very_low|LOW|VERY_LOW|NotSupported|NotSupported|NotSupported|slow|0.6|1|0",
               "4|MID|HIGH|MID|On|MidRange|Off| 60FPS |0.9&&0.8&&0.7|0|1",
               "10|HIGH|HIGH|ULTRA_HIGH|On|HighRange|HighDynamic|120FPS|1&&1&&1|0|1"});
  }
  // Looks into the file and not into memory, so it proves that a value was written. The file must
  // exist, as the result is used unchecked.
  static bool IsOnDisk(std::string_view line) { return ReadFile(DataSave::Instance().FilePath())->contains(line); }
};
}

TEST_F(Settings, AreReadOnlyOnceAPresetWasLoaded) {
  int reads = 0;
  EventManager::AddEventListener(CommonEvent::ON_ReadLocalSettingDone, Callback<void()>([&] { ++reads; }));
  // No preset has been saved yet, so nothing is read, no event is sent, and the settings keep
  // their initial values.
  GameSettingData::InitLocalData();
  EXPECT_EQ(reads, 0);
  EXPECT_TRUE(GameSettings().teamApplyVibration);

  GameSettingData::RecommendPreset(4);
  GameSettings().ufListenState = true;
  PictureSettings::ApplyAfterLogin();
  EXPECT_TRUE(IsOnDisk("UfListenState&:&1") && IsOnDisk("shadowType&:&MidRange") && IsOnDisk("isPhone&:&True"));

  // Memory is changed without saving, so the values checked below can only have come from the
  // stored ones.
  GameSettings().ufListenState = false;
  graphics = {};
  GameSettingData::InitLocalData();
  EXPECT_EQ(reads, 1);
  EXPECT_TRUE(GameSettings().ufListenState);
  EXPECT_EQ(graphics.preferSettingPresetId, 4);
  EXPECT_EQ(graphics.shadowType, DynamicShadowType::MidRange);
}

TEST_F(Settings, ThatAreAbsentOrDamagedReadAsTheirDefaults) {
  for (const char* key : {"bulletSwitch", "shadowType", "maxPlayerNum"}) DataSave::Instance().SetValue(key, "?");
  GameSettingData::ReadLocalData();
  EXPECT_TRUE(GameSettings().receiveDiscussRequest);
  // The first was damaged and the second was never stored. Reading makes the second false, while
  // without a read, as in the test above, it is true.
  EXPECT_FALSE(GameSettings().bulletSwitch || GameSettings().teamApplyVibration);
  EXPECT_EQ(graphics.shadowType, DynamicShadowType::LowRange);
  EXPECT_EQ(graphics.maxPlayerNum, 15);
}

TEST_F(Settings, OfTheServerAreTakenAndReported) {
  GameSettingData::RegitisterSettingSocket();
  // Registering twice must count as once: after the single call that unregisters, the 3 sent for
  // key 1 is not taken and 20 is still reported.
  GameSettingData::RegitisterSettingSocket();
  server.Push(msg::SCSystemSettings{.values = {msg::KeyValueEntry{9, "1"}, msg::KeyValueEntry{6, "yes"},
                                               msg::KeyValueEntry{1, "20"}, msg::KeyValueEntry{5, "1"}}});
  Frames(1);
  EXPECT_TRUE(IsOnDisk("maxPlayerNum&:&20"));

  GameSettingData::UnRegisterSettingSocket();
  server.Push(msg::SCSystemSettings{.values = {msg::KeyValueEntry{1, "3"}}});
  Frames(1);
  GameSettingData::ReportToServer();
  Frames(1);
  std::string reported;
  for (const auto& entry : server.Last<msg::CSUpdateSystemSettings>()->values) {
    reported += fmt::format("{}={} ", entry->key, entry->value);
  }
  // Key 9 is not reported back, and the "yes" for key 6 was taken as 0.
  EXPECT_EQ(reported, "1=20 5=1 6=0 ");
}

TEST_F(Settings, LetVoicesPlayByChannelAndNetwork) {
  TheDevice().network = NetworkKind::Local;
  EXPECT_TRUE(GameSettingData::PlaysVoiceByItself(msg::ChatChannel::CHAT_CHANNEL_TEAM));
  // The world channel stays silent even on the local network, so channel and network must both
  // allow it.
  EXPECT_FALSE(GameSettingData::PlaysVoiceByItself(msg::ChatChannel::CHAT_CHANNEL_WORLD));
  TheDevice().network = NetworkKind::Mobile;
  EXPECT_FALSE(GameSettingData::PlaysVoiceByItself(msg::ChatChannel::CHAT_CHANNEL_TEAM));
}

TEST_F(Settings, FollowThePresetOfTheDevice) {
  using enum GeneralQualitySetting;
  graphics.LoadPreset(0);  // its list of scales is too short
  EXPECT_EQ(graphics.fpsLimit, FPSLimit::FPSLow);
  EXPECT_FALSE(graphics.IsDynamicShadowOpen() || graphics.CanUserChangeFXAASetting());
  // The values are those of row 1, though 0 was asked for. Its only scale, 0.6, serves the high
  // quality; the low one finds no third entry and gets 0.5.
  EXPECT_EQ(graphics.GetSacleFactor(QualityHigh), 0.6f);
  EXPECT_EQ(graphics.GetSacleFactor(QualityLow), 0.5f);

  graphics.LoadPreset(4);
  graphics.LoadPreset(250);  // there is no such row
  // The missing row leaves everything as preset 4 set it, and the low quality takes its third
  // scale, 0.7.
  EXPECT_EQ(graphics.fpsLimit, FPSLimit::FPSHigh);
  EXPECT_EQ(graphics.GetSacleFactor(QualityLow), 0.7f);
  EXPECT_EQ(graphics.GetGPUHardWareTile(), HardWareTile::HIGH);

  TheDevice().platform = Platform::Windows;
  graphics.LoadPreset(4);
  // The row says 60FPS, but on Windows the same preset gives the highest limit.
  EXPECT_EQ(graphics.fpsLimit, FPSLimit::FPSUltra);
  EXPECT_EQ(graphics.GetDynamicShadowResolution(), 1024);
  EXPECT_EQ(graphics.GetDynamicShadowRange(), 11);
}

TEST_F(Settings, KeepToWhatTheDeviceSupports) {
  graphics.preferSettingPresetId = 4;
  graphics.EnsureDeviceSupportFeature();
  // Off is a choice the preset allows, so it is kept. Under preset 1 it turns into NotSupported.
  EXPECT_EQ(graphics.antialasingType, FXAA::Off);
  EXPECT_FALSE(graphics.disablePostProcess);

  graphics.preferSettingPresetId = 1;
  graphics.EnsureDeviceSupportFeature();
  EXPECT_TRUE(IsOnDisk("antialasingType&:&NotSupported") && IsOnDisk("shadowType&:&NotSupported"));

  graphics.preferSettingPresetId = 4;
  graphics.openPostProcess = true;
  TheDevice().graphicsTier = 1;
  graphics.EnsureDeviceSupportFeature();
  // Preset 4 left Off alone above, but coming from the NotSupported of preset 1 it now gives On.
  EXPECT_EQ(graphics.antialasingType, FXAA::On);
  EXPECT_TRUE(graphics.disablePostProcess && !graphics.openPostProcess);
}

TEST_F(Settings, NameEachExposedPartOnceInEachList) {
  GivenRows(
      tableSailorSkillReleaseDao,
      {{.ReleaseId = 1, .HitParticleBone = "head", .ProjParticleId = 1, .ProjTargetInfo = "hand#0,1,0"},
       {.ReleaseId = 2, .HitParticleBone = "head", .ProjParticleId = 1, .ProjType = 1, .ProjTargetInfo = "foot"}});
  GivenRows(tableParticalExtraExposedDao, {{.transformIds = "head"}});
  // In the first list the second "head" is dropped, "hand" loses what follows the '#', and the
  // foot of the row with ProjType 1 is left out. The last "head" comes from the other table, since
  // doubles are removed only within a list.
  EXPECT_EQ(OptimizeGameObjectPathsBlo::GetAllPath(), (std::vector<std::string>{"head", "hand", "head"}));
}
