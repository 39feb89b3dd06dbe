/*
 * Declares the result screen and the row that it repeats for each scored entry. ShowResult is the
 * way in from the battle code, and SetData fills the widgets from a message. The chapter and the
 * message are only named here, so including this header does not pull in their definitions.
 */
#pragma once
#include "battle/results/BattleResultBase.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

class UltimateChapter;
namespace msg {
struct SCUltimateFightResult;
}

class UCResultConditionItem : public Component {
 public:
  void SetTxt(std::string_view condition, double score);

 private:
  Ui<Text> conditionTxt{this, "conditionTxt"}, scoreTxt{this, "scoreTxt"};
};
// Keeps other units from instantiating this themselves; the Cell of rows below would otherwise do
// so.
extern template ClassInfo& ClassInfo::Of<UCResultConditionItem>();

// The score of an ultimate challenge: where it comes from, what it has brought, and who has earned it.
class UltimateChallengeResult : public BattleResultBase {
 public:
  void ShowResult(bool isWin) override;
  void SetData(const msg::SCUltimateFightResult& data);

 private:
  void ShowEntries(const UltimateChapter& chapter, const msg::SCUltimateFightResult& data);
  void ShowCrew(const UltimateChapter& chapter);

  Ui<Node> settleEffect{this, "settleEffect"}, newImg{this, "newImg"}, emptyTips{this, "emptyTips"};
  // currentScoreTxt is not assigned like the other texts: a number roll counts it up.
  Ui<Text> topScoreTxt{this, "topScoreTxt"}, currentScoreTxt{this, "currentScoreTxt"};
  Ui<Text> baseScoreTxt{this, "baseScoreTxt"}, getedEntryScoreTxt{this, "getedEntryScoreTxt"};
  Ui<Text> UpTxt{this, "UpTxt"}, DownTxt{this, "DownTxt"};
  Ui<TextureKit> kit{this, "kit"};
  Cell<UCResultConditionItem> conditionItemGO{this, "conditionItemGO"};
  Cell<CommonIcon> rewardItemGOFirst{this, "rewardItemGOFirst"}, rewardItemGONormal{this, "rewardItemGONormal"};
  Cell<CommonIcon> heroFormationGO{this, "heroFormationGO"};
  // NextClick is inherited; ShowResult calls it too when there is nothing to show.
  Ui<Button> nextBtn{this, "nextBtn", &UltimateChallengeResult::NextClick};
};
