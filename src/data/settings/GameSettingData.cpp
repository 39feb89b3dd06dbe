#include "data/settings/GameSettingData.h"

#include "base/Parse.h"
#include "data/Events.h"
#include "engine/device/Device.h"
#include "engine/device/Screen.h"
#include "framework/events/EventManager.h"
#include "framework/storage/DataSave.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "protocol/system.h"

namespace {

enum ServerKey { MaxPlayerNum = 1, AutoFollow = 5, UnionInvite = 6 };

struct Switch {
  const char* key;
  bool GameSettingData::* field;
  int absent = 0;
};
constexpr Switch switches[] = {
    {"teamApplyVibration", &GameSettingData::teamApplyVibration},
    {"autoFollow", &GameSettingData::autoFollow},
    {"powerSaveMode", &GameSettingData::powerSaveMode},
    {"bulletSwitch", &GameSettingData::bulletSwitch},
    {"OpenUnionInvite", &GameSettingData::OpenUnionInvite},
    {"DiscussRequest", &GameSettingData::receiveDiscussRequest, 1},
    {"UFFreeSpeak", &GameSettingData::ufFreeSpeak},
    {"UFHideUI", &GameSettingData::ufHideUI},
    {"UfListenState", &GameSettingData::ufListenState},
    {"ShowWarChessSceneGrid", &GameSettingData::showWarChessSceneGrid},
};

int Stored(const char* key, int absent) {
  return text::ParseOr(DataSave::Instance().GetValue(key, std::to_string(absent)), absent);
}
void StoreSetting(const char* key, int value) { DataSave::Instance().SetValue(key, std::to_string(value)); }

int MarkOf(int chatChannel) {
  switch (chatChannel) {
    case msg::ChatChannel::CHAT_CHANNEL_WORLD: return AutoVoiceCheckBoxEnum::World;
    case msg::ChatChannel::CHAT_CHANNEL_TEAM: return AutoVoiceCheckBoxEnum::Team;
    case msg::ChatChannel::CHAT_CHANNEL_UNION: return AutoVoiceCheckBoxEnum::Society;
    case msg::ChatChannel::CHAT_CHANNEL_CURRENT: return AutoVoiceCheckBoxEnum::Current;
    default: return 0;
  }
}
}

GameSettingData& GameSettings() { return The<GameSettingData>(); }

bool GameSettingData::isInitFirstTime() { return DataSave::Instance().GetValue("isInitFirstTime", "1") == "1"; }

void GameSettingData::InitLocalData() {
  if (isInitFirstTime()) return Log::Info("first start: there are no local settings to read");
  ReadLocalData();
  EventManager::TriggerEvent(CommonEvent::ON_ReadLocalSettingDone);
}

void GameSettingData::ReadLocalData() {
  const DataSave::Batch batch(DataSave::Instance());
  auto& settings = GameSettings();
  settings.performanceSettingData.ReadLocalData();
  settings.voiceCheckMarks = Stored("voiceCheckMarks", 0);
  for (const auto& [key, field, absent] : switches) settings.*field = Stored(key, absent) != 0;
}

void GameSettingData::SaveToLocal() {
  const DataSave::Batch batch(DataSave::Instance());
  const auto& settings = GameSettings();
  settings.performanceSettingData.SaveToLocal();
  StoreSetting("voiceCheckMarks", settings.voiceCheckMarks);
  for (const Switch& each : switches) StoreSetting(each.key, settings.*each.field);
}

void GameSettingData::Reset() {
  GameSettings().voiceCheckMarks = 15;
  PerformanceSettings().Reset();
}

void GameSettingData::RecommendPreset(int presetId) {
  PerformanceSettings().preferSettingPresetId = presetId;
  PerformanceSettings().useServerPresetting = true;
}

void GameSettingData::LoadPreferPreset(int presetId) {
  PerformanceSettings().LoadPreset(presetId);
  StoreSetting("isInitFirstTime", -1);
}

void GameSettingData::RegitisterSettingSocket() {
  if (isRegisiter()) return;
  auto& settings = GameSettings();
  HearWithin(settings.registration, settings, [](const msg::SCSystemSettings& sent) { ReciveServerGameSetting(sent); });
}
void GameSettingData::UnRegisterSettingSocket() { GameSettings().registration.End(); }
bool GameSettingData::isRegisiter() { return !GameSettings().registration.IsEmpty(); }

void GameSettingData::ReciveServerGameSetting(const msg::SCSystemSettings& sent) {
  auto& settings = GameSettings();
  for (const auto& entry : sent.values) {
    const auto value = text::Parse<int>(entry->value);
    if (!value) continue;
    if (entry->key == MaxPlayerNum) settings.performanceSettingData.maxPlayerNum = *value;
    if (entry->key == AutoFollow) settings.autoFollow = *value == 1;
    if (entry->key == UnionInvite) settings.OpenUnionInvite = *value == 1;
  }
  SaveToLocal();
}

void GameSettingData::ReportToServer() {
  const auto& settings = GameSettings();
  const auto entry = [](int key, int value) { return msg::KeyValueEntry{.key = key, .value = std::to_string(value)}; };
  Tell(msg::CSUpdateSystemSettings{.values = {entry(MaxPlayerNum, settings.performanceSettingData.maxPlayerNum),
                                              entry(AutoFollow, settings.autoFollow),
                                              entry(UnionInvite, settings.OpenUnionInvite)}});
}

void GameSettingData::DebugQualitySetting() {
  const Quality& quality = TheQuality();
  Log::Info("{}: level {}, anti-aliasing {}, shadows {} up to {}, texture limit {}, graphics tier {}",
            text::NameOf(PerformanceSettings().generalQuality), quality.level, quality.antiAliasing,
            text::NameOf(quality.shadows), quality.shadowDistance, quality.textureLimit, TheDevice().graphicsTier);
}

bool GameSettingData::PlaysVoiceByItself(int chatChannel) {
  const int marks = GameSettings().voiceCheckMarks;
  if (TheDevice().network == NetworkKind::Mobile && (marks & AutoVoiceCheckBoxEnum::DontPlayWithoutWifi)) return false;
  return marks & MarkOf(chatChannel);
}

bool GameSettingData::IsDynamicShadowOpen() { return PerformanceSettings().IsDynamicShadowOpen(); }
int GameSettingData::GetDynamicShadowRange() { return PerformanceSettings().GetDynamicShadowRange(); }
int GameSettingData::GetDynamicShadowResolution() { return PerformanceSettings().GetDynamicShadowResolution(); }

int GameSettingData::GetAPMQualityCode() {
  return 2 << std::clamp(std::to_underlying(PerformanceSettings().generalQuality), 0, 2);
}
