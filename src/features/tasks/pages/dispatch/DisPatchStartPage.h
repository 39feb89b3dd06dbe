#pragma once
#include "engine/widgets/Slider.h"
#include "features/tasks/DispatchPageParams.h"
#include "protocol/task.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

// The crew sets out to do the daily tasks on its own.
class DisPatchStartPage : public QXPage {
 public:
  using Parameter = DisPatchStartPageParam;
  static constexpr auto Intended = "close";  // it closes when the ship has arrived
  static Parameter Sample() { return {}; }
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ReceiveSCDailyTaskSweep(const msg::SCDailyTaskSweep&) { Close(); }
  Routine SailAway(msg::TaskType taskType);
  void ShowProgress(float value);

  Ui<Slider> progressSlider{this, "progressSlider"};
  Ui<Text> progressText{this, "progressText"};
  Ui<Node> waterAnchor{this, "dispatchStartEffectAnchor_water"}, shipAnchor{this, "dispatchStartEffectAnchor_ship"};
  Ui<Node> shipEffectMinPos{this, "shipEffectMinPos"}, shipEffectMaxPos{this, "shipEffectMaxPos"};
};
