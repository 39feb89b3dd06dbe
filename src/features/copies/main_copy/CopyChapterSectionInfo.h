#pragma once
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

class ChapterSweepSectionData;

// A condition that earns a star.
class CopyChapterSectionStarItem : public Component {
 public:
  void Init(bool isComplete, const std::string& condition);

 private:
  Ui<Node> starOn{this, "starOn"}, starOff{this, "starOff"};
  Ui<Text> descLabel{this, "descLabel"};
};
extern template ClassInfo& ClassInfo::Of<CopyChapterSectionStarItem>();

// A page in the book of sections: what a section asks for and drops, and the ways to fight it or to sweep it.
class CopyChapterSectionInfo : public Component {
 public:
  Callback<bool()> isBusy;                                     // presses do nothing meanwhile
  Callback<void(int)> addTimes;                                // hears how many more fights there are
  void Refresh(std::shared_ptr<ChapterSweepSectionData> ucs);  // none: a blank page
  void RefreshTimes();

 private:
  void ShowDrops();
  int TimesLeft() const;
  void OnFightBtnClick();
  void OnSweepBtnClick();
  Routine Sweep();

  UiList<CopyChapterSectionStarItem> starItems{this, "starItems"};
  Cell<CommonIcon> items{this, "items"};
  Ui<Text> leftTimeLabel{this, "leftTimeLabel"}, episeDes{this, "episeDes"};
  Ui<Button> sweepBtn{this, "sweepBtn", &CopyChapterSectionInfo::OnSweepBtnClick};
  Ui<Button> fightBtn{this, "fightBtn", &CopyChapterSectionInfo::OnFightBtnClick};
  std::shared_ptr<ChapterSweepSectionData> curSection;
};
extern template ClassInfo& ClassInfo::Of<CopyChapterSectionInfo>();
