#include "ui/marquee/MarqueeCtrl.h"

#include "data/LoginData.h"
#include "ui/marquee/MarqueeMessage.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

namespace {
// What one server has announced does not roll on for the next login.
struct WaitingAnnouncements : LoginData {
  void Reset() override {
    MarqueeCtrl::Instance().Clear();
    MarqueeMedalCtrl::Instance().Clear();
  }
};
const LoginDataEntry<WaitingAnnouncements> marqueeCtrlEntry;
}

void MarqueeQueue::InsertMessage(const msg::SystemMessage& message) {
  const auto isLessUrgent = [&](const auto& other) { return other.priority < message.priority; };
  messageList.insert(std::ranges::find_if(messageList, isLessUrgent), message);
}

void MarqueeQueue::TrimMessage() {
  if (messageList.size() <= MAX_LIST_COUNT) return;
  messageList.erase(std::ranges::find(messageList, messageList.back().priority, &msg::SystemMessage::priority));
}

void MarqueeQueue::Update() {
  if (messageList.empty() || !PageManager::Exists() || !PageManager::Instance().node.ActiveInTree()) return;
  if (messagePanel && !messagePanel->ActiveInTree()) Destroy(messagePanel.Get());  // it has gone with the town's page
  if (!messagePanel) RollMessageStart();
}

void MarqueeQueue::RollMessageStart() {
  if (messageList.empty()) return;
  const msg::SystemMessage message = std::move(messageList.front());
  messageList.pop_front();
  Node* parent = ParentFor(message);
  if (!parent || !parent->ActiveInTree()) return;
  messagePanel = MakeStrip(*parent);
  if (auto* strip = messagePanel ? messagePanel->Get<MarqueeMessage>() : nullptr) strip->RollMessage(message);
}

Node* MarqueeCtrl::MakeStrip(Node& parent) const { return MessageBoxManager::CreateMarqueeMessageBox(&parent); }
Node* MarqueeMedalCtrl::MakeStrip(Node& parent) const {
  return MessageBoxManager::CreateMarqueeMedalMessageBox(&parent);
}

Node* MarqueeCtrl::ParentFor(const msg::SystemMessage& message) const {
  Node& pages = PageManager::Instance().node;
  return message.msgType == msg::SendMessageType::PLAYER_MESSAGE ? pages.Find("UI_Scene/TownPage") : &pages;
}

Node* MarqueeMedalCtrl::ParentFor(const msg::SystemMessage&) const {
  return PageManager::Instance().node.Find("MarqueeMedal");
}
