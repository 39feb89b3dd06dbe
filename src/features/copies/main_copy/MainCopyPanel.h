/*
 * Holds together the wheel, the difficulty buttons, the section tabs, the star panel and the book,
 * so that they show the same chapter and difficulty. The children do not know each other: they
 * report through callbacks bound in OnCreate, and the panel passes the change on. openParam is
 * read when the raid info arrives, so it has to be set by then to steer the opening.
 */
#pragma once
#include "features/copies/main_copy/CopyPlace.h"
#include "features/copies/main_copy/CopySectionSelectCenter.h"
#include "features/copies/main_copy/DragRoll.h"
#include "features/copies/main_copy/HardMode.h"
#include "features/copies/main_copy/SweepStartPanel.h"
#include "ui/book/AutoFlipStandlone.h"
#include "ui/pages/SubContentBase.h"

class ChapterData;

// The chapters of the main copy on their wheel, and the sections of the one in the middle: a tab for each, and a page
// in a book.
class MainCopyPanel : public SubContentBase {
 public:
  using Difficulty = msg::EpisodeDifficulty;

  void OnCreate() override;
  void OnShowTab() override;
  void ReShowTab() override;
  void CloseTab() override;
  // While this is set, arriving reward info does not open the star panel.
  void OnOpenCoverPage() override { isCovered = true; }
  void OnRemoveCoverPage() override;
  void RefreshFightTimes();
  void ComeToRest();  // a story may have taken the wheel out of the player's hand

  CopyPageParam openParam;

 private:
  using Chapter = std::shared_ptr<ChapterData>;
  using Status = OneChapterItemStatus;
  // One opening: where the wheel stands first, where it goes, and the facts that decide between a
  // swing, a smooth turn and a greeting.
  struct Move {
    Status start, target;
    bool passesSection = false, opensChapter = false, isFirstOpen = false;
  };

  // Where it goes.
  void SCGetRaidInfoHandle();
  Move GetDragRollInitData(const CopyPlace& place);
  Routine OpenTargetChapter(Move move);
  // The chapter counts from 1 and the section from 0; the difficulty is taken from Memory().
  void OpenInterruptedCall(int chapterId, int section);
  void OnChapterItemClick(int chapterIndex, int section);
  void HardModeSelect(Difficulty mode);

  // What it shows there.
  void RefreshSelection(const Status& status);
  void RefreshMainPanel();
  void SetDiffcultyStatus(Difficulty diff);
  void HardEffect(bool isHard);
  void RefreshSectionInfo(int index, bool isTriggerTween);
  void InitBook();
  void RefreshSection(Node& page, int index);
  void UpdateChapter(RollCellData& cell, int page);
  void EffectPlay(RollCellData& cell);
  void UpdateChapterTitle(int page);

  void BuyChallengeTime();
  void AddTimes(int count);
  void ClickFormation();
  void ClickUnionSupport();

  Ui<DragRoll> dragRoll{this, "dragRoll"};
  Ui<HardMode> hardModeSelect{this, "hardModeSelect"};
  Ui<CopySectionSelectCenter> huaSelectCenter{this, "huaSelectCenter"};
  Ui<SweepStartPanel> sweepStarPanel{this, "sweepStarPanel"};
  Ui<BookStandLone> book{this, "book"};
  Ui<AutoFlipStandlone> autoFlip{this, "autoFlip"};
  Ui<TextureKit> bgImage{this, "bgImage"};
  Ui<Node> hardEffect{this, "hardEffect"}, hardDisappear{this, "hardDisappear"};
  Ui<Text> leftTimeLabel{this, "leftTimeLabel"}, chapterNumber{this, "chapterNumber"}, ChapterName{this, "ChapterName"};
  Ui<Button> buyBtn{this, "buyBtn", &MainCopyPanel::BuyChallengeTime};
  Ui<Button> formationBtn{this, "formationBtn", &MainCopyPanel::ClickFormation};
  Ui<Button> teamBtn{this, "teamBtn", &MainCopyPanel::ClickUnionSupport};

  // Null until the wheel has selected a chapter, so what can run earlier tests it first.
  Chapter _curChapter;
  // Starts at EASY whatever Memory() holds; SetDiffcultyStatus brings the two together.
  Difficulty _curDifficultyP = Difficulty::EASY;
  std::optional<std::pair<int, Difficulty>> bookOf;  // the chapter, and how hard
  bool isCovered = false;
  // Runs from the raid info until the wheel has been given its target; ComeToRest does nothing
  // meanwhile.
  Running setting;
};
extern template ClassInfo& ClassInfo::Of<MainCopyPanel>();
