/*
 * Shows one chapter on the wheel, dark while it is closed or still to be greeted. Open stores the
 * chapter and paints the cell. A greeting starts from the panel, which marks the cell in the
 * middle and lets it shine, then sends an event that takes the open cells through
 * EventCheckEffect. The mark in the preferences keeps the greeting from repeating, and
 * isFirstPassChapter in the chapter's data keeps the cell dark until then.
 */
#include "features/copies/main_copy/RollCellData.h"

#include "base/Format.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "data/progress/ChapterData.h"
#include "engine/device/Preferences.h"
#include "features/copies/Events.h"
#include "framework/events/EventManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<RollCellData> rollCellDataEntry{"RollCellData"};

// Also while the cell is out of view: a chapter is greeted once, seen or not.
void RollCellData::OnCreate() {
  HideEffect();
  On(CommonEvent::ON_DailyActivityPlayEffect, &RollCellData::EventCheckEffect);
}

void RollCellData::Open(bool open, Chapter chapter) {
  isOpen = open;
  chapterData = std::move(chapter);
  image.SetActive(chapterData != nullptr);
  if (!chapterData) return;
  node.SetName(std::to_string(chapterData->showIndex));
  content = std::string(chapterData->chapterName);
  ShowPicture(*chapterRollBg, TextureType::BG_PICTURE, chapterData->chapterIcon);
  Shade(!isOpen || chapterData->isFirstPassChapter);
}

void RollCellData::Shade(bool isDark) {
  constexpr Color closed{0.565f, 0.565f, 0.565f, 1};
  if (RawImage* picture = chapterRollBg->Picture()) picture->SetColor(isDark ? closed : Color::white);
}

void RollCellData::OpenPassChapterEffect() {
  if (chapterData) chapterData->isFirstPassChapter = false;
  Shade(false);
  // The flag and the colour change for a hidden cell as well; only the shine needs an active one.
  if (IsActive()) Run(ShineFor(3));
}

Routine RollCellData::ShineFor(float seconds) {
  effect.SetActive(true);
  co_await Seconds(seconds);
  HideEffect();
}

bool RollCellData::MarkOpened(Difficulty diff) {
  if (!chapterData) return false;
  // Player, chapter and difficulty are all in the key, so easy and hard are greeted separately,
  // and so are two players on one device.
  const auto key = fmt::format("SweepChapter_{}_{}_{}", Me().playerId, chapterData->chapterId, text::Of(diff));
  if (!ThePreferences().Text(key).empty()) return false;
  ThePreferences().Set(key, std::string("1"));
  return true;
}

// A chapter whose hard sections have opened was greeted before, and only stops being dark.
void RollCellData::EventCheckEffect(Difficulty diff) {
  // The panel passes open as true only along with a chapter, so past this line chapterData is set.
  if (!isOpen) return;
  if (MarkOpened(diff)) return OpenPassChapterEffect();
  chapterData->isFirstPassChapter = false;
  Shade(false);
}

void RollCellData::ClickImage() {
  if (chapterData) EventManager::TriggerEvent(CommonEvent::ON_SweepRaid_ChapterItemClick, chapterData->showIndex, 0);
}

template ClassInfo& ClassInfo::Of<RollCellData>();
