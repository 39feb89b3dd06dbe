#include "ui/pages/PageManager.h"

#include "base/EnumText.h"
#include "base/The.h"
#include "engine/nodes/Sleep.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/Question.h"
#include "ui/pages/IUIModule.h"
#include "ui/pages/Sleepers.h"

static Class<PageManager> pageManagerEntry{"PageManager"};

namespace {
// The page that a talk has opened before it ended: what it is called for waits until it is seen.
struct CalledUnseen {
  Handle<Page> page;
};
}

void PageManager::OnCreate() {
  instance = this;
  The<Sleep>().AddRoom(node);
}

void PageManager::Initialize() {
  if (initialized) return Log::Error("PageManager: Initailize: Already initialized.");
  initialized = true;
}

void PageManager::Uninitialize() {
  if (uninitialized) return Log::Error("PageManager: Initailize: Already uninitizlied.");
  uninitialized = true;
  ClearCache();
  pageFactory.reset();
  uiModules.Clear();
}

void PageManager::OpenPage(const std::string& pageName, Any option, std::optional<PageLayer> wanted,
                           bool removeCurrentHistory) {
  const PageLayer layer = wanted.value_or(PageSettingsOf(pageName).layer);
  const std::string before = currentPage ? currentPage->Name() : "";
  if (currentPage && before == pageName) return currentPage->Open(std::move(option));

  const auto isFullScreen = [](const Handle<Page>& page) { return page && page->PageType() == PageType::FullScreen; };
  const bool isBelow = currentPage && currentPage->IsOpen() && layer < currentPage->Layer();
  if (isBelow && std::ranges::any_of(activePages, isFullScreen)) return;

  Page* page = GetPage(pageName, layer);
  if (!page) return;
  HandlePageHistory(*page);
  page = GetPage(pageName, layer);  // anew if a hook of a closed page has removed it
  OpenPageInternal(*page, option);
  if (!before.empty() && removeCurrentHistory) RemoveHistory(before);
}

Page* PageManager::GetPage(const std::string& pageName, PageLayer layer) {
  root = node.Find(text::NameOf(layer));
  if (!root) throw BadArgument(fmt::format("there is no layer {} for {}", static_cast<int>(layer), pageName));
  if (Page* sleeper = The<Sleepers>().Find(pageName)) SimpleClosePage(*sleeper);
  Page* page = cachedPages.GetOr(pageName, nullptr);
  if (page) {
    if (page->node.Parent() != root) page->node.SetParent(root, Keep::Local);
  } else {
    page = pageFactory ? pageFactory->CreatePage(pageName) : nullptr;
    if (!page) {
      Log::Warning("the page \"{}\" does not exist", pageName);
      Tip("Comming Soon!");
      return nullptr;
    }
    Log::Info("CreatePage:{}", pageName);
    cachedPages.Set(pageName, page);
  }
  page->SetLayer(layer);
  return page;
}

void PageManager::OpenPageInternal(Page& page, const Any& option) {
  OnPageAboutToOpen(page, option);
  page.BringToFront();
  page.RegisterHistoryFunc({this, &PageManager::OnClosePage});
  std::erase(activePages, &page);
  activePages.emplace_back(page);
  const auto scenePage = std::ranges::find(activePages, PageLayer::UI_Scene, [](auto& each) { return each->Layer(); });
  if (scenePage != activePages.end()) std::rotate(activePages.begin(), scenePage, scenePage + 1);

  const auto previous = currentPage;
  currentPage = activePages.back();
  if (!node.Active()) The<CalledUnseen>().page = page;
  page.Open(option);
  if (page.PageType() == PageType::Cover && previous && page.IsOpen()) {
    Guarded(previous->Name(), [&] { previous->NotifyCoverPageOpen(page.Name()); });
  }
}

void PageManager::ClosePage(const std::string& pageName, bool force) {
  if (Page* sleeper = The<Sleepers>().Find(pageName)) return OnClosePage(*sleeper);
  Page* page = FindPage(pageName);
  if (!page) return;
  if (page == currentPage && !force) return OnClosePage(*page);
  SimpleClosePage(*page);
  std::erase_if(pageHistory, [&](const PageParams& entry) { return entry.pageName == pageName; });
}

