#pragma once
#include "features/expeditions/lists/ExpeditionContent.h"
#include "features/expeditions/lists/InExecutionCell.h"

// The missions that the player has taken.
class InExecutionTab : public ExpeditionContent {
 public:
  void CloseTab() override;
  void SetExpedition(const Info& info) override;

 private:
  void OnEnable() override;
  bool WasJustGivenUp(const msg::NewExpeditionMission& mission) const;
  void ShowList(const Missions& missions);

  Cell<InExecutionCell> InExecutionItem{this, "InExecutionItem"};
  Ui<Node> tipPanel{this, "tipPanel"};
  Ui<Node> mask{this, "mask"};  // keeps the player off the cards while one of them counts down in leaps
  Ui<Text> todayTimes{this, "todayTimes"};
  std::map<int64_t, int> cacheState;  // as it was last shown, by the missions' guids
};
