/*
 * Holds the constant table of the kinds and answers what depends on the kind: its rules, its
 * possible rewards and its rewards by weekday. Callers get an entry through Of and then ask the
 * entry, so a new kind needs a row here and a look at each method that compares the type.
 */
#include "features/challenges/activity_copy/ActivityCopyType.h"

#include "base/Find.h"
#include "protocol/raid.h"
#include "tables/TableActivityRaidChapter.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/icons/CommonIcon.h"

using enum msg::ActivityRaidType;
using enum msg::TimesType;
using Drop = FestivalDropType;
using Double = DoubleActivityType;

static constexpr bool timed = true, withAttempts = false;

// The fields follow the order of the struct. Timed kinds have 0 as their times type and name the
// shop goods of their keys; the others have a times type and no goods.
static constexpr ActivityCopyType types[] = {
    {SECRET, "Copy_Just", "daily_playingdesc_15", withAttempts, Drop::SECRET_RAID, Double::SECRET_RAID,
     ACT_RAID_SECRET_TIMES, "", ""},
    {TRAIN, "Copy_Training", "TrainingExplain", withAttempts, Drop::TRAIN_RAID, Double::TRAIN_RAID,
     ACT_RAID_TRAIN_TIMES, "", ""},
    {BREAK, "Copy_Breakthrough", "daily_playingdesc_16", withAttempts, Drop::BREAK_RAID, Double::BREAK_RAID,
     ACT_RAID_BREAK_TIMES, "", ""},
    {COIN, "Copy_Gold", "daily_playingdesc_17", timed, Drop::COIN_RAID, Double::COIN_RAID, 0, "10", "101"},
    {EXP, "Copy_Experience", "daily_playingdesc_18", timed, Drop::EXP_RAID, Double::EXP_RAID, 0, "11", "102"},
};

// The pointer leads into the constant table, so it stays valid and must not be freed.
const ActivityCopyType* ActivityCopyType::Of(int type) { return Find(types, &ActivityCopyType::type, type); }

// For TRAIN the key names a text directly; the other kinds look theirs up among the module texts.
std::string ActivityCopyType::Rules() const { return type == TRAIN ? T(rules) : TableTextBlo::GetModuleText(rules); }

ItemList ActivityCopyType::RewardsOf(const TableActivityRaidChapter& chapter) const {
  // Only used for timed kinds, which show one list whatever the chapter. For the others the choice
  // made here is ignored in favour of the chapter's own items.
  const std::string_view ofTimed =
      type == COIN ? TableConfig::ActivityGoldenRaidShow : TableConfig::ActivityExpRaidShow;
  ItemList rewards = CommonMethod::ParseItemBase(isTimed ? ofTimed : chapter.showItems);
  for (const auto& reward : rewards) reward->num = CommonIcon::NoCount;  // they are only possible
  return rewards;
}

std::string_view ActivityCopyType::RewardsByDay() const {
  switch (type) {
    case SECRET: return TableConfig::esotericDescriptionProps;
    case TRAIN: return TableConfig::ActivityTrainingShow;
    case BREAK: return TableConfig::BreachDescriptionProps;
    default: return "";
  }
}
