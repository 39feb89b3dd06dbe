/*
 * Shows a line of speech in a bubble fitted to its text, and hides it after a time or on request.
 * Delayed calls carry it from showing through the backward animation to hiding, so both showing
 * and ending first cancel what is pending.
 */
#include "scene/hud/HudChatBubble.h"

#include "base/Text.h"
#include "data/common/Texts.h"
#include "engine/templates/Class.h"
#include "engine/text/RichText.h"
#include "engine/widgets/Plate.h"
#include "features/chat/emojis/EmojiManager.h"
#include "scene/objects/GameObjManager.h"
#include "tables/TableMedalChat.h"
#include "ui/tweens/UGUITweener.h"

static Class<HudChatBubble> hudChatBubbleEntry{"HudChatBubble"};

void HudChatBubble::SwitchBubbleUI(BubbleType bubbleType, int medalChatId) {
  const auto dress = [this](std::string_view spriteName, theme::Paint inItsPlace) {
    contentRoot->SetSprite(*atlas ? (*atlas)->GetSprite(spriteName) : nullptr);
    contentRoot = inItsPlace;
  };
  const auto* medal = medalChatId > 0 ? tableMedalChatDao.GetById(medalChatId) : nullptr;
  // Reset first, so that the colour of an earlier medal does not linger.
  content->SetColor(defaultColor);
  // A medal with an icon outranks the bubble type.
  if (medal && !medal->bubbleIcon.empty()) {
    dress(medal->bubbleIcon, theme::Paint::Ribbon);
    if (!medal->bubbleColor.empty()) content->SetColor(CommonMethod::HexToColor(medal->bubbleColor));
  } else if (bubbleType == BubbleType::Normal) {
    dress("UI_zhujiemian_qipao1", theme::Paint::Card);
  } else if (bubbleType == BubbleType::Boom) {
    dress("UI_qipao", theme::Paint::Primary);
  }
}

void HudChatBubble::OnReceiveMsg(int64_t playerId, std::string_view text, float stayTime, Vec2 offset) {
  const GameObj* speaker = playerId != 0 ? GameObjManager::FindObjectScanAll(playerId) : nullptr;
  // Leaves before CancelCalls, so a bubble already showing runs on. A speaker who is not found
  // does not prevent the message.
  if (speaker && !speaker->visible()) return;
  // Otherwise the timer of an earlier message would hide this one too soon.
  CancelCalls();
  node.SetActive(true);
  SetWords(text);
  contentRoot->Rect().SetAnchored(offset);
  PlayAni(true);
  clickFlag.SetActive(stayTime < 0);
  if (stayTime >= 0) CallLater(stayTime == 0 ? *_stayTime : stayTime, {this, &HudChatBubble::OnPlayEnd});
}

// The bubble stands on its tail, and grows upward with its lines.
void HudChatBubble::SetWords(std::string_view text) {
  constexpr float widest = 400;
  constexpr Vec2 margins{30, 18};
  // Red colour codes become black, and a written backslash with n becomes a real line break.
  const std::string plain = text::Replace(text::Replace(text, "FF0000", "000000"), "\\n", "\n");
  EmojiManager::Show(*content, plain);
  // A preferred width of 123.4 gives 124 + 2 = 126; longer text stops at 400 and wraps.
  const float width = std::min(std::ceil(content->PreferredWidth()) + 2, widest);
  // The width must be set before the height is asked for, as the wrapping depends on it.
  content->Rect().SetSizeDelta({width, 20});
  content->Rect().SetSizeDelta({width, content->PreferredHeight()});
  contentRoot->Rect().SetSizeDelta(content->Rect().Size() + margins);
}

float HudChatBubble::PlayAni(bool forward) {
  const auto tweens = node.GetAllBelow<UGUITweener>(true);
  for (UGUITweener* tween : tweens) tween->Play(forward);
  // The first tween's duration stands for all of them.
  return tweens.empty() ? 0 : *tweens.front()->duration;
}

void HudChatBubble::OnPlayEnd() {
  CancelCalls();
  // PlayAni starts the backward run at once and gives the delay after which the node is switched
  // off.
  CallLater(PlayAni(false), {this, &HudChatBubble::OnHide});
}
