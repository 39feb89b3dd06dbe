/*
 * Shows a speech bubble for a time, then closes and hides it. Play sets the text, the time and the
 * arrow's corner and starts the tweens; OnFrame moves the phase on from Opening to Closing to
 * Hidden.
 */
#include "render/page_models/UIFormationChatBubble.h"

#include "base/Clock.h"
#include "base/Text.h"
#include "engine/layout/Groups.h"
#include "engine/templates/Class.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"
#include "ui/tweens/UGUITweens.h"

static Class<UIFormationChatBubble> chatBubbleEntry{
    "UIFormationChatBubble",
    {{"OnPlayEnd", &UIFormationChatBubble::OnPlayEnd}, {"OnHide", &UIFormationChatBubble::OnHide}}};

void UIFormationChatBubble::Blank(Node& node) {
  BlankPanel(node, {Color::white, {200, 48}, BlankLook::Shape::Field}).SetTakesPointer(false);
  auto& lines = node.Add<ColumnLayout>();
  lines.SetPadding({14, 14, 10, 10});
  lines.SetControlsWidth(true);
  lines.SetControlsHeight(true);
  node.Add<SizeFitter>().SetVertical(SizeFitter::Fit::Preferred);
  BlankLabel(node, "", "bText", Alignment::MiddleLeft).SetWrap(true);

  auto& opening = node.Add<UGUITweenAlpha>();
  opening.from = 0.f;
  opening.duration = 0.2f;
}

void UIFormationChatBubble::Play(std::string_view text, float seconds) {
  node.SetActive(true);
  // Turns a backslash followed by an n, as typed in a table, into a real line break.
  bText = text::Replace(text, "\\n", "\n");
  PlayAni(true);
  duration = seconds == 0 ? *stayTime : seconds;
  // With centerPosX at -300, a bubble at -200 gets its arrow at leftBottom, and one at -400 at
  // rightBottom.
  Node* corner = (node.GetOrAdd<Rect>().Anchored().x > centerPosX ? leftBottom : rightBottom).Get();
  if (!arrow || !corner) return;
  arrow->SetParent(corner, Keep::Local);
  arrow->SetLocalPosition({});
}

void UIFormationChatBubble::PlayAni(bool forward) {
  for (auto* tween : node.GetAll<UGUITweener>()) {
    // Opening starts from the beginning, while closing runs back from wherever the tweens stand.
    if (forward) tween->SetTweenFactor(0);
    tween->Play(forward);
  }
  phase = forward ? Phase::Opening : Phase::Closing;
  lastPlayTime = TheClock().time;
}

void UIFormationChatBubble::OnFrame() {
  // Each phase lasts for duration, as PlayAni restarts the clock: with 3 seconds, closing begins
  // at 3 and the node is hidden at 6.
  if (phase == Phase::Hidden || TheClock().time - lastPlayTime < duration) return;
  if (phase == Phase::Opening) {
    PlayAni(false);
  } else {
    OnHide();
  }
}

void UIFormationChatBubble::OnHide() {
  phase = Phase::Hidden;
  node.SetActive(false);
}
