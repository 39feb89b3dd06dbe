#pragma once
#include "ui/tabs/UITabItem.h"

// A bar of tabs that are numbered from 1. The page decides what a number means:
//   Ui<UITab> tabs{this, "tabs"};
//   tabs->InitTab({T("Tab_Daily"), T("Tab_Weekly")}, {this, &TaskPage::ShowTab});
//   tabs->SwitchTab(1);
// What is asked of a number that no tab has does nothing.
class UITab : public Component {
 public:
  using Captions = std::vector<std::string>;

  struct Options {
    Captions tabListNameEn = {};  // in a second language
    bool useDefaultEn = false;    // where such captions are given, each is `tabEnName` instead
    UITabItem::Condition conditionCallBack = {};
  };

  // Builds the bar, once: of copies of `itemClone`, or of those among `objs` that are tabs.
  void InitTab(Captions tabListName, UITabItem::Clicked callBack);
  void InitTab(Captions tabListName, UITabItem::Clicked callBack, const Options& options);
  void InitTab(Captions tabListName, const std::vector<Node*>& objs, UITabItem::Clicked callBack,
               const Options& options);
  bool IsInit() const { return isInit; }
  int Count() const { return static_cast<int>(tabListName.size()); }
  UITabItem* GetTabItem(int index) const;

  void SwitchTab(int index);        // as if it were clicked, but it is highlighted whatever the condition says
  void SwitchTabEffect(int index);  // only the highlight
  void SwitchActiveTab();           // to the first that is shown
  int CurrentValue() const { return currentValue; }  // the last that code switched to

  void SetHint(int index, bool isShow);
  void SetTabShow(int index, bool isShow);
  void HideLastTabItem() { SetTabShow(static_cast<int>(tabs.size()), false); }

  void RefreshTabName();
  void RefreshTabNameEN();
  void RefreshTabName(Captions names, const Captions& namesEn = {}, bool useDefaultEn = false);  // as many as before
  void RefreshTabProgress(const Captions& progressList);
  void SetAllItemIcon(const Captions& icons);  // each is "unselected,selected"
  void SetAllUITabItemState(bool result);      // of their effects
  void SetAllBtnInteractable(bool state);
  void SetAllEffectId(int effectId);

  static void Blank(Node& node);

 private:
  bool BeginInit(Captions names, const Options& options);
  void AddTab(int index, UITabItem& item, const UITabItem::Clicked& callBack, const Options& options);
  void EndInit();
  void SetNamesEn(const Captions& names, bool useDefault);
  void HandOut(const Captions& texts, void (UITabItem::*take)(const std::string&));

  Cell<UITabItem> itemClone{this, "itemClone"};
  Setting<std::string> tabEnName{this, "tabEnName"};
  std::map<int, Handle<UITabItem>> tabs;
  Captions tabListName, tabListNameEn;
  int currentValue = 1;
  bool isInit = false;
};
extern template ClassInfo& ClassInfo::Of<UITab>();
