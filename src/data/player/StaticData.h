#pragma once
#include <map>
#include <string>

#include "data/LoginData.h"
#include "data/player/Me.h"
#include "features/bag/GetItemBindStyle.h"
#include "features/friends/FriendTabPageParams.h"

// What pages share and remember of the logged-in player beside the player's own data.
class StaticData : public LoginData {
 public:
  // Switched by the server; put back with each login.
  struct Switches {
    std::string seaFightFlag{}, HolidayType{};
    bool HolidayOpen = false, turnOpen = false, luckyCardState = false, seaTreasureState = false;
    bool yearActivityState = false, teamBossActivity = false, isReturnPlayer = false, isNotGotReturnSignReward = false;
    bool equipLuckDrawOpen = false, isTimeTreasureTips = false;
    int summerActivityActId = 0;
    std::map<int, bool> activityOpenState{};  // by KeyValueEnum
    bool isAutoReconnectSeaFight = false;
    bool hasEnteredScene = false;  // the first entry of this login is over
    bool turnRedPointFiveOne = true, isOpenServerBtnShow = true;
    bool dontShowRecoverHpPrompt = false;
    bool isMarkedDontShowConvertDiamondTip = false, isMarkedDontShowConvertGoldTip = false;  // paid without a question
    FriendTabPageParams friendTabPageParam{};  // for the card that was asked for
  } login;

  // What the player chose last, and "do not ask again".
  struct Choices {
    int difficulty = 1, sectionIndex = 0, chapterShowIndex = 1, activityRaidType = 6, rankType = 7;
    int dailyActivityIndex = 1, dailyRemaindActivityIndex = 2, curDailySelectType = 0, strongGuide = -1;
    int seaAreaHandBookOpenId = 0, seaAreaAutoPathAreaId = 0, seaAreaAutoPathNpcId = 0, seaAreaSceneId = 0;
    int crawTowerCurChapterId = 0;
    bool isFirstOpenSweep = true;
    std::map<std::string, bool> dontAskAgain{};
  } choices;

  // How the battle that is being entered gets its data.
  enum class FightSourceDataType { Net, NetReplay, LocalReplay, NetReplayByAction, Simulation };
  struct Fight {
    int curFightType = 0;
    bool enableAutoModeInFight = false;
    FightSourceDataType fightSourceType = FightSourceDataType::Net;
    std::string fightSourceArgs{};
    int mainRaidEnemyGroupIdCache = -1;
  } fight;

  void Reset() override { login = {}; }

  bool IsReplay() const;
  bool IsOpenVoice() const;
  std::string GetCurFestivalType() const { return login.HolidayType; }
  void SetActivityOpenState(int key, bool isOpen) { login.activityOpenState[key] = isOpen; }
  bool GetActivityOpenState(int key) const;
  std::vector<int> GetAllActivityType() const;

  // Currencies and what lies in the bags. Some coins are counted as items only: see `GetItemNumByItemBase`.
  int64_t GetItemCountById(int id, int type) const { return GetBindItemCountById(id, type, GetItemBindStyle::GetAll); }
  int64_t GetBindItemCountById(int id, int type, GetItemBindStyle bind) const;
};
