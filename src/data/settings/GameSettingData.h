#pragma once
#include "base/Scope.h"
#include "data/settings/GamePerformanceSettingData.h"

namespace msg {
struct SCSystemSettings;
}

struct AutoVoiceCheckBoxEnum {
  enum : int { DontPlayWithoutWifi = 1, World = 2, Society = 4, Team = 8, Current = 16, UnionFight = 32 };
};

// What the player has chosen on this device. A page changes a value and saves:
//   GameSettings().bulletSwitch = true;
//   GameSettingData::SaveToLocal();
class GameSettingData {
 public:
  int voiceCheckMarks = AutoVoiceCheckBoxEnum::DontPlayWithoutWifi | AutoVoiceCheckBoxEnum::Team;
  bool teamApplyVibration = true;
  bool autoFollow = false;  // a leader's summons needs no question
  bool powerSaveMode = false;
  bool bulletSwitch = false;
  bool OpenUnionInvite = false;
  bool receiveDiscussRequest = true;                                  // duels
  bool ufFreeSpeak = false, ufHideUI = false, ufListenState = false;  // in union fights
  bool showWarChessSceneGrid = true;
  GamePerformanceSettingData performanceSettingData;

  static bool isInitFirstTime();  // no preset has ever been loaded
  static void InitLocalData();
  static void ReadLocalData();
  static void SaveToLocal();
  static void Reset();

  static void RecommendPreset(int presetId);  // for the next login, since presets stand in a table
  static void LoadPreferPreset(int presetId);

  // The server keeps the number of players, `autoFollow` and `OpenUnionInvite`.
  static void RegitisterSettingSocket();
  static void UnRegisterSettingSocket();
  static bool isRegisiter();
  static void ReciveServerGameSetting(const msg::SCSystemSettings& sent);
  static void ReportToServer();

  static void DebugQualitySetting();

  static bool PlaysVoiceByItself(int chatChannel);
  static bool IsDynamicShadowOpen();
  static int GetDynamicShadowRange();
  static int GetDynamicShadowResolution();
  static int GetAPMQualityCode();

 private:
  Scope registration;
};

GameSettingData& GameSettings();
inline GamePerformanceSettingData& PerformanceSettings() { return GameSettings().performanceSettingData; }
