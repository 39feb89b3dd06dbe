/*
 * Brings nodes in by tweening their scale to full size. PopIn grows a block from 0.6 and StampIn
 * shrinks a banner from 2.5; the others build on these two.
 */
#include "battle/results/PopIn.h"

#include "framework/effects/CommonEffectManager.h"
#include "queries/TableCommonEffectBlo.h"
#include "ui/tweens/UGUITweens.h"

static void GrowFrom(Node& node, float scale, float seconds, EaseMethod method) {
  node.SetActive(true);
  node.SetLocalScale(Vec3::one * scale);
  Tweener::Begin<UGUITweenScale>(node, Vec3::one * scale, Vec3::one, seconds, 0, method, Tweener::Style::Once);
}

void PopIn(Node& block) { GrowFrom(block, 0.6f, 0.2f, EaseMethod::EaseOut); }

void StampIn(Node& banner) { GrowFrom(banner, 2.5f, 0.5f, EaseMethod::BounceIn); }

float StampRecord(Node& mark) {
  constexpr int sparks = 5259;
  StampIn(mark);
  const auto* row = TableCommonEffectBlo::GetTableCommonEffect(sparks);
  if (row) CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId{sparks}, &mark);
  // Without a table row no sparks play and the answer is 0, so a caller that waits for them goes
  // straight on.
  return row ? row->duration : 0;
}

Routine PopInOneByOne(std::vector<Handle<Node>> cards) {
  // All cards are hidden first, so none stands there before its turn. With five cards the last one
  // starts after 0.4 seconds.
  for (const auto& card : cards) card->SetActive(false);
  for (const auto& card : cards) {
    // A card can be destroyed during the waits, hence the check on each turn.
    if (card) PopIn(*card);
    co_await Seconds(0.1f);
  }
}
