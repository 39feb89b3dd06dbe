#pragma once
#include "features/tasks/pages/crusade/DailyTaskTerms.h"
#include "ui/pages/QXPage.h"

enum class ExplainType;

// What the NPC of the daily tasks offers today.
class ActivityDailyTaskDetailPage : public QXPage {
 public:
  void DoOpen() override;

 protected:
  virtual msg::DailyActivityModuleType Module() const = 0;
  virtual ExplainType Rules() const = 0;
  virtual void HideHint() const = 0;  // the town's task bar need not point here any more
  virtual void BeginShow() {}
  virtual void RefreshUI(const msg::DailyActivityInfo& info, const msg::SpecialInformation& special);
  virtual void OnAcceptButtonClick() = 0;

 private:
  void ReciveSCGetSpecialDailyActivityInfo(const msg::SCGetSpecialDailyActivityInfo& reply);
  void OnExplainButtonClick();

  Ui<DailyTaskTerms> terms{this, "terms"};
  Ui<Button> acceptButton{this, "acceptButton", &ActivityDailyTaskDetailPage::OnAcceptButtonClick};
  Ui<Button> explainButton{this, "explainButton", &ActivityDailyTaskDetailPage::OnExplainButtonClick};
};
