/*
 * Keeps a paged list of moods in step with its scroll view. Pages, insertions and deletions pass
 * through WhenShown, which runs them at once if the node is active in the tree and otherwise
 * queues them for OnFrame. BeginAnew resets the list and asks for page 1; the derived class sends
 * the request in AskForPage and hands the answer to AddPage. curPage counts the pages added so
 * far, so the next one to ask for is curPage + 1.
 */
#include "features/social_zone/moods/SocialZoneBlogTab.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/moods/SocialZoneMainItem.h"
#include "framework/events/EventManager.h"
#include "network/NetworkDriver.h"

void SocialZoneBlogTab::OnCreate() {
  loopVerticalScrollRect->RowsAre<SocialZoneMainItem>();
  loopVerticalScrollRect->InitScrollRect([this](Node& cell, const Any& item, int) {
    if (!item.IsNone()) UpdateItem(*cell.Get<SocialZoneMainItem>(), item.Get<Moods::Row>());
  });
  HearScrolling(*loopVerticalScrollRect);
  On(CommonEvent::ON_TESSALY_LIST_LOAD_MORE_CLICK, &SocialZoneBlogTab::OnLoadMore);
  On(CommonEvent::ON_TESSALY_MOOD_COMMENT_BUTTON_CLICK, &SocialZoneBlogTab::OnClickCommentButton);
}

void SocialZoneBlogTab::OnFrame() {
  while (!waitUpdateActions.empty()) {
    // The change leaves the queue before it runs, so it may itself queue more or clear the queue.
    const auto change = std::move(waitUpdateActions.front());
    waitUpdateActions.pop_front();
    change();
  }
  emptyListShow.SetActive(moods.IsEmpty() && !NetworkDriver::Instance().IsSendingJsonHttp());
}

void SocialZoneBlogTab::WhenShown(Callback<void()> change) {
  if (node.ActiveInTree()) {
    change();
  } else {
    waitUpdateActions.push_back(std::move(change));
  }
}

void SocialZoneBlogTab::UpdateItem(SocialZoneMainItem& cell, const Moods::Row& item) {
  if (item.data) {
    cell.RefreshData(item.data);
  } else {
    cell.RefreshLoadMore(item.type == Moods::Type::LoadMore);
  }
}

void SocialZoneBlogTab::BeginAnew() {
  // Queued changes were meant for the old list and must not reach the new one.
  waitUpdateActions.clear();
  moods.Clear();
  curPage = 0;
  AskForPage(1);
}

void SocialZoneBlogTab::OnLoadMore() {
  // curPage moves only when a page is added, so a second press during a request would ask for the
  // same page again.
  if (showing && !NetworkDriver::Instance().IsSendingJsonHttp()) AskForPage(curPage + 1);
}

void SocialZoneBlogTab::AddPage(const msg::Ref<msg::SCRecvBlogs>& page) {
  WhenShown([this, page] {
    // With a maxPage of 3, the first two pages end in a row for loading more (1 < 3, 2 < 3) and
    // the third does not.
    const bool hasMore = ++curPage < page->maxPage;
    moods.AddPage(page->blogs, hasMore ? std::optional(Moods::Type::LoadMore) : std::nullopt);
  });
}

void SocialZoneBlogTab::InsertBlog(int index, const msg::Ref<msg::Blog>& mood) {
  WhenShown([=, this] { moods.Insert(index, mood); });
}
void SocialZoneBlogTab::DeleteBlog(int64_t blogId) {
  WhenShown([=, this] { moods.Remove(blogId); });
}

// Its lower end, where the player writes, comes into view.
void SocialZoneBlogTab::OnClickCommentButton(int64_t blogId) {
  constexpr float margin = 10;
  const Node* cell = showing ? loopVerticalScrollRect->GetItem(moods.IndexOf(blogId)) : nullptr;
  if (!cell) return;
  const Rect& view = loopVerticalScrollRect->Viewport();
  // With the cell's corner at -320 and the view's edge at -300, below is -320 - 10 + 300 = -30,
  // and the content is moved by 30. At 0 or more the cell is already clear of the edge.
  const float below = view.FromWorld(cell->rect->Corners()[0]).y - margin - view.Area().y;
  if (below < 0) Run(SocialZoneTools::MoveObjectSmooth(loopVerticalScrollRect->Content(), {0, -below}));
}
