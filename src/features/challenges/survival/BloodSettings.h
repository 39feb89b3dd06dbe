#pragma once
#include <string>

#include "base/maths/Color.h"

// What the tables set for the survival challenge.
enum class BloodSetting {
  FewestChapters = 1,  // that the list shows
  ChaptersAhead,       // of the one that can be fought
  ChapterTitle,
  ActivityTime,
  FightsMask,
  FightsColor,
  FallenMask,
  FallenColor,
  NoHealthTip,
  NoResetLeft,
  FreeReset,
  PaidReset,
  OtherChapterTip,
  EmptyPartyTip,
  SweepQuestion
};

namespace blood {
std::string TextOf(BloodSetting setting);  // empty where the table lacks it
int NumberOf(BloodSetting setting);
Color ColorOf(BloodSetting setting);
int ChapterCount();
}
