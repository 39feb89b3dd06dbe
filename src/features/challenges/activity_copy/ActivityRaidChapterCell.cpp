/*
 * Draws one chapter and celebrates it the first time it is selected with an effect. SetData must
 * come first, as it stores the row and the flags that Select and PlayUIEffect read. Whether a
 * chapter has been celebrated is kept in the device's preferences, so it outlasts the cell and the
 * page.
 */
#include "features/challenges/activity_copy/ActivityRaidChapterCell.h"

#include "base/Text.h"
#include "common/Sounds.h"
#include "data/items/ItemLooks.h"
#include "engine/device/Preferences.h"
#include "features/challenges/activity_copy/ActivityCopyType.h"
#include "tables/TableActivityRaidChapter.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/ShowPicture.h"

using namespace UIEffectResId;

static Class<ActivityRaidChapterCell> activityRaidChapterCellEntry{"ActivityRaidChapterCell"};

// Chapter 12 gives "PassRaidChapterId12". Reading, writing and removing share this key, so
// changing it would make old celebrations play again.
static std::string Celebrated(int chapterId) { return fmt::format("PassRaidChapterId{}", chapterId); }

void ActivityRaidChapterCell::ForgetEffect(int chapterId) { ThePreferences().Remove(Celebrated(chapterId)); }

void ActivityRaidChapterCell::SetData(const ActivityCopyType& kind, const TableActivityRaidChapter& row,
                                      bool isUnlocked) {
  // Only the address is kept, so the row must outlive the cell.
  raidChapter = &row;
  isUnlock = isUnlocked;
  isTimed = kind.isTimed;
  // Just the first item supplies the picture; with no items the icon is left as it was.
  if (const auto shown = First(CommonMethod::ParseItemBase(row.showItems))) {
    const auto look = CommonMethod::IconParse(shown->id, shown->type);
    ShowPicture(*rewardIcon, look.type, look.iconName);
  }
  difficultyText = std::string(row.difficulty);
  limitText = text::Trim(T("ActivityCopyOpenLv", row.limitLevel));
  locked.SetActive(!isUnlock);
  select = isTimed ? theme::Paint::Lit : theme::Paint::Chosen;  // there the next chapter follows a victory
  // Comes after the flags are set, since Select reads them, and clears a selection left from
  // earlier data.
  Select(false);
}

int ActivityRaidChapterCell::ChapterId() const { return FieldOr(raidChapter, &TableActivityRaidChapter::chapterId, 0); }

// In a timed copy the chapters that were reached stay lit.
void ActivityRaidChapterCell::Select(bool isSelected) {
  // A locked chapter stays unmarked even when it is asked to be selected.
  select.SetActive(isSelected && isUnlock);
  reached.SetActive(isTimed && isUnlock);
}

void ActivityRaidChapterCell::PlayUIEffect(bool isPlayEffect) {
  if (!isUnlock) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("ActivityCopyClickTip");
  const std::string celebrated = Celebrated(raidChapter->chapterId);
  // No effect is wanted or it has been seen: the chapter is selected at once.
  if (!isPlayEffect || ThePreferences().Text(celebrated) == "true") return Select(true);
  CommonMethod::PlayUIAudio("AFuben_difficultUnlock");
  const int effect = isTimed ? EffectId_ActivityCopy_Unlock02 : EffectId_ActivityCopy_Unlock01;
  UIEffectManager::PlayEffectImmediate(effect, &node);
  // Noted before the delay, so the celebration is not repeated even if the cell goes before the
  // callback comes.
  ThePreferences().Set(celebrated, std::string("true"));
  // The effect gets a tenth of a second before the selection appears.
  CallLater(0.1f, {this, &ActivityRaidChapterCell::OnEffectShowCallback});
}

void ActivityRaidChapterCell::OnEffectShowCallback() { Select(true); }

template ClassInfo& ClassInfo::Of<ActivityRaidChapterCell>();
