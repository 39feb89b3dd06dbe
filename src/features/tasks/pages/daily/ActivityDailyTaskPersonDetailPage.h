#pragma once
#include "features/tasks/pages/daily/ActivityDailyTaskDetailPage.h"

// For a player alone: a book that opens, with a picture on its page that comes alive.
class ActivityDailyTaskPersonDetailPage : public ActivityDailyTaskDetailPage {
  msg::DailyActivityModuleType Module() const override { return msg::DailyActivityModuleType::DAILY_PERSON_TASK; }
  ExplainType Rules() const override;
  void HideHint() const override;
  void BeginShow() override;
  void OnAcceptButtonClick() override;

  void OnEffectShowCallback(Node& effect);
  Routine OpenBook();

  Ui<Node> showHideContents{this, "showHideContents"};  // until the book is open
  Ui<Node> openEffectAnchor{this, "openEffectAnchor"}, dianEffectAnchor{this, "dianEffectAnchor"};
  Setting<float> showPageDelay{this, "showPageDelay", 1.2f}, showDianEffectDelay{this, "showDianEffectDelay", 0.5f};
};
