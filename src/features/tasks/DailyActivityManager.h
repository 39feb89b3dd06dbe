#pragma once
#include "data/LoginDataOf.h"
#include "network/Talk.h"
#include "protocol/daily.h"

struct DailyActivityState {
  std::map<int, msg::Ref<msg::DailyActivityInfo>> activityInfos;  // by DailyActivityModuleType
  msg::Ref<msg::SpecialInformation> specialInfo;                  // of the daily task that is done alone
};

// What there is to do each day, as it was last told. ON_DailyActivityInfoUpdate says that it has changed.
class DailyActivityManager : public LoginDataOf<DailyActivityState> {
 public:
  static DailyActivityManager& Instance() { return Data<DailyActivityManager>(); }
  void Listen() override;

  static void RequestDailyActivityList() { Ask(msg::CSGetDailyActivityList{}); }
  static auto RequestSpecialDailyActivityInfo(int moduleType) {
    return Ask(msg::CSGetSpecialDailyActivityInfo{.moduleType = moduleType});
  }

  msg::Ref<msg::DailyActivityInfo> GetDailyActivityInfo(int moduleType) const;  // none before it was told
  const msg::Ref<msg::SpecialInformation>& GetDailyActivitySpecialInfo() const { return specialInfo; }

  // Whether the crew may do daily tasks on its own. With a notice the player is told why not.
  bool CheckCanDoDailyTaskSweep(bool showNotice) const;
  static bool CheckCanDoTeamTaskSweep(bool showNotice);

 private:
  void UpdateList(const msg::SCGetDailyActivityList& list);
  void UpdateSpecial(const msg::SCGetSpecialDailyActivityInfo& told);
  void Keep(const msg::Ref<msg::DailyActivityInfo>& info);
  const char* WhyNoSweep() const;
};
