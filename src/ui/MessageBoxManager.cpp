#include "ui/MessageBoxManager.h"

#include "assets/AssetManager.h"
#include "common/PageShortcuts.h"
#include "engine/device/Desktop.h"
#include "engine/templates/Template.h"
#include "protocol/system.h"
#include "ui/boxes/LoadedBox.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/boxes/Tips.h"
#include "ui/marquee/MarqueeCtrl.h"
#include "ui/widgets/CopyCreated.h"
#include "ui/widgets/TransformUtility.h"

static Class<MessageBoxManager> messageBoxManagerEntry{"MessageBoxManager"};

using Group = MessageBoxManager::Group;

Node* MessageBoxManager::ParentOf(Group group) { return instance ? instance->node.Find(text::NameOf(group)) : nullptr; }

Node* MessageBoxManager::LastOf(Group group, std::string_view name) {
  Node* parent = ParentOf(group);
  if (!parent) return nullptr;
  const auto fromLast = std::views::reverse(parent->Children());
  const auto found = std::ranges::find(fromLast, name, &Node::Name);
  return found == fromLast.end() ? nullptr : *found;
}

Node* MessageBoxManager::MakeBox(const std::string& path, Node* parent) {
  if (!parent) return nullptr;
  const auto source = AssetManager::Instance().LoadAssetImmediately<Template>(path);
  if (!source) return nullptr;
  instance->loadedPaths.push_back(path);
  Node& box = CopyCreated(*source, parent);
  box.SetName(path.substr(path.rfind('/') + 1));
  box.SetLocalScale(Vec3::one);
  box.SetLocalPosition({});
  box.Add<LoadedBox>().path = path;
  return &box;
}

Node* MessageBoxManager::MakeBox(const std::string& path, Group group) { return MakeBox(path, ParentOf(group)); }

// Nobody could close it.
void MessageBoxManager::Refuse(Node& box) {
  Log::Error("the template of \"{}\" is not of the kind of box that was asked for", box.Name());
  DestroyNow(&box);
}

// The two boxes of the network lie above the others, and stay when a scene goes.
Group MessageBoxManager::GroupOf(const std::string& boxName) {
  const bool isFatal = boxName == MessageBoxType::NetErrorBox || boxName == MessageBoxType::NetMessageBox;
  return isFatal ? Group::FatalBoxes : Group::Boxes;
}

MessageBoxWindow* MessageBoxManager::CreateMessageBox(const MessageBox& box) {
  return CreateNamedBox(box, GroupOf(box.name));
}
MessageBoxWindow* MessageBoxManager::CreateDefaultMessageBox(MessageBox box) {
  box.name = MessageBoxType::MessageBox;
  return CreateMessageBox(box);
}
MessageBoxWindow* MessageBoxManager::CreateServerFullBox(const MessageBox& box) {
  return CreateNamedBox(box, Group::ServerFull);
}

void MessageBoxManager::DestroySame(Group group, const std::string& name) {
  while (Node* same = LastOf(group, name)) DestroyNow(same);
}

MessageBoxWindow* MessageBoxManager::CreateNamedBox(const MessageBox& box, Group group) {
  if (box.destorySame) DestroySame(group, box.name);
  auto* window = MakeBox<MessageBoxWindow>(PathOf(box.name), group);
  if (!window) {
    Log::Info("{}: {}", box.title, box.content);
    return nullptr;
  }
  TransformUtility::ResetTransform(window->node);
  window->Init(box);
  return window;
}

void MessageBoxManager::CloseMesasgeBox(const std::string& name) {
  const Node* box = LastOf(GroupOf(name), name);
  if (auto* window = box ? box->Get<MessageBoxWindow>() : nullptr) window->ClickClose();
}

void MessageBoxManager::CreatePopopWordTip(const std::string& text, Node* parent) {
  Node* tip = MakeBox(PathOf("PopupWordTip"), parent ? parent : ParentOf(Group::Tips));
  if (!tip) return Log::Info("tip: {}", text);
  if (auto* shown = tip->Get<PopupTweenWordTip>()) shown->Init(text);
}

void MessageBoxManager::CreatePopupWordTipHaveTitle(const std::string& title, const std::string& text) {
  CreatePopopWordTipHaveTitle(title, text, nullptr);
}

