/*
 * Draws one level of training: title, icon, slider and the gain in writing. Both public ways to
 * fill it go through Show and differ in the factor for the gain: 1 for what a single step brings,
 * or the progress itself for the sum so far.
 */
#include "features/training/panel/TrainLevelItem.h"

#include "features/training/RoleTrainDataManager.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"

static Class<TrainLevelItem> trainLevelItemEntry{"TrainLevelItem"};

static constexpr std::string_view levelTitles[] = {"NewHeroTrain_AttackLV", "NewHeroTrain_HPLV",
                                                   "NewHeroTrain_DefenceLV"};

void TrainLevelItem::Show(NewHeroTrainType type, NewHeroTrainPageType page, int level, int progress,
                          double bonusTimes) {
  shownLevel = level;
  const int kind = std::to_underlying(type) - 1;
  if (const auto* title = At(levelTitles, kind)) titleTxt = T(*title, level);
  if (const auto* name = At(iconNames, kind)) trainIcon = *name;
  const auto* row = RoleTrainDataManager::RowOf(type, page, level);
  // Without a row, slider and gain keep their former content, but the level is already stored.
  if (!row) return;
  slider = Ratio(progress, row->trainProgress);
  // Whole gains are rounded: 2.5 times 3 is 7.5 and reads "+8". Shares are not: 0.005 times 3
  // reads "+1.5%".
  addPropTxt = page == NewHeroTrainPageType::Strengthen
                   ? fmt::format("+{}", ToInt<int64_t>(std::floor(row->addProp * bonusTimes + 0.5)))
                   : fmt::format("+{:.6g}%", row->addPropPercent * bonusTimes * 100);
}

void TrainLevelItem::UpdataTrainData(NewHeroTrainType type, NewHeroTrainPageType page, int level, int progress) {
  Show(type, page, level, progress, 1);
  // Must follow Show, which would write the gain over it.
  if (progress == RoleTrainDataManager::MaxProgress(page)) addPropTxt = "max";
}

void TrainLevelItem::SetDataAllOverview(int level, int progress, NewHeroTrainType type, NewHeroTrainPageType page) {
  Show(type, page, level, progress, progress);
}

void TrainLevelItem::PlayUPEffect() {
  if (effect) UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Promote_Star, effect);
}
