#include "base/The.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/pages/PageView.h"
#include "ui/pages/Sleepers.h"

// The pages that come back: what of the PageManager deals with its history.

namespace {
// Lies on a page that was opened for somebody.
struct AskedBy : Component {
  Handle<Component> asker;
};

Handle<Component> AskerOf(const Page& page) {
  const auto* asked = page.node.Get<AskedBy>();
  return asked ? asked->asker : nullptr;
}

// Nobody else would hear its answer.
bool IsStillWanted(const Handle<Component>& asker) {
  if (asker.Serial() == 0) return true;
  const Page* page = asker ? asker->node.GetAbove<Page>() : nullptr;
  return asker && (!page || page->IsOpen());
}

// What an entry keeps of its page.
struct LeftPage {
  Any param;  // what it was opened with
  PageView view;
  Handle<Component> asker;
};

// The scene that comes back opens its own page first.
Routine LayOnTop(std::vector<Handle<Page>> pages) {
  co_await NextFrame();
  for (const auto& page : pages) {
    if (page && page->IsOpen()) PageManager::Instance().OpenPage(page->Name(), page->Params(), page->Layer());
  }
}
}

void OpenPageFor(Component& asker, const std::string& pageName, Any option) {
  OpenPage(pageName, std::move(option));
  Page* page = PageManager::Exists() ? PageManager::Instance().FindPage(pageName) : nullptr;
  if (page) page->node.GetOrAdd<AskedBy>().asker = asker;
}

void PageManager::HandlePageHistory(Page& pageToOpen) {
  if (!currentPage || pageToOpen.Layer() == PageLayer::UI_Scene) return;
  SaveActivePages();
  if (pageToOpen.PageType() == PageType::Cover) return;

  std::erase(activePages, &pageToOpen);  // it stays open
  const auto known = [&] { return std::ranges::find(pageHistory, pageToOpen.Name(), &PageParams::pageName); };
  The<Sleepers>().LetSleep(activePages, currentPage, {pageHistory.begin(), known()});
  ForceCloseAllUI();
  pageHistory.erase(known(), pageHistory.end());
  CloseForgotten();
}

void PageManager::SaveActivePages() {
  for (const auto& page : activePages) {
    if (page->SaveToHistory()) SaveToHistory(*page);
  }
  CloseForgotten();
}

void PageManager::CloseForgotten() { The<Sleepers>().CloseForgotten({pageHistory, markedHistory}); }

void PageManager::SaveToHistory(const Page& page) {
  auto entry = std::ranges::find(pageHistory, page.Name(), &PageParams::pageName);
  if (entry == pageHistory.end()) {
    if (page.Layer() == PageLayer::UI_Scene)  // it lies below all others: these were left with another scene
      std::erase_if(pageHistory, [](const PageParams& each) { return each.layer != PageLayer::UI_Scene; });
    const int place = pageHistory.empty() ? 1 : pageHistory.back().sortIdx + 1;
    pageHistory.push_back({{}, page.Name(), page.PageType(), place, page.Layer()});
    entry = pageHistory.end() - 1;
  }
  entry->param = LeftPage{page.Params(), PageView(page), AskerOf(page)};
}

void PageManager::RemoveHistory(std::string_view pageName) {
  const auto entry = std::ranges::find(pageHistory, pageName, &PageParams::pageName);
  if (entry != pageHistory.end()) pageHistory.erase(entry);
  CloseForgotten();
}

void PageManager::OpenHistoryPage() {
  CloseForgotten();
  if (pageHistory.empty()) return;
  currentPage = nullptr;
  const size_t end = pageHistory.size();
  size_t start = end - 1;
  while (start > 0 && pageHistory[start].pageType != PageType::FullScreen) --start;
  // A page that opens may shorten the history or add to it.
  for (size_t i = start; i < std::min(end, pageHistory.size()); ++i) OpenPageFromHistory(PageParams(pageHistory[i]));
  const auto at = [this](size_t index) { return pageHistory.begin() + std::min(index, pageHistory.size()); };
  pageHistory.erase(at(start), at(end));
  // What lies below another page is remembered, as where they were opened by hand: a trip leads back to it.
  for (const auto& page : activePages) {
    if (page != activePages.back() && page->SaveToHistory()) SaveToHistory(*page);
  }
  CloseForgotten();
}

void PageManager::OpenPageFromHistory(const PageParams& entry) {
  const auto& left = entry.param.Get<LeftPage>();
  if (!IsStillWanted(left.asker)) return;
  if (Page* sleeper = The<Sleepers>().Find(entry.pageName)) {
    HandlePageHistory(*sleeper);
    activePages.emplace_back(*sleeper);
    currentPage = sleeper;
    return The<Sleepers>().WakeUp(*sleeper);
  }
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
    if (left.asker) page->node.GetOrAdd<AskedBy>().asker = left.asker;
    // Already current, a window tells itself that it is covered, and nothing the page below: the town would keep back
    // the plots that a fight has led to.
    OpenPageInternal(*page, left.param);
    if (opened && opened->IsOpen()) opened->Run(PageView::GiveBack(*opened, left.view));
  }
}

void PageManager::CloseNormalUIs() {
  if (pageHistory.empty()) return;
  ForceCloseAllUI();
  if (pageHistory.empty()) return;
  pageHistory.resize(pageHistory.front().pageType == PageType::FullScreen ? 1 : 0);
  OpenHistoryPage();
}

void PageManager::MarkHistory() {
  if (historyMarked) return;
  historyMarked = true;
  historyRestored = false;
  SaveActivePages();
  The<Sleepers>().LetSleep(activePages, currentPage, pageHistory);
  markedHistory = std::exchange(pageHistory, {});
  ForceCloseAllUI();
}

void PageManager::RestoreHistory() {
  if (historyRestored) return;
  historyMarked = false;
  historyRestored = true;
  pageHistory = std::exchange(markedHistory, {});
  auto told = activePages;  // while the others were away: the player has yet to read it
  std::erase_if(told, [](const Handle<Page>& page) {
    return !page || page->Layer() == PageLayer::UI_Scene || !IsStillWanted(AskerOf(*page));
  });
  for (const auto& page : told) {
    std::erase(activePages, page);
    RemoveHistory(page->Name());
  }
  currentPage = nullptr;
  ForceCloseAllUI();
  OpenHistoryPage();
  if (!told.empty()) Run(LayOnTop(std::move(told)));
}

void PageManager::ForgetMarkedHistory() {
  markedHistory.clear();
  historyMarked = historyRestored = false;
  CloseForgotten();
}