void MessageBoxManager::CreatePopopWordTipHaveTitle(const std::string& title, const std::string& text, Node* parent) {
  Node* tip = MakeBox(PathOf("PopupWordTipHaveTitle"), parent ? parent : ParentOf(Group::Tips));
  if (!tip) return Log::Info("tip: {}: {}", title, text);
  if (auto* shown = tip->Get<PopupWordTipHaveTitle>()) shown->Init(title, text);
}

void MessageBoxManager::CreateFatalPopupWordTip(const std::string& text) {
  if (text.starts_with("##")) return ShowNap(text.substr(2));
  CreatePopopWordTip(text, ParentOf(Group::FatalTips));
}

void MessageBoxManager::ShowNap(const std::string& url) {
  auto* box =
      CreateMessageBox({.title = "Notification",
                        .content = "Your account does not have enough funds. Would you like to open the account "
                                   "management page to add more?",
                        .callback =
                            [url](int choice) {
                              if (choice == 1) TheDesktop().Open(url);
                              if (choice == 0) CommonMethod::OpenRechargePageNew(RechargeEnum::InApp);
                            },
                        .boxType = BoxType::TwoButtom,
                        .isOpenClose = true});
  if (!box) return;
  box->SetCancelButtonText("Google Play");
  box->SetConfirmButtonText("Web Payment");
}

void MessageBoxManager::CreateSystemMessageBox(const std::string& text) {
  auto* tip = MakeBox<SystemMessageTip>(PathOf("SystemMessageBoxTip"), Group::Tips);
  if (!tip) return Log::Info("tip: {}", text);
  tip->Init(text);
}

void MessageBoxManager::CreateMarqueeMsgBox(const msg::SystemMessage& message) {
  MarqueeCtrl::Instance().AddMessage(message);
}
void MessageBoxManager::CreateMarqueeMedalMsgBox(const msg::SystemMessage& message) {
  MarqueeMedalCtrl::Instance().AddMessage(message);
}

void MessageBoxManager::CreateMask(const std::string& name) {
  if (Node* same = LastOf(Group::Masks, name)) return same->SetIndex(-1);
  Node* mask = MakeBox(PathOf(name), Group::Masks);
  if (!mask) return;
  TransformUtility::ResetTransform(*mask);
}

void MessageBoxManager::ClearMask(const std::string& name) { DestroyNow(LastOf(Group::Masks, name)); }

void MessageBoxManager::Empty(std::initializer_list<Group> groups) {
  for (const Group group : groups) {
    Node* parent = ParentOf(group);
    while (parent && !parent->Children().empty()) DestroyNow(parent->Children().back());
  }
}

void MessageBoxManager::ClearNormal() { Empty({Group::Boxes, Group::Tips, Group::Masks}); }
void MessageBoxManager::ClearFata() { Empty({Group::FatalBoxes, Group::FatalTips}); }

void MessageBoxManager::Clear() {
  ClearNormal();
  ClearFata();
  UnLoadMessageBoxAsset("", true);
}

// What the network says stays: a plot would wait in vain, and nobody would learn that the line is lost.
static void ShowAllButNetwork(bool isShown) {
  for (const Group group : {Group::Boxes, Group::Tips, Group::Masks, Group::FatalTips}) {
    if (Node* parent = MessageBoxManager::ParentOf(group)) parent->SetActive(isShown);
  }
}

void MessageBoxManager::Show() { ShowAllButNetwork(true); }
void MessageBoxManager::Hide() { ShowAllButNetwork(false); }

void MessageBoxManager::UnLoadMessageBoxAsset(const std::string& path, bool isAll) {
  if (!instance) return;
  auto& loaded = instance->loadedPaths;
  if (isAll) {
    for (const auto& each : std::exchange(loaded, {})) AssetManager::Instance().UnloadAsset(each);
  } else if (const auto entry = std::ranges::find(loaded, path); entry != loaded.end()) {
    loaded.erase(entry);
    AssetManager::Instance().UnloadAsset(path);
  }
}

size_t MessageBoxManager::LoadedCount() { return instance ? instance->loadedPaths.size() : 0; }
