#include "base/Clock.h"
#include "features/auto_chess/ChessFightResultTip.h"
#include "protocol/explore.h"
#include "story/MainRaidSliderCell.h"
#include "tables/TableConfig.h"
#include "ui/boxes/ExploreFightNumTip.h"
#include "ui/boxes/MessageBoxCostManager.h"
#include "ui/boxes/MessageBoxReviewWnd.h"
#include "ui/boxes/MessageBoxWindowEx.h"
#include "ui/boxes/MessageBoxWindowMultiOpts.h"
#include "ui/boxes/PromptWindows.h"
#include "ui/boxes/ReadyFightWindow.h"
#include "ui/MessageBoxManager.h"
#include "ui/widgets/TransformUtility.h"

// What the MessageBoxManager shows for particular questions.

// Over all of its parent.
template <class Window, class Where>
static Window* MakeFilling(const std::string& boxName, Where where) {
  auto* window = MessageBoxManager::MakeBox<Window>(MessageBoxManager::PathOf(boxName), where);
  if (window) TransformUtility::ResetTransform(window->node);
  return window;
}

MessageBoxWindowEx* MessageBoxManager::CreateMessageBoxEx(const InputBox& box) {
  if (box.destorySame) DestroySame(GroupOf(box.name), box.name);
  auto* window =
      MakeBox<MessageBoxWindowEx>("restobundle/Pages/FriendPrefabs/MessageBox/" + box.name, GroupOf(box.name));
  if (window) window->Init(box);
  return window;
}

void MessageBoxManager::CreateRelifeMessageBox(const std::string& name, const std::string& content, float timeSecond,
                                               bool destroySame, Callback<void(const RelifeItemInfo*)> callback) {
  if (destroySame) DestroySame(GroupOf(name), name);
  auto* window = MakeBox<MessageBoxReviewWnd>(PathOf(name), GroupOf(name));
  if (window) window->Init(timeSecond, content, std::move(callback));
}

void MessageBoxManager::CreateEscortNoticeMessageBox(const std::string& name, const std::string& content,
                                                     float timeSecond, bool destroySame, Callback<void()> callback) {
  if (destroySame) DestroySame(GroupOf(name), name);
  auto* window = MakeBox<MessageBoxEscortWnd>(PathOf(name), GroupOf(name));
  if (window) window->Init(timeSecond, content, std::move(callback));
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
  auto* window = MakeFilling<MessageBoxCostManager>("MessageBoxCostManager", parent ? parent : ParentOf(Group::Boxes));
  if (window) window->Init(content, items, std::move(callback));
}

void MessageBoxManager::GreateReadyFihgtWindow(std::shared_ptr<UIReadyFightBaseController> controller) {
  DestroySame(Group::Boxes, "ReadyFightWindow");  // a fight may be announced more than once
  auto* window = MakeFilling<ReadyFightWindow>("ReadyFightWindow", Group::Boxes);
  if (window) window->Init(std::move(controller));
}

void MessageBoxManager::CreateAutoChessResultTip(const ACResultTipData& result, Node* parent) {
  auto* tip = MakeBox<ChessFightResultTip>(PathOf("ChessFightResultTip"), parent ? parent : ParentOf(Group::Tips));
  if (tip) tip->Init(result);
}

void MessageBoxManager::CreateCommonSliderBox(const std::string& title, float time, Node* parent) {
  if (auto* bar = MakeBox<MainRaidSliderCell>("restobundle/Prefab/MainRaidSliderCell", parent)) bar->Init(time, title);
}

void MessageBoxManager::CreateExploreFightTip(const msg::SCRefreshFightingConditon& message) {
  if (!instance) return;
  instance->exploreQueue.push_back(msg::SCRefreshFightingConditon(message));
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
  const auto next = std::move(exploreQueue.front());
  exploreQueue.pop_front();
  CreateExploreFightTipEx(*next);
}

void MessageBoxManager::CreateExploreFightTipEx(const msg::SCRefreshFightingConditon& message) {
  auto* tip = MakeBox<ExploreFightNumTip>(PathOf("ExploreFightNumTip"), Group::FatalTips);
  if (!tip) return;
  tip->node.SetLocalPosition({0, 177.34f, 0});
  tip->InitExploreFight(message.title, message.content);
}
