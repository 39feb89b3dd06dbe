/*
 * Shows advice in steps: the categories, the guides of one category, and the targets of one guide.
 * The state lies in place: a tab changes the category, a guide's header the unfolded id, and both
 * ways end in UnfoldChosen, which folds the cells to match and stores place in the page's
 * parameters. The cells only report ids through callbacks; the page finds the target's row and
 * lets GuideTarget follow it.
 */
#include "features/formations/strong_guide/StrongGuidePage.h"

#include "features/formations/strong_guide/GuideTarget.h"
#include "features/formations/strong_guide/TableStrongGuideBlo.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<StrongGuidePage> strongGuidePageEntry{"StrongGuidePage"};
static Class<StrongGuideCell> strongGuideCellEntry{"StrongGuideCell"};
static Class<GuideTargetCell> guideTargetCellEntry{"GuideTargetCell"};

// Table texts write a line break as a backslash and an n.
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
}

void StrongGuideCell::Unfold(bool value) {
  const auto targets = TableStrongGuideBlo::GetTableStrongGuideTargetList(strongGuideId);
  // A guide without targets stays folded even when it is the chosen one.
  const bool isOpen = value && !targets.empty();
  arrow.SetActive(!isOpen);
  arrowOpen.SetActive(isOpen);
  targetRoot.SetActive(isOpen);
  if (isOpen)
    targetItem.Show(targets, [&](GuideTargetCell& cell, const auto& target) { cell.SetData(*target, followTarget); });
}

void StrongGuidePage::DoOpen() {
  QXPage::DoOpen();
  place = Params().GetOr(Place());  // a talk may lead here, too, and gives a text
  ShowCategory();
}

void StrongGuidePage::ClickBtn(int typeId) {
  // A whole new Place also sets unfolded back to -1, so each category starts folded. Pressing 2
  // while 2 is open gives -1.
  place = {.category = place.category == typeId ? -1 : typeId};
  ShowCategory();
}

// The others go, so that the chosen one takes the first place and its entries the rest.
void StrongGuidePage::ShowCategory() {
  const bool isOpen = place.category != -1;
  // Tabs count from 0, categories from 1: with category 2 open only the tab at i = 1 stays.
  for (int i = 0; i < tabs.Count(); ++i) tabs[i].node.SetActive(!isOpen || i + 1 == place.category);
  content.SetActive(isOpen);
  if (isOpen) {
    UGUITweenAlpha::Begin(*content, 0.3f, 1).from = 0;
    const auto guides = TableStrongGuideBlo::GetAllStrongGuides(place.category);
    if (!guides.empty())
      StrongGuideItem.Show(guides, [this](StrongGuideCell& cell, const auto& row) {
        cell.SetData(*row, {this, &StrongGuidePage::Refresh}, {this, &StrongGuidePage::ClickTargetItem});
      });
  }
  UnfoldChosen();
}

void StrongGuidePage::UnfoldChosen() {
  // Every shown cell is told, so the one that was open before folds again.
  for (const auto& cell : StrongGuideItem.Shown()) cell->Unfold(cell->strongGuideId == place.unfolded);
  SetParams(place);  // for when the page comes back
}

void StrongGuidePage::Refresh(int guideId) {
  if (TableStrongGuideBlo::GetTableStrongGuideTargetList(guideId).empty()) return;
  place.unfolded = place.unfolded == guideId ? -1 : guideId;
  UnfoldChosen();
}

void StrongGuidePage::ClickTargetItem(int targetId) {
  const auto* target = TableStrongGuideBlo::GetTableStrongGuideTarget(targetId);
  // Only a walk closes the page; after a refused target the advice stays in view.
  if (target && GuideTarget::Follow(*target) == GuideTarget::Way::Walk) Close();
}
