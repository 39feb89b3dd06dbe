#pragma once
#include <source_location>

#include "engine/nodes/Component.h"
#include "engine/templates/Template.h"
#include "ui/pages/PageSettings.h"

class IUIModule;

// A screen of the client. It is opened by its name and closes itself with `Close()`; the PageManager does the rest.
// Feature pages derive from QXPage.
class Page : public Component {
 public:
  Page();
  ~Page() override;

  // In the order of a page's life. What they throw is logged, and the page stays usable.
  virtual void PageInit();
  virtual void DoOpen() {}     // it was closed
  virtual void DoReopen() {}   // it was open already; `Params` may have changed
  virtual void DoRefresh() {}  // it is seen again
  virtual void DoReturn() {}   // likewise, and lies on top, after it slept, or a talk or a story had hidden all pages
  virtual void NotifyCoverPageOpen(const std::string& coverPageName);
  virtual void NotifyCoverPageRemove();  // it lies in front again: what covered it has closed, or it has woken
  virtual void WillClosePage() {}
  virtual void DoClose(bool immediately) { (void)immediately; }

  void Close();

  // What it was opened with.
  const Any& Params() const { return params; }
  void SetParams(Any value) { params = std::move(value); }  // the page comes back with it
  template <class T>
  T Param() const {  // a blank one if it was opened without
    return params.IsNone() ? T() : T(params.Get<T>());
  }

  // Registrations last until the page closes, also while the whole UI is hidden.
  Scope& Lasting() { return isOpen ? untilClosed : Component::Lasting(); }

  // Templates of parts that the page makes itself; they are released with the page.
  std::shared_ptr<Template> GetAssetBundleImmediately(const std::string& bundlePath);

  const std::string& Name() const { return name; }
  bool IsOpen() const { return isOpen; }
  PageLayer Layer() const { return layer; }
  void SetLayer(PageLayer value) { layer = value; }
  ::PageType PageType() const { return pageType; }
  bool SaveToHistory() const { return saveToHistory; }
  void SetSaveToHistory(bool value) { saveToHistory = value; }
  bool AlwaysInMemory() const;  // never on a device with little memory
  void SetAlwaysInMemory(bool value) { alwaysInMemory = value; }
  bool ShowScene() const { return showScene; }

  // For the page manager.
  void Open(Any param);
  void Refresh();
  void Return();
  void Remove();
  void BringToFront();
  void UpdateSortingOrder();
  void ShowUIModules();
  void HideUIModules();
  void AutoSize();
  void HandleCamera();
  void UnloadCacheSubPrefab();
  void RegisterHistoryFunc(Callback<void(Page&)> closed) { handleHistory = std::move(closed); }
  void UnRegisterHistoryFunc() { handleHistory = nullptr; }

 private:
  void OpenClosed();
  void Reopen();
  void ForEachModule(void (IUIModule::*operation)());

  std::string name;
  Any params;
  bool isOpen = false;
  PageLayer layer = PageLayer::UI_Normal;
  Scope untilClosed;
  std::vector<std::string> bundleUnloadCache;
  Callback<void(Page&)> handleHistory;

  Setting<::PageType> pageType{this, "_pageType"};
  Setting<bool> alwaysInMemory{this, "_alwaysInMemory"}, saveToHistory{this, "_saveToHistory"};
  Setting<std::vector<std::string>> showModules{this, "showModules"};
  Setting<Vec3> initPosition{this, "_initPosition"};
  Setting<bool> isShowMask{this, "isShowMask"}, showScene{this, "showScene"};
};

// Enters a page in its source file: its name, its class, what it is like, and what its template may call.
//   static PageClass<MailPage> entry{"MailPage"};
//   static PageClass<ItemTips> entry{"ItemTips", PopUp};
//   static PageClass<SeaPage> entry{"SeaPage", {.alwaysInMemory = true}, {{"Sail", &SeaPage::Sail}}};
// A page that needs a parameter, or something done before it opens, has a public `static Parameter Sample()`, by which
// `./run --page` and the check of all pages open it after the login. `static constexpr bool PageSleeps = true;` in a
// base says for a family of pages what `sleeps` in its settings says for one.
template <class T>
struct PageClass : Class<T> {
  static inline std::string_view pageName;  // the last that the class was entered under

  PageClass(const char* name, const PageSettings& settings = FullPage,
            std::initializer_list<typename Class<T>::Operation> operations = {},
            std::source_location place = std::source_location::current())
      : Class<T>(std::string(PageClassName(name)), operations) {
    static_assert(std::derived_from<T, Page>);
    pageName = name;
    EnteredPage page{name, settings, place.file_name()};
    if constexpr (requires { typename T::Parameter; })
      page.blankParameter = [] { return Any(typename T::Parameter()); };
    if constexpr (requires { T::Sample(); }) page.sample = &Sample;
    if constexpr (requires { T::Intended; }) page.intended = T::Intended;
    if constexpr (requires { T::PageSleeps; }) page.settings.sleeps = T::PageSleeps;
    EnterPage(page);
  }

 private:
  static Any Sample() {
    if constexpr (std::is_void_v<decltype(T::Sample())>) {
      T::Sample();
      return {};
    } else {
      return T::Sample();
    }
  }
};
