#pragma once
#include <cstdint>
#include <set>
#include <string>

enum class ResMethedType : int32_t { DontNeedUpdate, SilentUpdate, ForceUpdate };

// What the account server says about updates, and what the player chose to fetch before play.
struct AssetUpdateConfig {
  static inline int ServerDataVersion = 0, ServerResVersion = 0, ServerResMaxLevel = 1;
  static inline ResMethedType DataMethod = ResMethedType::DontNeedUpdate, ResMethod = ResMethedType::DontNeedUpdate;
  static inline std::string DataUrl, ResUrl;

  static constexpr int LevelPhase1 = 0, LevelBackground = 1, LevelDeferred = 2;
  static constexpr const char *PlayerMaxForceLevelKey = "ProgressiveDownload.PlayerMaxForceLevel",
                              *ModeChosenKey = "ProgressiveDownload.ModeChosen", *TempPath = "/__Tmp",
                              *TMP_EXT = ".__download", *TMP_MANIFEST_EXT = ".new";
  static constexpr int64_t LimitSpeed = 1 << 20;  // bytes at a time, where the speed is limited

  static int PlayerMaxForceLevel();  // 0: the fast download, 1: the full one
  static void SetPlayerMaxForceLevel(int value);
  static bool HasChosenDownloadMode();

  static std::set<int> BuildForceLevels(int playerMaxForceLevel, int serverResMaxLevel);
  static std::set<int> GetForceLevels() { return BuildForceLevels(PlayerMaxForceLevel(), ServerResMaxLevel); }
};
