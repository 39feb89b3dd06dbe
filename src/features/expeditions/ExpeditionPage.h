#pragma once
#include "features/expeditions/Expedition.h"
#include "features/expeditions/NauticaExplain.h"
#include "ui/pages/QXPage.h"

class ExpeditionContent;

enum class ExpeditionType { Doing, Acceptable };

// Where heroes are sent away on missions that take their time: a tab for those under way, and one for those on offer.
// The server decides everything; each of the two expeditions says here how it is asked.
class ExpeditionPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:giveUpBtn";  // the server tells the missions anew, in its own order
  using Mission = Expedition::Mission;
  using Info = msg::SCGetNewExpeditionInfo;

  const Expedition& expedition;

  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void ClictTab(int tabIndex);
  void ShowAgain() { AskMissions(curType); }

  void OpenMission(const Mission& mission, bool displayOnly) const;
  void GiveUp(int64_t missionGuid) { Run(GiveUpIfSure(missionGuid)); }
  virtual void AskOtherMissions() = 0;
  virtual void AskRewards(const Mission& mission) = 0;

 protected:
  explicit ExpeditionPage(const Expedition& expedition) : expedition(expedition) {}
  virtual void AskMissions(ExpeditionType type) = 0;
  virtual void AskToGiveUp(int64_t missionGuid) = 0;

  void ShowMissions(Info reply);
  void ShowOtherMissions(const Expedition::Missions& missions, int refreshCount);
  void ShowRewards(const ItemList& rewards);
  void ShowProgress();  // of the missions under way, if they are on the screen

 private:
  void ShowTab(ExpeditionType type);
  Routine GiveUpIfSure(int64_t missionGuid);
  void OnHelpBtn();
  void ShowLevels() { explain->Show(expedition); }

  UiList<Toggle> tabs{this, "tabs", 2};  // by their ExpeditionType
  Ui<Node> contentRoot{this, "contentRoot"};
  Ui<Text> levelText{this, "levelText"};
  Ui<Button> levelBtn{this, "levelBtn", &ExpeditionPage::ShowLevels};
  Ui<Button> helpBtn{this, "helpBtn", &ExpeditionPage::OnHelpBtn};
  Ui<NauticaExplain> explain{this, "explain"};

  std::array<Handle<ExpeditionContent>, 2> contents;
  Handle<ExpeditionContent> curContent;
  ExpeditionType curType = ExpeditionType::Doing;
  bool isFirstOpen = false;  // the first reply chooses the tab
  Info info;
};
