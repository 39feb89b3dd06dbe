#pragma once
#include <vector>

// The replies that tell of the player, as bits.
struct GetPlayerInfoSingalDef {
  enum Bit : int {
    SCPlayerInfo = 1 << 0,
    SCGetCurrency = 1 << 1,
    SCKVInfo = 1 << 2,
    SCLifeInfo = 1 << 3,
    SCPlayerPlotHistory = 1 << 4,
    SCTaskChapterInfo = 1 << 5,
    SCGetTaskList = 1 << 6,
    SCGetMyUnion = 1 << 7,
    SCTitleInfo = 1 << 8,
    SCGetStatisticsInfo = 1 << 9,
    SCSyncHeroBaseProp = 1 << 10,
    SCGetFormationInfo = 1 << 11,
    SCAcceptedBountyHuntPersonList = 1 << 12,
    SCAcceptedBountyHuntBossList = 1 << 13,
    SCGetAllShipInfo = 1 << 14,
    SCGetReputationInfo = 1 << 15,
  };
};

// Collects what the server tells of the player after the login, and asks again for what did not come.
class GetPlayerInfoTool {
 public:
  static constexpr const char* loginMusic = "BGM-QX";  // plays until all has come

  static void Initialize();  // hears the replies; once while it is at work
  static void Reset();
  static void UnInitialize();
  static bool IsValid();

  static void OnSceneEnter();                                            // from now on, what is missing is asked for
  static void Tick();                                                    // each frame in a scene
  static bool IsDataInited();                                            // nothing is waited for
  static std::vector<GetPlayerInfoSingalDef::Bit> CheckGetInfoSingal();  // what is needed and has not come
  static void RequestLack();
};
