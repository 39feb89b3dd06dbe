/*
 * Fills and updates the rows for a chapter's entries, either as rows that take a press or as a
 * plain list of the chosen ones. A press does not repaint its row: it goes to the selected chapter
 * through SetEntry, and the row changes once RefreshEntry hands it the entry again. SetEntryData
 * has to come before RefreshEntry, because it stores the type and shows the cells that
 * RefreshEntry pairs with the entries by position.
 */
#include "features/copies/ultimate/UCEntry.h"

#include "common/Sounds.h"
#include "data/player/PlayerData.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "framework/effects/CommonEffectManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

using enum UltimateChapter::EntryType;

static Class<UCEntry> uCEntryEntry{"UCEntry"};
static Class<UCEntryGroup> uCEntryGroupEntry{"UCEntryGroup"};

// Turns a missing list into an empty one, so that the callers can show or walk it without a null
// check.
static UltimateChapter::Entries EntriesOf(const UltimateChapter& chapter, UltimateChapter::EntryType type) {
  const auto* entries = chapter.GetEntryList(type);
  return entries ? *entries : UltimateChapter::Entries();
}

void UCEntry::SetData(const Entry& entry, EntryType entryType) {
  type = entryType;
  entryBtn->SetInteractable(false);
  Desc = std::string(entry.Desc);
  NumTxt.SetActive(type == NonMutuallyExclusive);
  NumTxt = fmt::format("{}", entry.Value);
}

void UCEntry::SetData(const Entry& entry, EntryType entryType, int position) {
  SetData(entry, entryType);
  // A highlight still waiting from an earlier use of this row would otherwise light the background
  // after it was set below.
  DelayTask.Stop();
  entryBtn->SetInteractable(type != MutuallyExclusive);
  Index = position;
  // Has to be set before the calls of IsLocked further down, which compare the player's level with
  // it.
  minimumLevel = entry.MinimumLevel;
  LastSelectState = entry.Selected;
  SelectedObj.SetActive(entry.Selected);
  SelectedBgObj.SetActive(entry.Selected && type != MutuallyExclusive);
  BgObj.SetActive(position % 2 == 1);
  ToggleDisplay.SetActive(type != MutuallyExclusive && !IsLocked());
  LockObj.SetActive(IsLocked());
  ConditionObj.SetActive(type == MutuallyExclusive);
}

bool UCEntry::IsLocked() const { return Me().level < minimumLevel; }

void UCEntry::RefreshState(const Entry& entry) {
  constexpr float effDelay = 0.25f;
  // Stores the new state and compares it with the old one in one step. Rows whose state did not
  // change stop here, so refreshing a whole group plays the effect and sound just for rows that
  // were newly chosen.
  if (std::exchange(LastSelectState, entry.Selected) == entry.Selected) return;
  DelayTask.Stop();
  SelectedObj.SetActive(entry.Selected);
  if (!entry.Selected) return SelectedBgObj.SetActive(false);
  if (type == Difficult) return SelectedBgObj.SetActive(true);
  // The selection mark is already shown; the background follows 0.25 seconds later. Taking the
  // entry off within that time stops the task above, so the background stays dark.
  DelayTask = Run(Highlight(effDelay));
  light = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::UltimateChallenge_EntrySelect, &node);
  CommonMethod::PlayUIAudio("ui_select01");
}

Routine UCEntry::Highlight(float delay) {
  co_await Seconds(delay);
  SelectedBgObj.SetActive(true);
}

void UCEntry::OnClickEntry() {
  // A locked row still takes the press, so that the tip can name the level it needs.
  if (IsLocked()) return Tip(T("UltimateChallengeRankEntryUnlock", minimumLevel));
  if (const auto chapter = Data<UltimateChallengeData>().CurSelectedChapter())
    chapter->SetEntry(type, Index, !LastSelectState);
}

void UCEntryGroup::SetEntryData(const UltimateChapter& chapter, UltimateChapter::EntryType entryType) {
  EntryType = entryType;
  EntryPrefab.Show(EntriesOf(chapter, entryType), [=](UCEntry& cell, const UltimateChapter::Entry& entry, int index) {
    cell.SetData(entry, entryType, index);
  });
}

void UCEntryGroup::SetCopyEntryData(const UltimateChapter& chapter, UltimateChapter::EntryType entryType) {
  // Filtering shifts the positions, so they no longer match the chapter's list. The overload
  // without a position is used, which also leaves the button off.
  EntryPrefab.Show(All(EntriesOf(chapter, entryType), &UltimateChapter::Entry::Selected),
                   [=](UCEntry& cell, const UltimateChapter::Entry& entry) { cell.SetData(entry, entryType); });
}

void UCEntryGroup::RefreshEntry(const UltimateChapter& chapter) {
  const auto entries = EntriesOf(chapter, EntryType);
  const auto cells = EntryPrefab.Shown();
  // The shorter of the two lists sets the end, so a chapter with more or fewer entries than shown
  // cells is not read out of range.
  for (size_t i = 0; i < std::min(cells.size(), entries.size()); ++i) cells[i]->RefreshState(entries[i]);
}

template ClassInfo& ClassInfo::Of<UCEntry>();
template ClassInfo& ClassInfo::Of<UCEntryGroup>();
