#pragma once
#include "base/Callback.h"
#include "base/maths/Quat.h"
#include "base/OrderedMap.h"
#include "data/LoginDataOf.h"
#include "features/home_land/HomeLand.h"

class HomeLandCameraController;

enum class HomelandCamp { MySelf, Friend, Enemy };  // an enemy's home is only previewed, from within another one

struct HomeLandState : HomeLand {
  HomelandCamp Camp = HomelandCamp::MySelf;  // whose home is on show
  std::shared_ptr<HomeLand> otherHomeData;   // that home, if it is not the own one
  bool isEnteredMyHome = false;              // in this login: the way out of a friend's home then leads back to it
  int64_t hostId = 0;                        // the friend in whose home the server knows the player; 0: none
  bool isInOverview = false;                 // from above, else on foot
  Callback<void()> onEnterSceneCallBack;     // once, when the pages of the next home are up

  OrderedMap<int, msg::Ref<msg::HomeLandHeroInfo>> ownHeroInfo;  // by hero
  std::vector<msg::Ref<msg::HomeLandRentHeroInfo>> rentHeroInfo;
  std::vector<msg::Ref<msg::HomeLandDressInfo>> dressInfos;  // the decorations that the player owns
  std::map<int, int64_t> npcInfos;                           // when each of their NPCs has its next reward
  msg::Ref<msg::HomeLandNewUserTaskInfo> newUserTaskInfo;

  int LeftPublishCount = 0, CanFightTimes = 0;
  int64_t protectEndTime = 0;
  bool FromPlunderPage = false;  // the preview was opened from the list of targets, which comes back after it
  bool InHomeLandProductionPage = false;
  msg::Ref<msg::SCHomeLandFightSettle> fightSettle;
  msg::Ref<msg::SCHomeLandDefenderFightSettle> defenderSettle;
  msg::Ref<msg::HomeLandDetectInfo> detectInfo;
};

// The player's home land, and the one that they look at. Most replies of the mode are heard by `SceneHomeLand` while
// the player is there, or by the page that asked; docs/home_land.md has the events that tell of changes.
class HomeLandData : public LoginDataOf<HomeLandState> {
 public:
  static HomeLandData& Instance() { return Data<HomeLandData>(); }
  void Listen() override;

  // What is on show, be it the player's own or not. Where there is none, plots are none and numbers 0.
  const HomeLand& Viewed() const {
    return Camp != HomelandCamp::MySelf && otherHomeData ? *otherHomeData : static_cast<const HomeLand&>(*this);
  }
  Plot GetGridInfo(int gridId) const;
  const auto& GridInfo() const { return Viewed().gridInfo; }
  const auto& ProduceInfos() const { return Viewed().produceInfos; }
  const auto& GridDressInfos() const { return Viewed().gridDressInfos; }
  Plot GetFixBuilding(int buildingType) const;  // the first of its type
  int HomeLobbyLevel() const;                   // at least 1
  std::vector<Plot> GetBuildings(int buildingType, int orType = 0) const;
  int GetBuildingCount(int buildingType) const { return static_cast<int>(GetBuildings(buildingType).size()); }
  std::vector<Plot> GetAllBuildings(bool needWareHouse, bool ignoreLockedBuildings) const;
  int GetAllCreamBuildingMaxTotalStorage() const;
  msg::Ref<msg::HomeLandGridDressInfo> GetGridDressInfo(int dressGridId) const;
  msg::Ref<msg::HomeLandBuildingProduceState> GetProduceState(int gridId) const;

  // What is the player's own, wherever they are.
  Plot GetMyGridInfo(int gridId) const;
  Plot GetBuildingByCamp(int buildingType, bool isSelf) const;  // else in the home that they look at
  std::vector<msg::Ref<msg::HomeLandGridDressInfo>> GetAllGridDressInfos(HomelandCamp camp) const;
  msg::Ref<msg::HomeLandHeroInfo> GetSelfHomeLandHeroInfoByHeroId(int heroId) const;
  msg::Ref<msg::HomeLandRentHeroInfo> GetRentHomeLandHeroInfoByHeroId(int64_t playerId, int heroId) const;
  std::vector<msg::Ref<msg::HomeLandHeroInfo>> GetOwnHeroInfosInOneGridBuilding(int gridId) const;
  msg::Ref<msg::HomeLandRentHeroInfo> GetRentHeroInfosInOneGridBuilding(int gridId) const;
  bool isBuildingGridHaveHero(const Plot& plot) const;  // somebody works there
  bool IsGridDressUnlock(int dressGridId) const;
  bool IsHaveDress(int dressId) const;
  int64_t GetNpcNextRewardTime(int npcId) const;
  bool IsMonthCardActive() const;
  bool IsBuildingGridLocked(const msg::HomeBuildingGridArea& plot) const;
  static bool IsProduceBuilding(int buildingType);

