/*
 * Builds the chain of chapters, two to a row, and handles clicks on them. GetDatas turns table
 * rows and the state of BloodNetwork into plain data, RefreshUI cuts that into pairs, and each row
 * hands its pair to two cards. A click changes only the selected chapter and sends an event, so
 * the redraw is left to those who listen.
 */
#include "features/challenges/survival/BloodChapterListview.h"

#include "common/UICommonMethod.h"
#include "features/challenges/Events.h"
#include "features/challenges/survival/BloodNetwork.h"
#include "features/challenges/survival/BloodSettings.h"
#include "framework/events/EventManager.h"
#include "tables/TableBloodChapter.h"
#include "ui/pictures/ShowPicture.h"

static Class<BloodChapterListview> bloodChapterListviewEntry{"BloodChapterListview"};
static Class<BloodChapterListviewItemGroup> bloodChapterListviewItemGroupEntry{"BloodChapterListviewItemGroup"};
static Class<BloodChapterListviewItem> bloodChapterListviewItemEntry{"BloodChapterListviewItem"};

void BloodChapterListviewItem::SetData(const BloodChapterListviewItemData& value) {
  chapterId = value.chapterId;
  ShowPicture(*BG, TextureType::BLOODYFIGHT, value.BG);
  ShowFace(*hero, value.hero);
  titleNum = text::Format(blood::TextOf(BloodSetting::ChapterTitle), chapterId);
  finish.SetActive(value.finish);
  boss.SetActive(value.boss);
  mask.SetActive(value.mask);
  selectLight.SetActive(value.selectLight);
}

void BloodChapterListviewItem::PlayEffect() {
  // Switching the node off first makes the effect start anew, even if it is still on from the last
  // time.
  effect.SetActive(false);
  effect.SetActive(true);
}

void BloodChapterListviewItem::OnClickThis() {
  auto& state = BloodNetwork::Instance();
  // While a fight is running the selection must not move, so the click is dropped.
  if (state.isFighting) return;
  state.selectChapterId = chapterId;
  EventManager::TriggerEvent(CommonEvent::Blood_ChangeChapter);
}

void BloodChapterListviewItemGroup::Show(std::span<const BloodChapterListviewItemData> chapters) {
  for (size_t i = 0; i < 2; ++i) {
    auto& item = ItemOf(static_cast<int>(i));
    // An odd number of chapters leaves the second place of the last row empty, and its card is
    // hidden.
    item.node.SetActive(i < chapters.size());
    if (i < chapters.size()) item.SetData(chapters[i]);
  }
}

std::vector<BloodChapterListviewItemData> BloodChapterListview::GetDatas() {
  const auto& state = BloodNetwork::Instance();
  // This one number decides the state of each card: with 4 next, chapter 3 is finished, 4 is open
  // and 5 is masked.
  const int next = state.canFightChapterId();
  // With at least 6 chapters and 3 ahead, a next chapter of 2 shows 6, and one of 10 shows 13. The
  // table may end sooner.
  const int seen =
      std::max(blood::NumberOf(BloodSetting::FewestChapters), next + blood::NumberOf(BloodSetting::ChaptersAhead));
  std::vector<BloodChapterListviewItemData> chapters;
  // The count for take must not be negative, hence the lower bound of 0.
  for (const auto* row : tableBloodChapterDao.CacheList() | std::views::take(std::max(seen, 0))) {
    chapters.push_back({.BG = row->bgImage,
                        .hero = row->bossImage,
                        .finish = next > row->id,
                        .boss = row->isBoss == 1,
                        .mask = row->id > next,
                        .selectLight = row->id == state.selectChapterId,
                        .chapterId = row->id});
  }
  return chapters;
}

void BloodChapterListview::RefreshUI() {
  const auto chapters = GetDatas();
  std::vector<std::vector<BloodChapterListviewItemData>> rows;
  for (size_t i = 0; i < chapters.size(); ++i) {
    // Each even index opens a new row, so back() has one to return from the first chapter on. Five
    // chapters give rows of 2, 2 and 1.
    if (i % 2 == 0) rows.emplace_back();
    rows.back().push_back(chapters[i]);
  }
  father.Show(rows, [](BloodChapterListviewItemGroup& row, const auto& pair) { row.Show(pair); });
}

void BloodChapterListview::Effect(int index) {
  // Index 5 lies in row 2, on the lower card. The test for a negative index is needed because -1 /
  // 2 is 0 and would pick the first row. A row without a cell is passed over.
  const Node* row = index < 0 ? nullptr : father->CellOf(index / 2);
  if (row) row->Get<BloodChapterListviewItemGroup>()->ItemOf(index).PlayEffect();
}

// The chosen chapter comes second in the view, so that the one before it can be seen too.
void BloodChapterListview::SetSelectItemPosition() {
  constexpr float seconds = 0.5f;
  const int chosen = BloodNetwork::Instance().selectChapterId;
  // Held between 2 and the last chapter but one, so chapters 1 and 2 both leave the list at its
  // start.
  const int second = std::max(2, std::min(chosen, blood::ChapterCount() - 1));
  // A row holds two chapters, so each one counts for half its height. For chapter 7 and rows of
  // 200 that is 500; with 1000 to scroll, the position becomes 0.5, where 1 is the start.
  const float wanted = static_cast<float>(second - 2) * father->ItemSize() / 2;
  const float most = father->Content().Size().y - father->Scroll().Viewport().Size().y;
  // A list that fits into its view has nothing to scroll, and the division needs a positive
  // number. The list must be filled beforehand, as its content is measured here.
  if (most > 0)
    UICommonMethod::ScrollToNormalizedPosition(father->Scroll(), 1 - std::min(wanted / most, 1.f), seconds, 0);
}

template ClassInfo& ClassInfo::Of<BloodChapterListview>();
template ClassInfo& ClassInfo::Of<BloodChapterListviewItemGroup>();
template ClassInfo& ClassInfo::Of<BloodChapterListviewItem>();
