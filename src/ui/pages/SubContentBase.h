#pragma once
#include "base/OrderedMap.h"
#include "ui/pages/QXPage.h"

// What a tabbed page tells the contents of its tabs.
class ISubContent {
 public:
  virtual ~ISubContent() = default;
  virtual bool IsShow() const = 0;
  virtual void SetShow(bool isShow) = 0;
  virtual void ShowTab(const std::string& options) = 0;
  virtual void ShowTab(std::vector<Any> options) = 0;
  virtual void ReShowTab() = 0;
  virtual void CloseTab() = 0;
  virtual void OnRemoveCoverPage() = 0;
  virtual void OnOpenCoverPage() = 0;
  virtual void OnPageClose() = 0;
};

// The base of what a tab shows. What it hears by `On` from `OnShowTab` on it hears until its tab closes, also behind a
// story that hides the pages.
class SubContentBase : public Component, public ISubContent {
 public:
  virtual void OnShowTab() {}  // for the first time, or again after another tab
  void ReShowTab() override {}
  void CloseTab() override { SetShow(false); }
  void OnPageClose() override {}
  void OnOpenCoverPage() override {}
  void OnRemoveCoverPage() override {}

  void ShowTab(const std::string& options) override;  // "a=1&b=2"
  void ShowTab(std::vector<Any> options) override;
  bool IsShow() const final { return isShow; }
  void SetShow(bool value) final;
  Scope& Lasting() { return isShow ? whileShown : Component::Lasting(); }

  const std::string& OptionString() const { return optionString; }
  const std::vector<Any>& Params() const { return params; }
  std::string Option(std::string_view name) const { return options.GetOr(name, ""); }
  void SetOptionString(std::string value);
  void ParseOptString();

 private:
  void Show();

  bool isShow = false;
  Scope whileShown;
  std::string optionString;
  OrderedMap<std::string, std::string> options;
  std::vector<Any> params;
};

// The usual content of a `SubContentTabPage`: seen only while its tab is the chosen one, and told each time.
class TabContent : public SubContentBase {
 public:
  void ReShowTab() override;
  void CloseTab() override;
};

// The content of a tab, made from its template below `parent` and kept loaded with the page. None without a template.
Node* MakeTabContent(Page& page, const std::string& path, Node* parent);