  // HomeLandRequests.cpp: what is asked of the server. All but `OnEnterHomeLand` hold the player back until the reply.
  void OnPreEnterHomeLand(int64_t playerId);  // the way into any home
  void CreateHomeLand();
  void OnEnterHomeLand(int64_t playerId);
  void OnQuitHome(int64_t playerId);
  void LeaveVisit();  // for the own home, if the player has been there; else for the world
  void OnBuildUpgrade(int gridId, int buildType);
  void OnUnlockGridArea(int gridId, int buildType);
  void OnCancelBuild(int gridId);
  void OnSpeedBuilding(int gridId, const std::vector<msg::Ref<msg::ItemBase>>& items);
  void OnRemoveBuilding(int gridId);
  void OnFinishWork(int gridId, int formulaId);
  void OnHelpFriendProduce(int gridId);
  void OnAddEnemy(int64_t playerId, int serverId);
  void OnRemoveEnemy(int64_t enemyId);
  void OnPublishOffer();  // against the owner of the home on show
  void OnCancelOffer();
  void OnPreviewEnemyHome(int64_t playerId, int serverId);
  void OnStartFight();  // with that owner
  void OnUnLockDress(int dressId, int costType);
  void OnChangeDress(int dressId, int dressGridId);  // asks first where it changes the whole scene
  void OnGetDressNpcReward(int npcId);

  // What replies and pages say.
  void SetCamp(HomelandCamp camp);
  void SetProsperity(int value);  // of the own home
  void SetNewUserTaskInfo(const msg::Ref<msg::HomeLandNewUserTaskInfo>& task);
  void SetEnterSceneAction(Callback<void()> action) { onEnterSceneCallBack = std::move(action); }
  void SetMonthCardEndTime(std::string_view value);
  void SetMonthCardEndTimeInternal(int64_t endTime);
  void Refresh(const std::vector<Plot>& plots);
  void Refresh(const Plot& plot);     // ignored unless the home on show has it
  void RefreshOwn(const Plot& plot);  // also while another home is on show
  void RefreshHeroInfo(const std::vector<msg::Ref<msg::HomeLandHeroInfo>>& heroes);
  void RefreshRentHeroInfo(const std::vector<msg::Ref<msg::HomeLandRentHeroInfo>>& heroes);
  void RefreshProduceState(const msg::Ref<msg::HomeLandBuildingProduceState>& state);
  void AddDress(const msg::Ref<msg::HomeLandDressInfo>& dress);
  void RefreshGridDress(const msg::Ref<msg::HomeLandGridDressInfo>& dress);
  void RefreshNPCInfos(const msg::Ref<msg::HomeLandNpcInfo>& npc);
  void CreateHomeLandHeroInfo();  // every hero that may work here, rested and idle
  void Clear();                   // the player has left
  void ClearWarRoomInfo();
  void GoToBlessingTree();  // once the player is there

  // HomeLandViews.cpp: on foot, from above, or at one plot. Each page says what it shows when it opens, so it doesn't
  // matter how the one before it was left.
  void ShowAllFromAbove(bool flies);  // the camera goes back to where it sees all
  HomeLandCameraController& homeLandCameraController() const;
  bool IsHomeLandOverviewCameraMoving() const;
  void OnChangeHomelandView(bool isToSceneView);
  void OnChangeToHomelandBuildingGridView(int gridId);
  void ResetHomelandOverviewCameraToStartPosition(bool isMoveTo);
  void MoveHomaLandOverviewCameraToStartPositionFromSceneCamera();
  void CopySceneCameraTransformToHomeLandOverviewCamera();
  void MoveHomeLandOverviewCamera(float deltaX, float deltaY, float deltaZ);
  void MoveHomeLandOverviewCamera(const Vec3& targetPos, const Quat& endRotation, float endFov,
                                  Callback<void()> callback, Callback<void()> updateCallback = {});
  void MoveHomeLandOverviewCameraFoward(float distance, float moveTime);
  void SetMoveHomeLandOverviewCameraDuration(float duration);
  void SetCharacterVisible(bool visible);
  void SetJoystickEnable(bool enable);

 private:
  HomeLand& Shown() { return const_cast<HomeLand&>(Viewed()); }
  void OnPreEnter(const msg::SCPreEnterHomeLand& told);
  void OnEnter(const msg::SCEnterHomeLand& told);
  void TakeOwnHome(const msg::SCEnterHomeLand& told);
  void RefreshMonthCard() const;
  static void SendChangeHomeLandDress(int dressId, int dressGridId);
};
