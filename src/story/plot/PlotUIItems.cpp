/*
 * Runs the items that PlotUI spawns: their timers, their place on the screen and what they show.
 * Show and Hide switch the node and keep at most one pending hide. Items with a target move after
 * it on each late frame, with PlotUI turning the world point into a place within the parent.
 */
#include "story/plot/PlotUIItems.h"

#include "base/Text.h"
#include "engine/templates/Class.h"
#include "story/plot/PlotUI.h"
#include "ui/tweens/UGUITweens.h"

static Class<PlotSubtitle> plotSubtitleEntry{"PlotSubtitle"};
static Class<PlotChatBubble_Generic> plotChatBubbleEntry{"PlotChatBubble_Generic"};
static Class<PlotImage> plotImageEntry{"PlotImage"};

void PlotUIItem::Show(float duration) {
  // Drops the timer of an earlier Show. After Show(5) and another Show(5) three seconds later, the
  // item hides at 8 seconds and not at 5.
  CancelCalls();
  node.SetActive(true);
  if (duration > 0) CallLater(duration, {this, &PlotUIItem::Hide});
}

void PlotUIItem::Hide() {
  CancelCalls();
  node.SetActive(false);
  if (removeAfterHide) Destroy(&node);
}

void PlotUITargetiveItem::SetTarget(Node* value, const Vec3& offset) {
  target = value;
  targetOffset = offset;
}

void PlotUITargetiveItem::OnLateFrame() {
  const Rect* parent = node.Parent() ? node.Parent()->rect : nullptr;
  if (!target || !parent || !node.rect) return;
  if (const PlotUI* overlay = PlotUI::Instance()) {
    // The offset is in the target's own space, so it turns with it. A point that the camera does
    // not see moves the item far off the screen.
    node.rect->SetAnchored(overlay->WorldPosToUIPos(target->ToWorld(targetOffset), *parent));
  }
}

void PlotChatBubble_Generic::SetText(std::string_view text) {
  if (maxChars->size() != lines.size())
    return Log::Warning("PlotChatBubble: SetText: lines & maxChars count don't match.");
  std::vector<std::u32string> spread(1);
  for (const char32_t letter : text::Characters(text)) {
    // Stops once all lines are full; going on would read maxChars past its end. With limits 3 and
    // 2, "abcdefg" becomes "abc" and "de".
    if (spread.size() > lines.size()) break;
    if (letter != '\n') spread.back() += letter;
    // A limit below 1 counts as 1.
    const auto most = static_cast<size_t>(std::max((*maxChars)[spread.size() - 1], 1));
    if (letter == '\n' || spread.back().size() >= most) spread.emplace_back();
  }
  // Cuts off the surplus line that a full last one opens, and adds empty ones for a short text.
  spread.resize(lines.size());
  for (size_t i = 0; i < spread.size(); ++i) {
    lines[i].SetText(text::FromCharacters(spread[i]));
    lines[i].node.SetActive(i == 0 || !spread[i].empty());
  }
}

void PlotImage::SetPicture(std::shared_ptr<Surface> texture, PlotUITweenerStyle style) {
  const bool hasTexture = texture != nullptr;
  image = std::move(texture);
  if (hasTexture) image->SetNativeSize();
  // The item may be shown again in the middle of a tween, so old tweens go at once and the scale
  // starts from full size.
  for (auto* tween : node.GetAll<UGUITweener>()) DestroyNow(tween);
  node.SetLocalScale(Vec3::one);
  const bool grows = style == PlotUITweenerStyle::ScaleIn || style == PlotUITweenerStyle::ScaleInElastic;
  const bool springs = style == PlotUITweenerStyle::ScaleInElastic;
  if (grows) {
    node.SetLocalScale(Vec3::one * 0.01f);
    auto& tween = UGUITweenScale::Begin(node, springs ? 0.5f : 0.4f, Vec3::one);
    // Overshoots to 1.1 at 0.8 of the time, which is 0.4 of the 0.5 seconds, then settles at 1.
    if (springs) tween.animationCurve = Curve{{{0, 0, 1.4f, 1.4f}, {0.8f, 1.1f, 0, 0}, {1, 1, -0.5f, -0.5f}}};
  } else if (style == PlotUITweenerStyle::FadeIn) {
    node.GetOrAdd<CanvasGroup>().SetAlpha(0);
    UGUITweenAlpha::Begin(node, 0.4f, 1);
  }
}
