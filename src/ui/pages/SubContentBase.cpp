#include "ui/pages/SubContentBase.h"

#include "base/Text.h"
#include "ui/widgets/CopyCreated.h"

void SubContentBase::ShowTab(const std::string& given) {
  SetOptionString(given);
  Show();
}

void SubContentBase::SetOptionString(std::string value) {
  optionString = std::move(value);
  ParseOptString();
}

void SubContentBase::ShowTab(std::vector<Any> given) {
  params = std::move(given);
  Show();
}

void SubContentBase::Show() {
  if (isShow) return ReShowTab();
  SetShow(true);
  OnShowTab();
}

void SubContentBase::SetShow(bool value) {
  isShow = value;
  if (!value) whileShown.End();
}

void SubContentBase::ParseOptString() {
  options.Clear();
  for (const auto& piece : text::Split(optionString, "&")) {
    const auto parts = text::Split(piece, "=");
    if (parts.size() > 1) options.Set(std::string(parts[0]), std::string(parts[1]));
  }
}

void TabContent::ReShowTab() {
  node.SetActive(true);
  SetShow(true);
  OnShowTab();
}

void TabContent::CloseTab() {
  SubContentBase::CloseTab();
  node.SetActive(false);
}

Node* MakeTabContent(Page& page, const std::string& path, Node* parent) {
  const auto source = page.GetAssetBundleImmediately(path);
  if (!source) return nullptr;
  Node& content = CopyCreated(*source, parent);
  content.SetName(path.substr(path.rfind('/') + 1));
  content.SetLocalPosition({});
  content.SetLocalRotation({});
  content.SetLocalScale(Vec3::one);
  return &content;
}
