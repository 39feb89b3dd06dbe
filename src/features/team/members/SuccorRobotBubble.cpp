/*
 * Fades a text in, lets it stand for stayTime, fades it out and then switches the node off, each
 * stage booking the next by a delayed call.
 */
#include "features/team/members/SuccorRobotBubble.h"

#include "features/chat/emojis/EmojiManager.h"
#include "ui/tweens/UGUITweens.h"

static Class<SuccorRobotBubble> succorRobotBubbleEntry{"SuccorRobotBubble"};

static constexpr float bubbleFadeSeconds = 0.2f;

void SuccorRobotBubble::PlayBubble(const std::string& text) {
  // An end still booked for the last text would cut this one short.
  CancelCalls();
  node.SetActive(true);
  contentText = text;
  EmojiManager::Show(*content, text);
  UGUITweenAlpha::Begin(node, bubbleFadeSeconds, 1);
  CallLater(stayTime, {this, &SuccorRobotBubble::PlayBubbleEnd});
}

void SuccorRobotBubble::ReplyCurBubble() {
  // Passed as a copy, because PlayBubble assigns to contentText itself.
  if (!contentText.empty()) PlayBubble(std::string(contentText));
}

void SuccorRobotBubble::PlayBubbleEnd() {
  CancelCalls();
  UGUITweenAlpha::Begin(node, bubbleFadeSeconds, 0);
  CallLater(bubbleFadeSeconds, {this, &SuccorRobotBubble::OnHide});
}

template ClassInfo& ClassInfo::Of<SuccorRobotBubble>();
