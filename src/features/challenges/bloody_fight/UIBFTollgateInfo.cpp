/*
 * Fills the panel of one stage and starts its fight. SetData keeps a copy of the stage in cache,
 * draws the star conditions and the buttons, and marks in activeEffect the stars that were not yet
 * earned in the older record. Those stars stay hidden until PlayEffect reveals them, so SetData
 * has to run with that record first. The clicks go on to BloodyFight(), by way of the formation
 * page while the crew is too small.
 */
#include "features/challenges/bloody_fight/UIBFTollgateInfo.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "battle/results/PopIn.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerRoleData.h"
#include "data/progress/RaidStarContion.h"
#include "features/challenges/bloody_fight/BFMethod.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "queries/TableBloodyFightBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static Class<UIBFStarCondition> uiBFStarConditionEntry{"UIBFStarCondition"};
static Class<UIBFTollgateInfo> uiBFTollgateInfoEntry{"UIBFTollgateInfo"};

void UIBFStarCondition::SetData(const std::string& words, bool isMet, bool isShown) {
  // The colour follows isMet and the star follows isShown, so a star still waiting for its effect
  // already has its words in the colour of a met condition.
  constexpr Color met = Color32(0x66, 0x4C, 0x27), notMet = Color32(0x83, 0x7E, 0x7A);
  desc = words;
  desc->SetColor(isMet ? met : notMet);
  star.SetActive(isShown);
  finishImg.SetActive(isShown);
}

void UIBFStarCondition::SetReward(int coinType, std::string_view count) {
  item = CommonMethod::GetCoinUIIcon(coinType);
  rewardNum = std::string(count);
}

void UIBFStarCondition::ShowStar() {
  PopIn(*star);
  finishImg.SetActive(true);
}

void UIBFTollgateInfo::SetData(const BFTollgateData& data, const BFChangedTollgateRecord* old) {
  StopAll();
  // Compared before cache is overwritten; afterwards the two ids would always be equal and the
  // title would never be drawn.
  const bool isSameRaid = cache.raidId == data.raidId;
  cache = data;
  const auto raid = BloodyFight().GetRaid(data.raidId);
  const bool isCurrent = data.state == BFTollgateData::Current, isPassed = data.state == BFTollgateData::Passed;

  sweep = TableConfig::bloodyFightSweepMaxCount == 1 ? T("SweepTip", 1, 1) : "";
  skipBtn.SetActive(raid && raid->canSweep && isCurrent);
  skipStarTxt = BloodyFight().GetStarProcess();
  // While OpenSweep is set, the star count stays visible even for a raid whose sweep is unlocked;
  // SweepEffect hides it at its end.
  skipStars.SetActive(BloodyFight().OpenSweep || !raid || !raid->unlockSweep);
  SweepEff1.SetActive(false);
  SweepEff2.SetActive(false);

  const auto* row = TableBloodyFightBlo::GetBloodyFightTollgateById(data.tollgateId);
  if (!row || row->starConditions.empty()) return;
  ShowConditions(*row, old);
  tollgateNum = T("tollogateNum", data.num);
  if (!isSameRaid) ShowTitle();
  clearIcon.SetActive(isPassed);
  btnBg.SetActive(!isPassed);
  fightBtn->SetInteractable(isCurrent);
  formationBtn->SetInteractable(isCurrent);
}

void UIBFTollgateInfo::ShowConditions(const TableBloodyFightRaidTollgate& row, const BFChangedTollgateRecord* old) {
  RaidStarContion told;
  told.InitDictData(row.starConditions);
  const auto rewards = text::Split(row.starAwardsShowItems, ";");
  for (int i = 0; i < conditions.Count(); ++i) {
    const bool isMet = cache.starProgresses[i] == 1;
    // Only a change to 1 is animated: 0 before and 1 now hides the star for PlayEffect, while 1
    // before and 1 now, or no older record, shows it at once.
    activeEffect[i] = isMet && old && old->starProgresses[i] != 1;
    conditions[i].SetData(told.GetDescString(i), isMet, isMet && !activeEffect[i]);
    const auto* reward = At(rewards, i);
    const auto parts = text::Split(reward ? *reward : std::string_view(), ",");
    // The first part is the coin type and the third the count, so "3,0,50" gives type 3 and "50";
    // the second is not read.
    if (parts.size() >= 3) conditions[i].SetReward(text::ParseOr(parts[0], 0), parts[2]);
  }
}

void UIBFTollgateInfo::ShowTitle() {
  for (int half = 0; half < titleBgTex.Count(); ++half) {
    titleBgTex[half].SetTextureType(TextureType::BLOODYFIGHT);
    titleBgTex[half].SetMain(BFMethod::GetTollgateInfoTitleBgName(cache.raidId, half == 0));
  }
  if (const auto* row = TableBloodyFightBlo::GetBloodyFightRaidById(cache.raidId))
    raidName = std::string(row->raidName);
}

Routine UIBFTollgateInfo::PlayEffect() {
  for (int i = 0; i < conditions.Count(); ++i) {
    // The mark is cleared as it is read, so a second run does not play the same star again.
    if (!std::exchange(activeEffect[i], false)) continue;
    conditions[i].ShowStar();
    co_await Seconds(BFEffectTimeControl::ShakeAfterStar + BFEffectTimeControl::StarAfterStar);
  }
}

Routine UIBFTollgateInfo::SweepEffect() {
  PopIn(*SweepEff1);
  co_await Seconds(1);
  PopIn(*SweepEff2);
  co_await Seconds(1);
  skipStars.SetActive(false);
  SweepEff1.SetActive(false);
  SweepEff2.SetActive(false);
}

// ---- The buttons. A crew that is not complete is arranged first.

static bool IsCrewComplete() { return BloodyFight().GetSoltHerosNum() >= PlayerRoleData::formationSlotNum; }

// Both this and the skip button need at least formationSlotNum heroes; the flag given to
// OpenFormationPage tells the two ways apart, true for skipping.
void UIBFTollgateInfo::OnClickFight() {
  if (IsCrewComplete()) {
    BloodyFight().CSBloodyFightBattleStart();
  } else {
    BloodyFight().OpenFormationPage(false);
  }
}
void UIBFTollgateInfo::OnClickChooseFormation() { BloodyFight().OpenFormationPage(false); }
void UIBFTollgateInfo::OnClickSkip() {
  if (IsCrewComplete()) return BloodyFight().OpenSkipFightPage();
  BloodyFight().OpenFormationPage(true);
}

template ClassInfo& ClassInfo::Of<UIBFStarCondition>();
template ClassInfo& ClassInfo::Of<UIBFTollgateInfo>();
