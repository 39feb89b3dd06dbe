#pragma once
#include "data/LoginDataOf.h"
#include "protocol/crafting.h"

struct SpringCooking {
  std::optional<msg::CookingInfo> cookData;
  std::map<int64_t, msg::DishInfo> dishData;    // that cook or wait to be collected, by guid
  std::map<int, msg::DishNumInfo> dishNumData;  // how often each was made and may be
  std::vector<int> gettedRewadLv{};
  std::string CurActivityId = "-1";            // of this player and this run of the activity
  std::vector<int64_t> EffectSpeedDishGuid{};  // whose slot shall celebrate when it is next drawn
};

// A slot of the festival kitchen.
struct CookStateInfo {
  int columnIndex = 0;
  bool isOpenedColumn = false;
  std::optional<msg::DishInfo> dishInfo = {};
};

// The festival kitchen: dishes cook for hours, and raise the level of who made them.
class SpringActiveDataMgr : public LoginDataOf<SpringCooking> {
 public:
  enum DishItemState { Making = 1, CanGet = 2 };

  static SpringActiveDataMgr& Instance() { return Data<SpringActiveDataMgr>(); }
  void Listen() override;

  static void SendGetCookInfo();
  static void SendStartCookDish(int dishId);
  static void SendAccelerateCook(int64_t guid, const std::vector<msg::ItemBase>& items);
  static void SendGetReward(int64_t guid);
  static void SendGetLevelReward(int level);

  int Level() const { return cookData ? int{cookData->cooklv} : 0; }
  bool LevelRewardHasGetted(int level) const { return std::ranges::count(gettedRewadLv, level) > 0; }
  int GetNextRwdShowLv() const;  // -1: all are taken
  bool AnyDishComplete() const { return CountOf(CanGet) > 0; }
  int GetCurCookingNum() const { return CountOf(Making); }
  std::vector<CookStateInfo> GetCookStateList() const;
  bool IsFirstEnterActivity() const;  // true once for each run of the activity

 private:
  int CountOf(DishItemState state) const;
  void OnSCGetCookingInfo(const msg::SCGetCookingInfo& told);
  void OnSCAccelerateCook(const msg::SCAccelerateCook& reply);
  void OnSCReceiveReward(const msg::SCReceiveReward& reply);
  void CheckSceneDishItems() const;
};
