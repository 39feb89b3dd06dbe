/*
 * Declares the cell of one chapter, which shows whether the chapter is open and passes presses on
 * with the chapter's row. The owner calls SetData and sets both callbacks, then uses Select for a
 * plain mark or PlayUIEffect for one that may celebrate.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Plate.h"
#include "ui/icons/CommonIcon.h"

struct ActivityCopyType;
struct TableActivityRaidChapter;

// One chapter of an activity copy. When it is first reached, that is celebrated once.
class ActivityRaidChapterCell : public Component {
 public:
  void SetData(const ActivityCopyType& kind, const TableActivityRaidChapter& row, bool isUnlocked);
  void Select(bool isSelected);
  void PlayUIEffect(bool isPlayEffect);
  bool IsUnlock() const { return isUnlock; }
  // Gives 0 before SetData.
  int ChapterId() const;

  Callback<void(const TableActivityRaidChapter&)> onClick, onRewards;

  static void ForgetEffect(int chapterId);  // it is celebrated again

 private:
  void OnEffectShowCallback();
  // Needs SetData before it, as the row is passed on by reference.
  void Click() { onClick(*raidChapter); }
  void ShowRewards() { onRewards(*raidChapter); }

  Ui<Button> card{this, "card", &ActivityRaidChapterCell::Click};
  Ui<Button> rewardBtn{this, "rewardBtn", &ActivityRaidChapterCell::ShowRewards};
  Ui<TextureKit> rewardIcon{this, "rewardIcon"};
  Ui<Text> difficultyText{this, "difficultyText"}, limitText{this, "limitText"};
  // A Plate, because its paint changes with the kind: Lit for timed ones, Chosen for the others.
  Ui<Plate> select{this, "select"};
  Ui<Node> locked{this, "locked"}, reached{this, "reached"};
  const TableActivityRaidChapter* raidChapter = nullptr;
  // Copied in SetData, so that Select can work without the kind.
  bool isUnlock = false, isTimed = false;
};
extern template ClassInfo& ClassInfo::Of<ActivityRaidChapterCell>();
