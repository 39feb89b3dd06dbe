#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/copies/ultimate/UltimateChapter.h"
#include "framework/effects/CommonEffect.h"
#include "framework/effects/EffectInPlace.h"

// A difficulty, or what makes the fight of a chapter harder. A press chooses it, or takes it off.
class UCEntry : public Component {
 public:
  using Entry = UltimateChapter::Entry;
  using EntryType = UltimateChapter::EntryType;

  void SetData(const Entry& entry, EntryType type, int position);
  void SetData(const Entry& entry, EntryType type);  // only tells of it
  void RefreshState(const Entry& entry);

 private:
  void OnClickEntry();
  bool IsLocked() const;
  Routine Highlight(float delay);

  Ui<Button> entryBtn{this, "entryBtn", &UCEntry::OnClickEntry};
  Ui<Node> SelectedObj{this, "SelectedObj"}, SelectedBgObj{this, "SelectedBgObj"}, ConditionObj{this, "ConditionObj"};
  Maybe<Node> BgObj{this, "BgObj"};  // of every other row
  Maybe<Node> ToggleDisplay{this, "ToggleDisplay"}, LockObj{this, "LockObj"};
  Ui<Text> Desc{this, "Desc"}, NumTxt{this, "NumTxt"};

  EntryType type{};
  int Index = 0, minimumLevel = 0;
  bool LastSelectState = false;
  Running DelayTask;
  EffectInPlace<CommonEffect> light;
};
extern template ClassInfo& ClassInfo::Of<UCEntry>();

// All entries of one type.
class UCEntryGroup : public Component {
 public:
  void SetEntryData(const UltimateChapter& chapter, UltimateChapter::EntryType entryType);
  void SetCopyEntryData(const UltimateChapter& chapter, UltimateChapter::EntryType entryType);  // the chosen ones
  void RefreshEntry(const UltimateChapter& chapter);

 private:
  Cell<UCEntry> EntryPrefab{this, "EntryPrefab"};
  UltimateChapter::EntryType EntryType{};
};
extern template ClassInfo& ClassInfo::Of<UCEntryGroup>();
