/*
 * Turns the sections of one chapter into a column of tabs and reports a chosen tab as its index.
 * RefreshButton fills the column with unselected tabs and then runs its callback, in which the
 * caller chooses one. A press goes through ClickTab, which finds the tab's index, to ClickButton,
 * which repaints the column and calls clickAction. Both clickAction and isBusy have to be set
 * before the first press.
 */
#include "features/copies/main_copy/CopySectionSelectCenter.h"

#include "base/Format.h"
#include "data/progress/ChapterData.h"
#include "ui/tweens/UGUITweens.h"

static Class<CopySectionTab> copySectionTabEntry{"CopySectionTab"};
static Class<CopySectionSelectCenter> copySectionSelectCenterEntry{"CopySectionSelectCenter"};

void CopySectionTab::SetSelected(bool isSelected) { face = isSelected ? theme::Paint::Ribbon : theme::Paint::Card; }

void CopySectionTab::SlideIn(Callback<void()> then) {
  constexpr Vec3 aside{105, 0, 0};
  auto& slide = Tweener::Begin<UGUITweenPosition>(face->node, aside, Vec3::zero, 0.5f, 0, EaseMethod::Linear,
                                                  Tweener::Style::Once);
  slide.SetOnFinished(std::move(then));
}

void CopySectionSelectCenter::RefreshButton(const ChapterData& chapter, msg::EpisodeDifficulty diff, int huaNum,
                                            bool isNewSection, Callback<void()> refreshFinish) {
  std::vector<std::string_view> names;
  // A count of 0 still asks for section 0, so such a chapter gets one tab; a count of 3 asks for
  // 0, 1 and 2.
  for (int i = 0; i < (huaNum == 0 ? 1 : huaNum); ++i) {
    const auto section = chapter.GetSweepSectionData(diff, i);
    if (!section) {
      Log::Error("chapter {} has no section {} that is {}", chapter.chapterId, i + 1, text::Of(diff));
      break;
    }
    names.push_back(section->sweepName);
  }
  tab.Show(names, [this](CopySectionTab& each, std::string_view name, int index) {
    each.node.SetName(fmt::format("1_{}", index));  // guides find it by that
    each.SetName(name);
    each.SetSelected(false);
    each.clicked = {this, &CopySectionSelectCenter::ClickTab};
  });
  // Without a tab there is nothing to slide and no last element to take, so the callback then runs
  // at once.
  if (isNewSection && !names.empty()) {
    tab.Shown().back()->SlideIn(std::move(refreshFinish));
  } else {
    refreshFinish();
  }
}

void CopySectionSelectCenter::ClickButton(int index, bool isTriggerTween) {
  const auto tabs = tab.Shown();
  // An index that matches no tab leaves them all unselected, and clickAction is still called with
  // it.
  for (int i = 0; i < std::ssize(tabs); ++i) tabs[i]->SetSelected(i == index);
  clickAction(index, isTriggerTween);
}

void CopySectionSelectCenter::ClickTab(CopySectionTab& clicked) {
  if (isBusy()) return;
  const auto tabs = tab.Shown();
  const auto found = std::ranges::find(tabs, &clicked, &Handle<CopySectionTab>::Get);
  if (found != tabs.end()) ClickButton(static_cast<int>(found - tabs.begin()), true);
}

template ClassInfo& ClassInfo::Of<CopySectionTab>();
template ClassInfo& ClassInfo::Of<CopySectionSelectCenter>();
