#pragma once
#include "engine/text/RichText.h"

// What a mission asks of its heroes, and whether those who were chosen meet it.
class TaskDemandCell : public Component {
 public:
  // On classic servers the text links to the heroes of a division, if it names one.
  void SetData(int conditionId, std::string text, int division = 0);
  void SetColor(bool isMet) { Show(isMet, 0); }
  void SetBonus(int percent) { Show(percent > 0, percent); }  // of 0 for one that is not met
  int ConditionId() const { return conditionId; }

 private:
  void Show(bool isMet, int percent);
  void OnClickTipsBtn(std::string, std::string, int);

  Ui<RichText> taskDemand{this, "taskDemand", &TaskDemandCell::OnClickTipsBtn};
  UiList<Node> logo{this, "logo", 2};  // not met, and met
  Ui<Text> addNumText{this, "addNumText"};
  std::string desc;
  int conditionId = 0, skillInfluenceTargetID = 0;
};
