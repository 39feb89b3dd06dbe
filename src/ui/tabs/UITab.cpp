#include "ui/tabs/UITab.h"

#include "engine/widgets/BlankLayout.h"
#include "framework/tools/UExtensions.h"
#include "ui/tabs/HeightLightGroup.h"

static Class<UITab> uITabEntry{"UITab", {{"SwitchTab", &UITab::SwitchTab}}};

void UITab::InitTab(Captions names, UITabItem::Clicked callBack) { InitTab(std::move(names), callBack, {}); }

void UITab::InitTab(Captions names, UITabItem::Clicked callBack, const Options& options) {
  if (!BeginInit(std::move(names), options)) return;
  for (int index = 1; index <= Count(); ++index) {
    UITabItem& item = itemClone.Copy(&node);
    item.node.SetName(fmt::format("{}{}", itemClone->Name(), index));
    item.node.SetLocalPosition({});
    item.node.SetLocalScale(Vec3::one);
    AddTab(index, item, callBack, options);
  }
  EndInit();
}

void UITab::InitTab(Captions names, const std::vector<Node*>& objs, UITabItem::Clicked callBack,
                    const Options& options) {
  if (!BeginInit(std::move(names), options)) return;
  for (int index = 1; Node * object : objs) {
    if (auto* item = object ? object->Get<UITabItem>() : nullptr) AddTab(index, *item, callBack, options);
    ++index;
  }
  EndInit();
}

bool UITab::BeginInit(Captions names, const Options& options) {
  if (isInit) return false;
  itemClone->SetActive(false);
  tabListName = std::move(names);
  SetNamesEn(options.tabListNameEn, options.useDefaultEn);
  return true;
}

void UITab::AddTab(int index, UITabItem& item, const UITabItem::Clicked& callBack, const Options& options) {
  item.Open();
  item.Init();
  item.AddListener(callBack, index, options.conditionCallBack);
  tabs[index] = item;
}

void UITab::EndInit() {
  RefreshTabName();
  RefreshTabNameEN();
  isInit = true;
}

void UITab::SetNamesEn(const Captions& names, bool useDefault) {
  if (!names.empty()) tabListNameEn = useDefault ? Captions(tabListName.size(), tabEnName) : names;
}

UITabItem* UITab::GetTabItem(int index) const {
  const auto found = tabs.find(index);
  return found == tabs.end() ? nullptr : found->second.Get();
}

void UITab::SwitchTab(int index) {
  currentValue = index;
  if (auto* item = GetTabItem(index)) item->BtnInvoke();
}

void UITab::SwitchTabEffect(int index) {
  currentValue = index;
  if (auto* item = GetTabItem(index)) item->SetBgHeightLight();
}

void UITab::SwitchActiveTab() {
  for (const auto& [index, item] : tabs) {
    if (item && item->node.Active()) return SwitchTab(index);
  }
}

void UITab::SetHint(int index, bool isShow) {
  if (auto* item = GetTabItem(index)) item->SetHint(isShow);
}
void UITab::SetTabShow(int index, bool isShow) { SetActiveEx(GetTabItem(index), isShow); }

void UITab::HandOut(const Captions& texts, void (UITabItem::*take)(const std::string&)) {
  for (int index = 1; const std::string& text : texts) {
    if (auto* item = GetTabItem(index++)) (item->*take)(text);
  }
}
void UITab::RefreshTabName() { HandOut(tabListName, &UITabItem::RefreshTabName); }
void UITab::RefreshTabNameEN() { HandOut(tabListNameEn, &UITabItem::RefreshTabNameEn); }
void UITab::RefreshTabProgress(const Captions& progressList) { HandOut(progressList, &UITabItem::RefreshTabProgress); }
void UITab::SetAllItemIcon(const Captions& icons) { HandOut(icons, &UITabItem::SetIcon); }

void UITab::RefreshTabName(Captions names, const Captions& namesEn, bool useDefaultEn) {
  if (names.size() == tabListName.size()) {
    tabListName = std::move(names);
    SetNamesEn(namesEn, useDefaultEn);
  }
  RefreshTabName();
  RefreshTabNameEN();
}

void UITab::SetAllUITabItemState(bool result) {
  for (const auto& [index, item] : tabs) item->SetEffectObjActive(result);
}
void UITab::SetAllBtnInteractable(bool state) {
  for (const auto& [index, item] : tabs) item->SetBtnInteractable(state);
}
void UITab::SetAllEffectId(int effectId) {
  for (const auto& [index, item] : tabs) item->SetEffectId(effectId);
}

void UITab::Blank(Node& node) {
  node.Add<HeightLightGroup>();
  node.Add<BlankLayout>().isBar = true;
}

template ClassInfo& ClassInfo::Of<UITab>();
