/*
 * Turns table rows into the two-page spreads of a handbook. Opening counts the rows, fills the
 * first spread and then hides it for 1.2 seconds while the opening effect plays. The previous and
 * next buttons go through RefreshInfo, which hides the button that would lead past either end.
 */
#include "features/union_fight/pages/help/UFCommandHelpPage.h"

#include "base/Text.h"
#include "queries/TableUnionInfoBlo.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<UFCommandHelpPage> ufCommandHelpPageEntry{"UFCommandHelpPage"};
static Class<UFHandbookSide> ufHandbookSideEntry{"UFHandbookSide"};

void UFHandbookSide::Show(bool isText, std::string_view contents, int number, int count) {
  // Pictures are separated by semicolons; one goes on top, two fill both places, and three or more
  // show none.
  const auto pictures = isText ? std::vector<std::string_view>() : text::Split(contents, ";");
  const bool hasPictures = pictures.size() == 1 || pictures.size() == 2;
  text.SetActive(isText);
  if (isText) text = TableTextBlo::TransferText(contents);
  topPic.SetActive(hasPictures);
  bottomPic.SetActive(pictures.size() == 2);
  if (hasPictures) topPic = pictures[0];
  if (pictures.size() == 2) bottomPic = pictures[1];
  pageNum = fmt::format("{}/{}", number, count);
}

void UFCommandHelpPage::DoOpen() {
  QXPage::DoOpen();
  pageCount = static_cast<int>(std::ranges::distance(tableUnionCommandHelpDao.CacheList()));
  RefreshInfo(0);
  Run(Open());
}

Routine UFCommandHelpPage::Open() {
  content.SetActive(false);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_DailyTaskDetailOpen, effectParent);
  co_await Seconds(1.2f);
  content.SetActive(true);
}

void UFCommandHelpPage::RefreshInfo(int index) {
  const auto* row = TableUnionInfoBlo::GetCommandHelp(index);
  // Without a row the spread and currIndex stay as they were.
  if (!row) return;
  currIndex = index;
  title = std::string(row->currNameIndex);
  previousObj.SetActive(index > 0);
  nextObj.SetActive(index < pageCount - 1);
  // A row holds two pages: index 1 of 3 rows shows 3/6 and 4/6.
  left->Show(row->isLeftText == 1, row->leftIndex, 2 * index + 1, 2 * pageCount);
  right->Show(row->isRightText == 1, row->rightIndex, 2 * index + 2, 2 * pageCount);
}
