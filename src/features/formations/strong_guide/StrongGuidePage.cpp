#include "features/formations/strong_guide/StrongGuidePage.h"

#include "features/formations/strong_guide/GuideTarget.h"
#include "features/formations/strong_guide/TableStrongGuideBlo.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<StrongGuidePage> strongGuidePageEntry{"StrongGuidePage"};
static Class<StrongGuideCell> strongGuideCellEntry{"StrongGuideCell"};
static Class<GuideTargetCell> guideTargetCellEntry{"GuideTargetCell"};

static std::string WithLineBreaks(std::string_view words) { return text::Replace(words, "\\n", "\n"); }

void GuideTargetCell::SetData(const TableStrongGuideTarget& row, Callback<void(int)> clicked) {
  targetID = row.targetID;
  clickTargetItem = std::move(clicked);
  nameText = WithLineBreaks(row.strongGuideName);
  textText = WithLineBreaks(row.explanatoryText);
}

void StrongGuideCell::SetData(const TableStrongGuide& row, Callback<void(int)> pressed, Callback<void(int)> followed) {
  strongGuideId = row.strongGuideID;
  clicked = std::move(pressed);
  followTarget = std::move(followed);
  titleText = WithLineBreaks(row.strongGuideName);
  if (!row.leftIcon.empty()) leftImage = row.leftIcon;
  rightImage.SetActive(!row.rightIcon.empty());
  rightImage = row.rightIcon;
  Unfold(false);
}

void StrongGuideCell::Unfold(bool value) {
  const auto targets = TableStrongGuideBlo::GetTableStrongGuideTargetList(strongGuideId);
  const bool isOpen = value && !targets.empty();
  arrow.SetActive(!isOpen);
  arrowOpen.SetActive(isOpen);
  targetRoot.SetActive(isOpen);
  if (isOpen)
    targetItem.Show(targets, [&](GuideTargetCell& cell, const auto& target) { cell.SetData(*target, followTarget); });
}

void StrongGuidePage::DoOpen() {
  QXPage::DoOpen();
  curClickIndex = -1;
  ShowCategory();
}

void StrongGuidePage::ClickBtn(int typeId) {
  curClickIndex = curClickIndex == typeId ? -1 : typeId;
  ShowCategory();
}

// The others go, so that the chosen one takes the first place and its entries the rest.
void StrongGuidePage::ShowCategory() {
  const bool isOpen = curClickIndex != -1;
  for (int i = 0; i < tabs.Count(); ++i) tabs[i].node.SetActive(!isOpen || i + 1 == curClickIndex);
  content.SetActive(isOpen);
  if (!isOpen) return;
  UGUITweenAlpha::Begin(*content, 0.3f, 1).from = 0;
  const auto guides = TableStrongGuideBlo::GetAllStrongGuides(curClickIndex);
  if (guides.empty()) return;
  unfolded = -1;
  StrongGuideItem.Show(guides, [this](StrongGuideCell& cell, const auto& row) {
    cell.SetData(*row, {this, &StrongGuidePage::Refresh}, {this, &StrongGuidePage::ClickTargetItem});
  });
}

void StrongGuidePage::Refresh(int guideId) {
  if (TableStrongGuideBlo::GetTableStrongGuideTargetList(guideId).empty()) return;
  unfolded = unfolded == guideId ? -1 : guideId;
  for (const auto& cell : StrongGuideItem.Shown()) cell->Unfold(cell->strongGuideId == unfolded);
}

void StrongGuidePage::ClickTargetItem(int targetId) {
  const auto* target = TableStrongGuideBlo::GetTableStrongGuideTarget(targetId);
  if (target && GuideTarget::Follow(*target) == GuideTarget::Way::Walk) Close();
}
