/*
 * Declares the details of a group and the rows for its difficulties. A row reports its difficulty
 * through a callback when its toggle goes on; the panel makes that the selected one and rolls the
 * recommended power to its value. The group and table types are only forward-declared, so code
 * that reads their fields belongs in the source file.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "ui/icons/CommonIcon.h"
#include "ui/tweens/UGUITweens.h"

struct SecretGroupInfo;
struct TableSecretPlaceFightChpater;

class SecretDifficultItem : public Component {
 public:
  // Has to run before the row can be chosen, as it supplies the action and the difficulty passed
  // to it.
  void RefreshItem(const TableSecretPlaceFightChpater& tableData, Callback<void(int difficulty)> toggleAction);
  // Changes the toggle without calling the action, so the panel must select the difficulty itself.
  void Choose(bool isChosen) { toggle->SetQuiet(isChosen); }

 private:
  void OnNotifyToggleOn(bool isOn);

  Ui<Toggle> toggle{this, "toggle", &SecretDifficultItem::OnNotifyToggleOn};
  Ui<Text> exScore{this, "exScore"}, name{this, "name"};
  Callback<void(int)> action;
  int difficulty = 0;
};
extern template ClassInfo& ClassInfo::Of<SecretDifficultItem>();

// The chosen group: its difficulties, who has fought there, and the best fight of all.
class SecretDetialPanel : public Component {
 public:
  void RefreshGroupDetial(SecretGroupInfo& data);

 private:
  // Does nothing if the difficulty is selected already, so a repeated report does not restart the
  // roll.
  void OnDifficultSelect(int diff);
  void RollPower(double from, double to);
  // Looked up at each call and not kept, so that it follows the current selection.
  SecretGroupInfo* Group() const;

  void GoToFight();
  void ResetGroup();
  Routine AskForReset(int groupId);
  void GoReplay();
  Routine AskForReplay(int64_t fightId);

  Ui<Text> recommandFightPower{this, "recommandFightPower"};
  Ui<UGUITweenScale> scaleForward{this, "scaleForward"};
  Ui<Text> title{this, "title"}, conditionType{this, "conditionType"};
  Ui<Text> maxScorePlayer{this, "maxScorePlayer"}, maxScore{this, "maxScore"};
  Cell<SecretDifficultItem> diffcultItemPrefab{this, "diffcultItemPrefab"};
  Cell<CommonIcon> heroItemPrefab{this, "heroItemPrefab"};
  Ui<Node> unfightDescRoot{this, "unfightDescRoot"};
  Ui<Button> fightBtn{this, "fightBtn", &SecretDetialPanel::GoToFight};
  Ui<Button> restBtnRoot{this, "restBtnRoot", &SecretDetialPanel::ResetGroup};
  Ui<Button> replayBtn{this, "replayBtn", &SecretDetialPanel::GoReplay};
  int curSelectDiff = -1;  // none
};
extern template ClassInfo& ClassInfo::Of<SecretDetialPanel>();
