#include "base/Clock.h"
#include "protocol/explore.h"
#include "tables/TableConfig.h"
#include "ui/boxes/ExploreFightNumTip.h"
#include "ui/boxes/MessageBoxCostManager.h"
#include "ui/boxes/MessageBoxWindowEx.h"
#include "ui/boxes/MessageBoxWindowMultiOpts.h"
#include "ui/boxes/PromptWindows.h"
#include "ui/boxes/ReadyFightWindow.h"
#include "ui/MessageBoxManager.h"
#include "ui/widgets/TransformUtility.h"

// What the MessageBoxManager shows for particular questions.

template <class Window>
Window* MessageBoxManager::MakeFilling(const std::string& boxName, Group group) {
  auto* window = MakeBox<Window>(PathOf(boxName), group);
  if (window) TransformUtility::ResetTransform(window->node);
  return window;
}

MessageBoxWindowEx* MessageBoxManager::CreateMessageBoxEx(const InputBox& box) {
  if (box.destorySame) DestroySame(Group::Boxes, box.name);
  auto* window = MakeBox<MessageBoxWindowEx>("restobundle/Pages/FriendPrefabs/MessageBox/" + box.name, Group::Boxes);
  if (!window) return nullptr;
  window->Init(box);
  return window;
}

MessageBoxWindowMultiOpts* MessageBoxManager::CreateMultiOptBoxWindow() {
  return MakeBox<MessageBoxWindowMultiOpts>(PathOf("WeChatShareCustom"), Group::FatalBoxes);
}

void MessageBoxManager::CreateShopConvertMessageBox(const std::string& title, const std::string& text,
                                                    Callback<void(int)> onClick, Callback<void(bool)> onClickToggle) {
  auto* window = MakeFilling<MessageShopConvertWindow>("ConvertCoinTipWindow", Group::Boxes);
  if (window) window->Init(title, text, std::move(onClick), std::move(onClickToggle));
}

void MessageBoxManager::CreateMessageBoxWindowNewModule(const std::string& title, const std::string& call,
                                                        const std::string& content, Callback<void()> onClick) {
  auto* window = MakeFilling<MessageBoxWindowNewModule>("MessageBoxWindowNewModule", Group::Boxes);
  if (window) window->Init(title, call, content, std::move(onClick));
}

void MessageBoxManager::CreateTogglePromptMessageBox(const std::string& title, const std::string& content,
                                                     const std::string& toggleText, bool toggleOn,
                                                     Callback<void(MessageBoxButtonType, bool)> result,
                                                     bool destorySame) {
  const std::string name = "MessageTogglePromptWindow";
  if (destorySame) DestroySame(Group::Boxes, name);
  auto* window = MakeFilling<MessageTogglePromptWindow>(name, Group::Boxes);
  if (window) window->Init(title, content, toggleText, toggleOn, std::move(result));
}

void MessageBoxManager::CreateMessageBoxCostManager(const std::string& content,
                                                    const std::vector<msg::Ref<msg::ItemBase>>& items,
                                                    Callback<void(int)> callback, Node* parent) {
  Node* box = MakeBox(PathOf("MessageBoxCostManager"), parent ? parent : ParentOf(Group::Boxes));
  auto* window = box ? box->Get<MessageBoxCostManager>() : nullptr;
  if (!window) return;
  TransformUtility::ResetTransform(*box);
  window->Init(content, items, std::move(callback));
}

void MessageBoxManager::GreateReadyFihgtWindow(std::shared_ptr<UIReadyFightBaseController> controller) {
  auto* window = MakeFilling<ReadyFightWindow>("ReadyFightWindow", Group::Boxes);
  if (window) window->Init(std::move(controller));
}

void MessageBoxManager::CreateExploreFightTip(const msg::SCRefreshFightingConditon& message) {
  if (!instance) return;
  instance->exploreQueue.push_back({message.title, message.content});
  if (instance->exploreInterial == 0) instance->exploreInterial = TableConfig::exploreFightTipTime;
}

void MessageBoxManager::ClearExploreFightTip() {
  if (instance) instance->exploreQueue.clear();
}

void MessageBoxManager::OnFrame() {
  if (exploreQueue.empty()) return;
  curInterial += TheClock().delta;
  if (curInterial < exploreInterial) return;
  curInterial = 0;
  const ExploreTip next = std::move(exploreQueue.front());
  exploreQueue.pop_front();
  auto* tip = MakeBox<ExploreFightNumTip>(PathOf("ExploreFightNumTip"), Group::FatalTips);
  if (!tip) return;
  tip->node.SetLocalPosition({0, 177.34f, 0});
  tip->InitExploreFight(next.title, next.content);
}
