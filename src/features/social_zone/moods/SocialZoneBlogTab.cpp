#include "features/social_zone/moods/SocialZoneBlogTab.h"

#include "features/social_zone/moods/SocialZoneMainItem.h"
#include "framework/events/EventManager.h"
#include "network/NetworkDriver.h"

void SocialZoneBlogTab::OnCreate() {
  loopVerticalScrollRect->RowsAre<SocialZoneMainItem>();
  loopVerticalScrollRect->InitScrollRect([this](Node& cell, const Any& item, int) {
    if (!item.IsNone()) UpdateItem(*cell.Get<SocialZoneMainItem>(), item.Get<ListItem>());
  });
  HearScrolling(*loopVerticalScrollRect);
  On(CommonEvent::ON_TESSALY_LIST_LOAD_MORE_CLICK, &SocialZoneBlogTab::OnLoadMore);
  On(CommonEvent::ON_TESSALY_MOOD_COMMENT_BUTTON_CLICK, &SocialZoneBlogTab::OnClickCommentButton);
}

void SocialZoneBlogTab::OnFrame() {
  while (!waitUpdateActions.empty()) {
    const auto change = std::move(waitUpdateActions.front());
    waitUpdateActions.pop_front();
    change();
  }
  emptyListShow.SetActive(listItems->empty() && !NetworkDriver::Instance().IsSendingJsonHttp());
}

void SocialZoneBlogTab::WhenShown(Callback<void()> change) {
  node.ActiveInTree() ? change() : waitUpdateActions.push_back(std::move(change));
}

void SocialZoneBlogTab::UpdateItem(SocialZoneMainItem& cell, const ListItem& item) {
  using enum ListItem::Type;
  item.type == Item ? cell.RefreshData(item.data) : cell.RefreshLoadMore(item.type == LoadMore);
}

void SocialZoneBlogTab::BeginAnew() {
  waitUpdateActions.clear();
  listItems->clear();
  loopVerticalScrollRect->ClearCells();
  curPage = 0;
  AskForPage(1);
}

void SocialZoneBlogTab::OnLoadMore() {
  if (showing && !NetworkDriver::Instance().IsSendingJsonHttp()) AskForPage(curPage + 1);
}

void SocialZoneBlogTab::AddPage(const msg::Ref<msg::SCRecvBlogs>& page) {
  WhenShown([this, page] {
    const bool isFirst = listItems->empty();
    if (!isFirst && listItems->back().type != ListItem::Type::Item) listItems->pop_back();
    for (const auto& mood : page->blogs)
      if (!FindBlogById(mood->blogId)) listItems->push_back({.data = mood});  // new ones push others to the next page
    if (++curPage < page->maxPage && !page->blogs.empty()) listItems->push_back({.type = ListItem::Type::LoadMore});
    if (isFirst) return ShowItems();
    loopVerticalScrollRect->StopMovement();
    loopVerticalScrollRect->totalCount = static_cast<int>(listItems->size());
    loopVerticalScrollRect->RefreshCells();
  });
}

void SocialZoneBlogTab::ShowItems() { loopVerticalScrollRect->RefreshItems(listItems); }

void SocialZoneBlogTab::InsertBlog(int index, const msg::Ref<msg::Blog>& mood) {
  WhenShown([=, this] {
    if (FindBlogById(mood->blogId)) return;
    listItems->insert(listItems->begin() + std::min<std::ptrdiff_t>(index, std::ssize(*listItems)), {.data = mood});
    ShowItems();
  });
}

void SocialZoneBlogTab::DeleteBlog(int64_t blogId) {
  WhenShown([=, this] {
    const auto isMeant = [=](const ListItem& item) { return item.data && item.data->blogId == blogId; };
    const auto found = std::ranges::find_if(*listItems, isMeant);
    if (found != listItems->end()) loopVerticalScrollRect->RemoveItemAt(static_cast<int>(found - listItems->begin()));
  });
}

msg::Ref<msg::Blog> SocialZoneBlogTab::FindBlogById(int64_t blogId) const {
  for (const ListItem& item : *listItems)
    if (item.data && item.data->blogId == blogId) return item.data;
  return nullptr;
}

msg::Ref<msg::Blog> SocialZoneBlogTab::FindBlogByContentId(int64_t blogContentId) const {
  for (const ListItem& item : *listItems)
    if (item.data && !item.data->isFromforward && item.data->blogContentId == blogContentId) return item.data;
  return nullptr;
}

// Its lower end, where the player writes, comes into view.
void SocialZoneBlogTab::OnClickCommentButton(int64_t blogId) {
  constexpr float margin = 10;
  if (!showing) return;
  const auto isMeant = [=](const ListItem& item) { return item.data && item.data->blogId == blogId; };
  const auto found = std::ranges::find_if(*listItems, isMeant);
  if (found == listItems->end()) return;
  const Node* cell = loopVerticalScrollRect->GetItem(static_cast<int>(found - listItems->begin()));
  if (!cell) return;
  const Rect& view = loopVerticalScrollRect->Viewport();
  const float below = view.FromWorld(cell->rect->Corners()[0]).y - margin - view.Area().y;
  if (below < 0) Run(SocialZoneTools::MoveObjectSmooth(loopVerticalScrollRect->Content(), {0, -below}));
}
