#pragma once
#include "features/expeditions/missions/ExpeditionDetailPageParam.h"
#include "features/expeditions/missions/ExpeditionFightHeroCell.h"
#include "features/expeditions/missions/ExpeditionSelectHeroPannel.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// One mission, and who goes on it. The player fills its places and sends them off; of a mission that was taken before
// the page only tells. Each expedition has a page of its own, with its conditions.
class MissionPage : public QXPage {
 public:
  using Parameter = ExpeditionDetailPageParam;
  using Crew = Expedition::Crew;

  void DoOpen() override;
  void DoReturn() override;
  void OnClickChooseHero();

 protected:
  explicit MissionPage(const Expedition& expedition) : expedition(expedition) {}
  virtual void ShowConditions() = 0;
  virtual void AskHeroes() = 0;                                           // who may go
  virtual void AskConditions(const std::vector<int64_t>& heroGuids) = 0;  // which of them these heroes meet
  virtual void AskStart(const std::vector<int64_t>& heroGuids) = 0;

  void OnSelectedHeros(const Crew& chosen);
  void ShowHeroes(const Crew& chosen);
  void ShowStarted();

  Parameter param;
  Crew allHeros, _selectHeros;
  Ui<Button> fightBtn{this, "fightBtn", &MissionPage::StartMission};

 private:
  void ShowMission(const Expedition::Facts& facts);
  void ShowSeats(const std::vector<int64_t>& heroGuids);
  void StartMission();
  Routine CloseSoon();

  const Expedition& expedition;
  int slots = 0;

  Ui<Text> grade{this, "grade"}, taskName{this, "taskName"}, taskTimes{this, "taskTimes"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Node> battleIcon{this, "battleIcon"}, inFightText{this, "inFightText"};
  UiList<ExpeditionFightHeroCell> fightHeros{this, "fightHeros", 5};
  Ui<ExpeditionSelectHeroPannel> pannel{this, "pannel"};
};
