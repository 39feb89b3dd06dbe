#pragma once
#include "base/Callback.h"
#include "base/OrderedMap.h"
#include "data/LoginDataOf.h"
#include "tables/ItemStrings.h"

namespace msg {
struct SCEnterOpenCelebration;
struct SCEnterOpenCelebrationDaily;
struct SCPushOpenCelebration;
struct SCPushOpenCelebrationPaySuccess;
}

enum class CarnivalTaskItemType { None, NotReach, CanGet, Got, NotTime };

struct CarnivalTaskData {
  CarnivalTaskItemType type = CarnivalTaskItemType::None;
  int finish = 0, target = 0;
};

// What the open page does when the data has changed. Operations of a page that is gone do nothing.
struct CarnivalView {
  Callback<void(bool isTaken, int finished, int needed)> showFinalReward = {};
  Callback<void()> openDayList = {}, showDay = {}, playHeroAnimation = {}, refreshContent = {};
};

struct CarnivalState {
  bool isOpen = false;
  int64_t startTime = 0, endtime = 0;
  int currentDay = 0;
  int curFinishTaskNum = 0, needFinishTaskNum = 0;  // for the final reward
  bool isGetEndReward = false;
  std::optional<std::map<int, bool>> redPoints;  // by day; none before the days were told
  bool TPOPRedState = false;                     // some day has one

  // The day that the player looks at.
  int enterDay = 0;
  int dailyPayNum = 0, buyGiftTimes = 0;
  bool isGetLoginReward = false, isGetPayReward = false;
  OrderedMap<int, OrderedMap<int, CarnivalTaskData>> groupData;  // by group, then by task
  int groupId = 0, taskId = 0;                                   // whose reward was asked for last

  CarnivalView CarnivalPage;
};

// The carnival of a server's first days.
class CarnivalActData : public LoginDataOf<CarnivalState> {
 public:
  void Listen() override;  // whether it is open; the rest is heard while its page is, see `CarnivalActDataNet`

  void SetCarnivalActivity(const msg::SCPushOpenCelebration& push);
  void SetAllDayEnterData(const msg::SCEnterOpenCelebration& reply);
  void SetEnterSomeday(const msg::SCEnterOpenCelebrationDaily& reply);
  void RechargeConditionsAgreed(const msg::SCPushOpenCelebrationPaySuccess& push);

  void SetEnterDay(int day) { enterDay = day; }
  void SetEnterDayRedPoint(bool state);
  void SetTPOPRedState();

  // A reward has come.
  void GetDailyLoginReward(const ItemList& items);
  void GetDailyPayReward(const ItemList& items);
  void GetBuyOCGiftReward(const ItemList& items);
  void GetUltimatelyReward(const ItemList& items);
  void GetCarnivalTaskReward(const ItemList& items);

 private:
  void RefreshDay() const;
  void RefreshFinalReward() const;
};
