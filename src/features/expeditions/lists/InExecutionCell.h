#pragma once
#include "features/expeditions/lists/ExpeditionTimmer.h"
#include "features/expeditions/lists/MissionCard.h"

// A mission that the player has taken: under way, waiting to be rewarded, rewarded, or given up.
class InExecutionCell : public MissionCard {
 public:
  void SetData(const Expedition::Mission& mission, bool wasJustGivenUp);

 private:
  void OnFrame() override;
  void OnGetRewards();
  void OnGiveUp();
  void OnCheckDetail();
  void OnSkip();
  void PlayAnim(int64_t missionGuid, int itemsSpent);
  void OnPlayAnimFinish();

  Ui<ExpeditionTimmer> timer{this, "timer"};
  Ui<Button> detailBtn{this, "detailBtn", &InExecutionCell::OnCheckDetail};
  Ui<Button> getRewardBtn{this, "getRewardBtn", &InExecutionCell::OnGetRewards};
  Ui<Button> giveUpBtn{this, "giveUpBtn", &InExecutionCell::OnGiveUp};
  Ui<Button> skipBtn{this, "skipBtn", &InExecutionCell::OnSkip};
  Ui<Node> done{this, "done"}, giveUpIcon{this, "giveUpIcon"};
  std::optional<int64_t> askAt;  // when the server is asked whether the mission is over
};
