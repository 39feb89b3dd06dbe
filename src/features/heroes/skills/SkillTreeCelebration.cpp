/*
 * Plays the show that follows a change of the whole tree. CaptureByUI takes a picture of the old
 * tree and starts an effect whose two callbacks lead to BeginBurning and
 * PlaySkillTreeScrollEffect. The first lays the picture over the flames and makes the nodes look
 * locked; the second finds the deepest learned tier and starts PlaySkillBatchLevelUp, which
 * unlocks the nodes again one by one. These routines span many frames, so they hold handles or
 * copies of what may vanish meanwhile.
 */
#include "engine/cameras/Camera.h"
#include "engine/device/Captures.h"
#include "engine/device/Preferences.h"
#include "engine/layout/Canvas.h"
#include "engine/widgets/Image.h"
#include "features/heroes/skills/SkillTreeView.h"
#include "framework/effects/CommonEffectManager.h"
#include "ui/tweens/UGUITweens.h"

Routine SkillTreeView::PlayUnlockEffect(SkillTreeNodeItem& item) {
  // After each wait only this handle may be used, since the item behind the reference can be gone
  // by then.
  const Handle<SkillTreeNodeItem> node = item;  // the tree may be rebuilt meanwhile
  const std::string mark = source.heroData ? fmt::format("FirstAwake {}", source.heroData->heroId) : "";
  if (ThePreferences().Text(mark) == "True") ThePreferences().Set(mark, "False");
  item.SetDark(true);
  item.lockSingalDisappear->Fire();
  co_await Seconds(1);
  if (!node) co_return;
  node->GetUnlockEffect().Fire();
  co_await Seconds(1);
  // About two seconds after the start: one for the lock to vanish, one for the unlock effect.
  if (node) node->SetDark(false);
}

// Tier by tier, the tree moving up as it goes.
Routine SkillTreeView::PlaySkillBatchLevelUp(int lastStepIndex) {
  constexpr float secondsApart = 0.2f, secondsOfTier = 1, secondsOfMove = 0.5f;
  ScrollToTop();
  const SkillList skills = source.skills;  // the tree may be refreshed meanwhile
  for (int step = 0; step <= std::min(lastStepIndex, source.lastTier); ++step) {
    for (const auto& skill : skills) {
      // The node is looked up anew after each pause, as the tree's nodes may have been replaced.
      SkillTreeNodeItem* item = skill->skillViewHierarychy == step && skill->level > 0 ? NodeOf(*skill) : nullptr;
      if (!item) continue;
      // Brings back the labels that ShowLockSkill hid. It also brightens the icon, so it must come
      // before the effect, which darkens it until its end.
      item->Refresh();
      // Not awaited, so the effects overlap: the next node starts 0.2 seconds later, while one
      // effect takes about two.
      Run(PlayUnlockEffect(*item));
      co_await Seconds(secondsApart);
    }
    if (step == lastStepIndex) break;
    // Tier 0 leaves the tree in place. With a last tier of 3, the tree moves after tiers 1 and 2,
    // by one tier's height each time.
    if (step > 0) {
      const Vec3 place = PlaceOf(*tree, false) + Vec3{0, SkillTreeLines::tierHeight, 0};
      UGUITweenPosition::Begin(*tree, secondsOfMove, place);
    }
    // Longer than the move of 0.5 seconds, so the tree is at rest before its place is read for the
    // next one.
    co_await Seconds(secondsOfTier);
  }
  SimpleRefreshLeft();
}

void SkillTreeView::PlaySkillTreeScrollEffect() {
  // If nothing is learned this stays 0, and the routine still runs through to its final refresh.
  int last = 0;
  for (const auto& skill : source.skills) last = skill->level > 0 ? std::max(last, skill->skillViewHierarychy) : last;
  Run(PlaySkillBatchLevelUp(last));
}

// What the player sees of a widget.
static std::shared_ptr<const Surface> PictureOf(const Rect& widget) {
  Canvas* canvas = CanvasOf(widget.node);
  Camera* camera = canvas ? canvas->PointerCamera() : nullptr;
  // Without a camera the corners already count as screen points.
  const auto onScreen = [&](const Vec3& point) { return camera ? camera->WorldToScreen(point) : point; };
  const auto corners = widget.Corners();
  const Vec3 low = onScreen(corners[0]), high = onScreen(corners[2]);
  return std::make_shared<Surface>(CaptureScreen(Area{low.x, low.y, high.x - low.x, high.y - low.y}));
}

Routine SkillTreeView::CaptureByUI() {
  constexpr auto treeBurns = static_cast<CommonEffectResId>(5271);
  co_await EndOfFrame();  // what has changed is drawn by then
  // Taken before the effect starts, or the flames would be in the picture.
  const auto picture = PictureOf(*scroll->node.rect);
  CommonEffectManager::Instance().PlayEffectImmediate(treeBurns, &scroll->node,
                                                      [self = Handle(*this), picture](Node* effect) {
                                                        // The effect may arrive after the view is gone,
                                                        // hence the handle. The callback shares the picture
                                                        // and so keeps it alive.
                                                        if (self) self->BeginBurning(effect, picture);
                                                      },
                                                      {this, &SkillTreeView::PlaySkillTreeScrollEffect});
}

// The picture of the old tree burns in front of the new one, which looks as if nothing had been learned yet.
void SkillTreeView::BeginBurning(const Node* effect, const std::shared_ptr<const Surface>& picture) {
  for (const auto& item : skillNode.Shown()) item->ShowLockSkill();
  ScrollToTop();
  const Node* root = effect ? effect->FindDeep("fire_bg_root") : nullptr;
  for (const std::string_view name : {"fire_bg1", "fire_bg2"}) {
    const Node* flame = root ? root->FindDeep(name) : nullptr;
    auto* shown = flame ? flame->Get<RawImage>() : nullptr;
    if (!shown) continue;
    shown->SetTexture(picture);
    // The size of the area that was captured, so the picture covers the tree without being
    // stretched.
    shown->Rect().SetSize(scroll->node.rect->Size());
  }
}
