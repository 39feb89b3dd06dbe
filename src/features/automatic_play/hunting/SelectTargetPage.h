#pragma once
#include "engine/widgets/Slider.h"
#include "features/automatic_play/hunting/BotTypeItem.h"
#include "features/automatic_play/hunting/ChooseMonsterCell.h"
#include "features/automatic_play/hunting/HuntProgress.h"
#include "ui/pages/QXPage.h"

struct TableSceneBotMonster;

// Chooses the monster that the player hunts by itself, and shows how many boxes the hunt has earned today.
class SelectTargetPage : public QXPage {
 public:
  void DoOpen() override;
  void LoadOpenPageData();
  void OnBotClick();
  void OnSelectTarget(const std::string& monsterName, int position);
  void OnClickProg() { progress.Explain(); }

 private:
  void ShowMonster(ChooseMonsterCell& cell, const TableSceneBotMonster& monster);
  void RecivedBotInfo(const msg::SCSceneGetBotInfo& message);
  void SettingProgress(int NOfKills, int Max_Boxes);
  void refreshText();

  UiList<BotTypeItem> item{this, "item", 5};
  Ui<Text> contextLabel{this, "contextLabel"}, contentLabel{this, "contentLabel"};
  Cell<ChooseMonsterCell> chooseTarget{this, "chooseTarget"};
  Ui<Node> nothingHere{this, "nothingHere"}, item_Box{this, "item_Box"}, gray_Box{this, "gray_Box"};
  Ui<Slider> nSlider{this, "nSlider"};
  Ui<Text> BoxMaxNum{this, "BoxMaxNum"}, botTxt{this, "botTxt"};
  Ui<Button> progBtn{this, "progBtn", &SelectTargetPage::OnClickProg};
  Ui<Button> botBtn{this, "botBtn", &SelectTargetPage::OnBotClick};
  HuntProgress progress;
};
