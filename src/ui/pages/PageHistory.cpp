#include "ui/pages/PageManager.h"
#include "ui/pages/PageView.h"

// The pages that come back: what of the PageManager deals with its history.

void PageManager::HandlePageHistory(Page& pageToOpen) {
  if (!currentPage || pageToOpen.Layer() == PageLayer::UI_Scene) return;
  SaveActivePages();
  if (pageToOpen.PageType() == PageType::Cover) return;

  std::erase(activePages, &pageToOpen);  // it stays open
  ForceCloseAllUI();
  const auto known = std::ranges::find(pageHistory, pageToOpen.Name(), &PageParams::pageName);
  pageHistory.erase(known, pageHistory.end());
}

void PageManager::SaveActivePages() {
  for (const auto& page : activePages) {
    if (page->SaveToHistory()) SaveToHistory(*page);
  }
}

// What an entry keeps of its page.
namespace {
struct LeftPage {
  Any param;  // what it was opened with
  PageView view;
};
}

void PageManager::SaveToHistory(const Page& page) {
  auto entry = std::ranges::find(pageHistory, page.Name(), &PageParams::pageName);
  if (entry == pageHistory.end()) {
    if (page.Layer() == PageLayer::UI_Scene)  // it lies below all others: these were left with another scene
      std::erase_if(pageHistory, [](const PageParams& each) { return each.layer != PageLayer::UI_Scene; });
    const int place = pageHistory.empty() ? 1 : pageHistory.back().sortIdx + 1;
    pageHistory.push_back({{}, page.Name(), page.PageType(), place, page.Layer()});
    entry = pageHistory.end() - 1;
  }
  entry->param = LeftPage{page.Params(), PageView(page)};
}

void PageManager::RemoveHistory(std::string_view pageName) {
  const auto entry = std::ranges::find(pageHistory, pageName, &PageParams::pageName);
  if (entry != pageHistory.end()) pageHistory.erase(entry);
}

void PageManager::OpenHistoryPage() {
  if (pageHistory.empty()) return;
  currentPage = nullptr;
  const size_t end = pageHistory.size();
  size_t start = end - 1;
  while (start > 0 && pageHistory[start].pageType != PageType::FullScreen) --start;
  // A page that opens may shorten the history or add to it.
  for (size_t i = start; i < std::min(end, pageHistory.size()); ++i) OpenPageFromHistory(PageParams(pageHistory[i]));
  const auto at = [this](size_t index) { return pageHistory.begin() + std::min(index, pageHistory.size()); };
  pageHistory.erase(at(start), at(end));
}

void PageManager::OpenPageFromHistory(const PageParams& entry) {
  Page* page = GetPage(entry.pageName, entry.layer);
  if (!page) return;
  page->RegisterHistoryFunc({this, &PageManager::OnClosePage});
  HandlePageHistory(*page);
  currentPage = page;
  const bool isActive = std::ranges::find(activePages, Handle(*page)) != activePages.end();
  if (page->IsOpen() && isActive) {
    Guarded(page->Name(), [&] { page->Refresh(); });
  } else {
    const Handle<Page> opened = page;
    const auto& left = entry.param.Get<LeftPage>();
    OpenPageInternal(*page, left.param);
    if (opened && opened->IsOpen()) opened->Run(PageView::GiveBack(*opened, left.view));
  }
}

void PageManager::CloseNormalUIs() {
  if (pageHistory.empty()) return;
  ForceCloseAllUI();
  if (pageHistory.empty()) return;
  if (pageHistory.front().pageType != PageType::FullScreen) return pageHistory.clear();
  pageHistory.resize(1);
  OpenHistoryPage();
}

void PageManager::MarkHistory() {
  if (historyMarked) return;
  historyMarked = true;
  historyRestored = false;
  SaveActivePages();
  markedHistory = std::exchange(pageHistory, {});
  ForceCloseAllUI();
}

void PageManager::RestoreHistory() {
  if (historyRestored) return;
  historyMarked = false;
  historyRestored = true;
  pageHistory = markedHistory;
  ForceCloseAllUI();
  OpenHistoryPage();
}

void PageManager::ForgetMarkedHistory() {
  markedHistory.clear();
  historyMarked = historyRestored = false;
}
