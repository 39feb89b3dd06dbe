/*
 * Fills the view of one level from its progress record and its table row: number, boss effect,
 * picture and three conditions. The row's condition strings become sentences through
 * RaidStarContion, and each sentence goes with its star and parsed reward to a UIBF2Condition.
 */
#include "features/challenges/limit/UIBF2Panel.h"

#include "data/progress/RaidStarContion.h"
#include "queries/TableLimitChallengeBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<UIBF2Condition> uiBF2ConditionEntry{"UIBF2Condition"};
static Class<UIBF2Panel> uiBF2PanelEntry{"UIBF2Panel"};

void UIBF2Condition::SetData(const std::string& words, bool isMet, const ItemList& reward) {
  starImg.SetActive(isMet);
  passedTxt.SetActive(isMet);
  notPassedTxt.SetActive(!isMet);
  passedTxt = words;
  notPassedTxt = words;
  icons = reward;
}

void UIBF2Panel::SetData(const BFTollgateData& level) {
  const auto* row = TableLimitChallengeBlo::GetLevelById(level.tollgateId);
  tollgateIdTxt = T("Chapter_Num", level.tollgateId);
  bossEffect.SetActive(level.isBossLv);
  heroTex.SetActive(row && !row->bossPicture.empty());
  // The number and the boss effect need no row and are set above; the picture and the conditions
  // are read from it.
  if (!row) return;
  ShowFace(*heroTex, row->bossPicture);

  const std::string_view wanted[] = {row->condition1, row->condition2, row->condition3};
  const std::string_view rewards[] = {row->conditionReward1, row->conditionReward2, row->conditionReward3};
  RaidStarContion told;
  told.InitDictData(wanted);
  // The index ties sentence, star and reward together, so the arrays above must keep the same
  // order. Only a progress of exactly 1 counts as met.
  for (int i = 0; i < conditions.Count(); ++i)
    conditions[i].SetData(told.GetDescString(i), level.starProgresses[i] == 1, CommonMethod::ParseItemBase(rewards[i]));
}

template ClassInfo& ClassInfo::Of<UIBF2Condition>();
template ClassInfo& ClassInfo::Of<UIBF2Panel>();
