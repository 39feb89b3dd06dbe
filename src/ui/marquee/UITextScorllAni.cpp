#include "ui/marquee/UITextScorllAni.h"

#include "base/Clock.h"
#include "features/chat/emojis/EmojiManager.h"

static Class<UITextScorllAni> uITextScorllAniEntry{"UITextScorllAni"};

void UITextScorllAni::StarMove(const std::string& txt, msg::SystemMessageType type) {
  EmojiManager::Show(*messageText, txt);
  isMoving = true;
  if (type != msg::SystemMessageType::MARQUEE) return;  // goes on from where it stands
  constexpr float marqueeSpeed = 90, fromTheMiddle = 0.48f;
  speed = marqueeSpeed;
  begin = (messageText->PreferredWidth() + showWidth) * fromTheMiddle;
  end = -begin;
  messageText->node.SetLocalPosition({begin, messageText->node.LocalPosition().y, 0});
}

void UITextScorllAni::OnFrame() {
  if (!isMoving) return;
  const Vec3 at = messageText->node.LocalPosition();
  if (at.x >= end) {
    messageText->node.SetLocalPosition({at.x - speed * TheClock().delta, at.y, 0});
  } else {
    isMoving = false;
    callback();
  }
}

template ClassInfo& ClassInfo::Of<UITextScorllAni>();
