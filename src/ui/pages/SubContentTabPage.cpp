#include "ui/pages/SubContentTabPage.h"

#include "engine/widgets/BlankLayout.h"
#include "engine/widgets/BlankLook.h"
#include "ui/widgets/CopyCreated.h"

// A blank toggle is a box to tick. As a tab it is a caption with a line below it, which is strong while it is chosen.
static void DressAsTab(const Node& toggle) {
  using namespace BlankLook;
  for (const auto& [name, color, height] : {std::tuple("box", LineColor, 2.f), {"mark", AccentColor, 4.f}}) {
    Image& line = *toggle.Find(name)->Get<Image>();
    line.SetSprite(nullptr);
    line.SetColor(color);
    line.Rect().SetAnchors({0, 0}, {1, 0});
    line.Rect().SetOffsetMin({0, 0});
    line.Rect().SetOffsetMax({0, height});
  }
  Text& caption = *toggle.GetBelow<Text>(true);
  caption.Rect().Stretch();
  caption.SetAlignment(Alignment::MiddleCenter);
}

void SubContentTabPage::OnCreate() {
  for (int i = 0; i < tabs.Count(); ++i) {
    if (BlankLayout::Places(tabs[i].node) && tabs[i].node.Find("box")) DressAsTab(tabs[i].node);
    if (!tabs[i].Group()) tabs[i].SetGroup(&tabs[i].node.Parent()->GetOrAdd<ToggleGroup>());
    tabs[i].onChange.Add([this, i](bool isOn) {
      if (isOn) OpenTab(i);
    });
  }
}

void SubContentTabPage::DoOpen() {
  for (Node* old : subContentObjs) Destroy(old);  // of the last time, if the page was kept in memory
  subContentObjs.assign(tabPageNames->size(), nullptr);
  curSubContent = nullptr;
  curTabIndex = -1;
  const int tabIndex = Params().Is<SubContentTabPageParam>() ? Param<SubContentTabPageParam>().tabId : 0;
  OpenTab(tabIndex);
  if (tabIndex >= 0 && tabIndex < tabs.Count()) tabs[tabIndex].SetOn(true);
  QXPage::DoOpen();
}

void SubContentTabPage::OpenTab(int tabIndex) {
  if (tabIndex < 0 || tabIndex >= tabs.Count() || tabIndex == curTabIndex) return;
  if (curSubContent) curSubContent->CloseTab();
  auto& content = subContentObjs.at(tabIndex);
  const bool isNew = !content;
  if (isNew) content = MakeContent(tabPageNames->at(tabIndex));
  curSubContent = content ? content->Get<SubContentBase>() : nullptr;
  curTabIndex = tabIndex;
  if (!curSubContent) return;
  isNew ? curSubContent->ShowTab(std::vector<Any>()) : curSubContent->ReShowTab();
}

Node* SubContentTabPage::MakeContent(const std::string& name) {
  const auto source = GetAssetBundleImmediately("restobundle/" + name);
  if (!source) return nullptr;
  Node& content = CopyCreated(*source, subContentParent);
  content.SetName(name.substr(name.rfind('/') + 1));
  content.SetLocalPosition({});
  content.SetLocalRotation({});
  content.SetLocalScale(Vec3::one);
  return &content;
}

void SubContentTabPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  for (const auto& content : subContentObjs) {
    if (auto* shown = content ? content->Get<SubContentBase>() : nullptr) shown->OnPageClose();
  }
}
