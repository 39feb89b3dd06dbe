#pragma once
#include "data/LoginDataOf.h"
#include "protocol/drift_bottle.h"

// What the treasure box holds: rewards, in the order in which turned cards reveal them.
class DriftBottleResultData {
 public:
  DriftBottleResultData() = default;
  explicit DriftBottleResultData(msg::DriftBottleResult told) : result(std::move(told)) {}

  const auto& GetResultItems() const { return result.resultItems; }
  const auto& GetSelectedIndex() const { return result.selectedIndex; }  // the cards turned, the first one first
  int64_t GetDeadLineTime() const { return result.getDeadline; }         // of all turns but the first
  int Turns() const { return static_cast<int>(result.selectedIndex.size()); }

  msg::Ref<msg::DriftBottleItem> GetResultItemByIndex(int index) const;
  msg::Ref<msg::DriftBottleItem> GetShareItem() const { return GetResultItemByIndex(result.shareIndex); }
  msg::Ref<msg::ItemBase> GetNextCostNum() const;  // of another turn; none: there is no other
  bool IsFirstReward() const { return !result.resultItems.empty() && Turns() == 0; }
  bool IsRewardDone() const { return result.resultItems.empty() || Turns() > 2 || result.shareIndex > 0; }

 private:
  msg::DriftBottleResult result;
};

struct DriftBottles {
  std::optional<msg::DriftBottleStock> stockData;
  std::optional<DriftBottleResultData> resultData;
  bool isActivityOpen = false, isFirstRequest = false;
};

// Bottles drift ashore with goods in them: the player catches three, then turns over cards of a treasure box. All that
// is told about them is kept here.
class DriftBottleCtrl : public LoginDataOf<DriftBottles> {
 public:
  static DriftBottleCtrl& Instance() { return Data<DriftBottleCtrl>(); }

  void Listen() override;

  void OnActivityOpen(bool isOn);
  bool IsActivityOpen() const { return isActivityOpen; }
  bool HasFreeDraw();  // something to do that costs nothing; it asks the server at the first time
  bool IsPreyed() const { return stockData && !stockData->preyItems.empty(); }

 private:
  void OnSCGetActivityDriftBottleData(const msg::SCGetActivityDriftBottleData& told);
  void Keep(const msg::Ref<msg::DriftBottleStock>& stock);
  void Keep(const msg::Ref<msg::DriftBottleResult>& result);
};
