/*
 * Plays a random picture effect on an anchor, and asks for the daily task of a single player.
 */
#include "features/tasks/pages/crusade/PersonTaskBook.h"

#include "base/Random.h"
#include "network/Talk.h"
#include "protocol/task.h"
#include "ui/effects/UIEffectManager.h"

void PersonTaskBook::PlayPicture(Node& anchor) {
  constexpr int pictures[] = {UIEffectResId::EffectId_DailyTaskPersonBookDian1,
                              UIEffectResId::EffectId_DailyTaskPersonBookDian2,
                              UIEffectResId::EffectId_DailyTaskPersonBookDian3};
  // The indexes run from 0 to 2, so this relies on Random::Int leaving out its upper bound.
  UIEffectManager::PlayEffectImmediate(pictures[Random::Int(0, std::size(pictures))], &anchor);
}

void PersonTaskBook::Accept() {
  constexpr int alone = 1;
  Tell(msg::CSAcceptDailyLoopTask{.taskType = alone});
}
