#pragma once
#include <map>
#include <string>

#include "base/Date.h"
#include "data/friends/FriendTabPageParams.h"
#include "data/items/GetItemBindStyle.h"
#include "data/LoginData.h"
#include "data/player/Me.h"
#include "data/scenes/TaskTeamHintTeleportPreserveData.h"
#include "protocol/Ref.h"

namespace msg {
struct FightRoom;
struct SCPlayerInfo;
struct UnionMemberShowInfo;
}

// What pages share and remember of the logged-in player beside the player's own data.
class StaticData : public LoginData {
 public:
  // Gone with the login.
  struct Login {
    // Switched by the server.
    std::string seaFightFlag{}, seaFightIconFlag{};  // the stage of the unions' sea fight
    std::string HolidayType{};
    bool HolidayOpen = false, turnOpen = false, luckyCardState = false, seaTreasureState = false;
    bool yearActivityState = false, teamBossActivity = false, isReturnPlayer = false, isNotGotReturnSignReward = false;
    bool equipLuckDrawOpen = false, isTimeTreasureTips = false;
    int summerActivityActId = 0;
    std::map<int, bool> activityOpenState{};  // by KeyValueEnum

    // Told by one feature to others.
    int openServerDay = 0, personCanivalStageGuide = 0;
    std::string externalIp{};
    std::vector<int> ActivityTurnIds{};
    bool hasEnteredScene = false;          // the first entry of this login is over
    bool isAutoReconnectSeaFight = false;  // the line broke during the sea fight
    bool turnRedPointFiveOne = true, isOpenServerBtnShow = true, isHaveDownloadReward = false;
    bool TreasureBtnItemBtnIsShow = false, CycleVipIsOpen = false, UnionSeaFightIsOpen = false, UnionSLGIsOpen = false;
    bool HasNewNotice = false, HasNewNoticeReward = false;
    bool dontShowRecoverHpPrompt = false;
    TaskTeamHintTeleportPreserveData taskTeamHintTeleportPreserveData{};

    // Of the last request for another player's card.
    FriendTabPageParams friendTabPageParam{};
    msg::Ref<msg::UnionMemberShowInfo> unionMemberInfo{};
    bool isTransfing = false, isSeeOtherPlayerChooseFormation = false;
  } login;

  // Stays while the client runs, whoever logs in.
  struct Choices {
    // What was chosen last.
    int curDifficulty = 1, sectionIndex = 0, chapterShowIndex = 1;  // of the main copies
    int rankType = 7;
    int dailyActivityIndex = 1, dailyRemaindActivityIndex = 2, curDailySelectType = 0, strongGuide = -1;
    int seaAreaHandBookOpenId = 0, seaAreaAutoPathAreaId = 0, seaAreaAutoPathNpcId = 0, seaAreaSceneId = 0;
    int crawTowerCurChapterId = 0;
    bool isFirstOpenSweep = true, voucherIsFirstEnter = true;

    // "Do not ask again".
    bool isMarkedDontShowConvertDiamondTip = false, isMarkedDontShowConvertGoldTip = false;
    bool isMarkedDontShowConvertTrainTip = false, isMarkedDontShowConvertTrainTenTimesTip = false;
    bool isMarkedSweptTips = false, isMarkedCopySweptTips = false, isMarkedSupplicationTips = false;
    bool isMarkedAutoUpRefineRateTips = false, isMarkedAutoUpToggle = false, isMarkedCrawlTowerTips = false;
    bool isMarkedDontShowWannaToFightWatcherTip = false, dontShowHeadInvadeAddBot = false;
  } choices;

  // The battle that is being entered, and where its data comes from.
  enum class FightSourceDataType { Net, NetReplay, LocalReplay, NetReplayByAction, Simulation };
  struct Fight {
    int curFightType = 0;
    bool enableAutoModeInFight = false, isTempBattle = false;
    FightSourceDataType fightSourceType = FightSourceDataType::Net;
    std::string fightSourceArgs{};
    int mainRaidEnemyGroupIdCache = -1;
    msg::Ref<msg::FightRoom> reconnectSourceData{};  // to join again after the line broke
  } fight;

  Date lastPlayFormationOnTime;  // local; of the sound that a changed formation makes

  void InitPlayerData(const msg::SCPlayerInfo& message);
  void Reset() override;

  bool IsOpenVoice() const;
  std::string GetCurFestivalType() const { return login.HolidayType; }
  void SetActivityOpenState(int key, bool isOpen) { login.activityOpenState[key] = isOpen; }
  bool GetActivityOpenState(int key) const;
  std::vector<int> GetAllActivityType() const;

  // Currencies and what lies in the bags. Some coins are counted as items only: see `GetItemNumByItemBase`.
  int64_t GetItemCountById(int id, int type) const;
  int64_t GetBindItemCountById(int id, int type, GetItemBindStyle bind) const;
};
