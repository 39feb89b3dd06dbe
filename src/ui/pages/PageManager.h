#pragma once
#include "base/Callbacks.h"
#include "base/OrderedMap.h"
#include "ui/pages/Page.h"

class IUIModule;

class IPageFactory {
 public:
  virtual ~IPageFactory() = default;
  virtual Page* CreatePage(const std::string& pageName) = 0;  // under the manager's `Root`; none if there is none
  virtual void RemovePage(Page& page) = 0;
};

// What a page needs to come back.
struct PageParams {
  Any param;
  std::string pageName;
  PageType pageType = PageType::FullScreen;
  int32_t sortIdx = 0;
  PageLayer layer = PageLayer::UI_Normal;
};

// Opens, covers, closes and brings back pages. Of the active pages the last lies in front and is the current one; the
// history holds those that were closed for it. Hooks of pages may open and close others at any time.
class PageManager : public Component {
 public:
  static PageManager& Instance() { return *instance; }
  static bool Exists() { return instance; }

  void Initialize();
  void Uninitialize();
  bool Initialized() const { return initialized; }
  void SetPageFactory(std::unique_ptr<IPageFactory> value) { pageFactory = std::move(value); }
  void ClearCache();

  // On the page's own layer, unless told otherwise. With `removeCurrentHistory` the page that was current does not come
  // back when the new one closes.
  void OpenPage(const std::string& pageName, Any option = {}, std::optional<PageLayer> layer = {},
                bool removeCurrentHistory = false);
  void ClosePage(const std::string& pageName, bool force = false);  // by force: nothing comes back

  Page* CurrentPage() const { return currentPage; }
  Page* FindPage(std::string_view pageName) const;  // among the active ones
  bool IsOpen(std::string_view pageName) const { return FindPage(pageName); }
  void GetActivePages(std::vector<Page*>& result) const;  // appends them, the lowest first
  template <class T>
  T* GetPage() const {  // of exactly that class, open or kept in memory
    for (const auto& [name, page] : cachedPages) {
      if (page && page->Class().type == &typeid(T)) return static_cast<T*>(page.Get());
    }
    return nullptr;
  }
  Node* Root() const { return root; }

  std::string LowestPage() const { return pageHistory.empty() ? "" : pageHistory.front().pageName; }
  void RemoveHistory(std::string_view pageName);  // its first entry
  void CloseNormalUIs();                          // back to the page that the history began with
  void ForceCloseAllUI();
  void MarkHistory();          // puts all pages aside, for what takes the whole screen
  void RestoreHistory();       // and brings them back
  void ForgetMarkedHistory();  // the pages of one account are not for the next

  void ShowUI();
  void HideUI() { node.SetActive(false); }
  bool IsShowUI() const { return node.Active(); }

  void SetUIModule(const std::string& name, IUIModule* module) { uiModules.Set(name, module); }
  IUIModule* GetUIModule(std::string_view name) const { return uiModules.GetOr(name, nullptr); }
  void HideAllModules();
  void ClearAllModules();

  Callbacks<Page&, const Any&> onPageAboutToOpenEvent;
  Callbacks<Page&> onPageAboutToCloseEvent;
  Callbacks<bool, PageType> onAutoSize;  // with a mask or not
  void OnPageAboutToOpen(Page& page, const Any& option) { onPageAboutToOpenEvent.Guarded("page hook", page, option); }
  void OnPageAboutToClose(Page& page) { onPageAboutToCloseEvent.Guarded("page hook", page); }
  void OnUIAutoSize(bool isShowMask, PageType type) { onAutoSize.Guarded("page hook", isShowMask, type); }

  const std::vector<PageParams>& History() const { return pageHistory; }

 private:
  void OnCreate() override;

  Page* GetPage(const std::string& pageName, PageLayer layer);
  void OpenPageInternal(Page& page, const Any& option);
  void HandlePageHistory(Page& pageToOpen);
  void SaveToHistory(const Page& page);
  void SaveActivePages();
  void CloseForgotten();  // sleeping pages that nothing leads back to

  void OnClosePage(Page& page);
  void OnCloseCoverPage(Page& page);
  void SimpleClosePage(Page& page);

  void OpenHistoryPage();  // from the last full-screen entry on
  void OpenPageFromHistory(const PageParams& entry);

  static inline Handle<PageManager> instance;

  bool initialized = false, uninitialized = false;
  std::unique_ptr<IPageFactory> pageFactory;
  Handle<Node> root;

  OrderedMap<std::string, Handle<Page>> cachedPages;
  std::vector<Handle<Page>> activePages;  // the lowest first
  Handle<Page> currentPage;
  std::vector<PageParams> pageHistory, markedHistory;  // the oldest first, each page once
  bool historyMarked = false, historyRestored = false;
  OrderedMap<std::string, IUIModule*> uiModules;
};
extern template ClassInfo& ClassInfo::Of<PageManager>();

// How features open a page: OpenPage("ItemTips", ItemTipsParam{.id = 3}); it reads `Param<ItemTipsParam>()`.
void OpenPage(const std::string& pageName, Any option = {});
void ClosePage(const std::string& pageName);

// For a page whose class says `using Parameter = ExplainPageParam;` the compiler checks what it is given:
//   OpenPage<ExplainPage>({.type = ExplainType::Ladder});
template <std::derived_from<Page> T>
void OpenPage(typename T::Parameter parameter) {
  OpenPage(std::string(PageClass<T>::pageName), std::move(parameter));
}