void PageManager::OnClosePage(Page& page) {
  const std::string name = page.Name();
  if (The<Sleepers>().Find(name) == &page) {
    for (auto* history : {&pageHistory, &markedHistory})
      std::erase_if(*history, [&](const PageParams& entry) { return entry.pageName == name; });
    return SimpleClosePage(page);
  }
  if (!activePages.empty() && activePages.back() == &page) {
    RemoveHistory(name);
    if (page.PageType() == PageType::Cover) return OnCloseCoverPage(page);
    ForceCloseAllUI();
    return OpenHistoryPage();
  }
  SimpleClosePage(page);
  const auto last =
      std::find_if(pageHistory.rbegin(), pageHistory.rend(), [&](auto& each) { return each.pageName == name; });
  if (last != pageHistory.rend()) pageHistory.erase(std::next(last).base());
}

void PageManager::OnCloseCoverPage(Page& page) {
  SimpleClosePage(page);
  while (!activePages.empty() && !activePages.back()->SaveToHistory()) SimpleClosePage(*activePages.back());
  if (activePages.empty()) return OpenHistoryPage();
  currentPage = activePages.back();
  Guarded(currentPage->Name(), [&] { currentPage->NotifyCoverPageRemove(); });
}

void PageManager::SimpleClosePage(Page& page) {
  const std::string name = page.Name();
  if (currentPage == &page) currentPage = nullptr;
  OnPageAboutToClose(page);
  std::erase(activePages, &page);
  The<Sleepers>().Remove(page);
  page.UnRegisterHistoryFunc();
  if (page.IsOpen()) page.Close();
  const bool isOpenAgain = std::ranges::find(activePages, Handle(page)) != activePages.end();
  if (isOpenAgain || page.AlwaysInMemory() || cachedPages.GetOr(name, nullptr) != &page) return;
  cachedPages.Remove(name);
  if (pageFactory) pageFactory->RemovePage(page);
}

void PageManager::ForceCloseAllUI() {
  const auto pages = activePages;  // what their last hooks open stays
  for (const auto& page : std::views::reverse(pages)) {
    if (page && std::ranges::find(activePages, page) != activePages.end()) SimpleClosePage(*page);
  }
}

void PageManager::ClearCache() {
  if (!initialized) return;
  constexpr int mostRounds = 10;  // pages may open others while they close
  for (int round = 0; round < mostRounds && !activePages.empty(); ++round) ForceCloseAllUI();
  activePages.clear();
  pageHistory.clear();
  CloseForgotten();
  for (const auto& [name, page] : std::exchange(cachedPages, {})) {
    if (The<Sleepers>().Find(name)) {
      cachedPages.Set(name, page);
    } else if (page && pageFactory) {
      pageFactory->RemovePage(*page);
    }
  }
  currentPage = nullptr;
}

Page* PageManager::FindPage(std::string_view pageName) const {
  const auto found =
      std::ranges::find(activePages, pageName, [](const auto& page) -> std::string_view { return page->Name(); });
  return found == activePages.end() ? nullptr : found->Get();
}

void PageManager::GetActivePages(std::vector<Page*>& result) const {
  std::ranges::copy(activePages, std::back_inserter(result));
}

void PageManager::ShowUI() {
  node.SetActive(true);
  The<Sleep>().End();
  Question::ShowThoseOfAwake();
  Guarded("showing the pages again", [this] {
    for (const auto& page : std::vector(activePages)) {
      if (page && page->IsOpen()) page->Refresh();
    }
  });
  const auto unseen = std::exchange(The<CalledUnseen>().page, nullptr);
  if (!currentPage) return;
  if (unseen == currentPage) return currentPage->Open(currentPage->Params());
  currentPage->Return();  // nobody calls it anew: what was wanted of it then is long done
}

void PageManager::HideAllModules() {
  for (const auto& [name, module] : uiModules) {
    if (module) module->Hide();
  }
}

void PageManager::ClearAllModules() {
  for (const auto& [name, module] : std::exchange(uiModules, {})) {
    if (module) module->Uninitialize();
  }
}

void OpenPage(const std::string& pageName, Any option) {
  if (PageManager::Exists()) return PageManager::Instance().OpenPage(pageName, std::move(option));
  Log::Warning("the page \"{}\" is asked for before there are any", pageName);
}

void ClosePage(const std::string& pageName) {
  if (PageManager::Exists()) PageManager::Instance().ClosePage(pageName);
}

template ClassInfo& ClassInfo::Of<PageManager>();
