/*
 * Moves and paints one card on the dealer's table. Deal plays the entrance, SetCardContent fills
 * in the reward, Flip shows the face with an effect, and Unload blanks the card for the next
 * round. The content must be set before the flip, because Flip picks its effect by the quality
 * stored there.
 */
#include "features/mini_games/lucky_cards/LuckyCardEntity.h"

#include "data/items/ItemLooks.h"
#include "framework/effects/CommonEffectManager.h"
#include "protocol/common.h"
#include "ui/pictures/ShowPicture.h"

static Class<LuckyCardEntity> luckyCardEntityEntry{"LuckyCardEntity"};

static void PlayAgain(ArtTweener& tween, float delay) {
  tween.delay = delay;
  tween.SetEnabled(true);
  tween.ResetToBeginning();
  tween.PlayForward();
}

void LuckyCardEntity::Deal(float delay) {
  // These tweens sit on "root" while Flip uses those on "parent", so laying a card and turning it
  // are separate motions.
  for (ArtTweener* tween : std::initializer_list<ArtTweener*>{rootTweenPosition, rootTweenScale, rootTweenRotation})
    PlayAgain(*tween, delay);
}

void LuckyCardEntity::SetCardContent(const msg::ItemBase& reward, bool isDouble) {
  using enum theme::Paint;
  const auto look = CommonMethod::IconParse(reward.id, reward.type);
  quality = look.quality;
  face = quality >= 5 ? Primary : quality == 4 ? Portrait : quality == 3 ? Tile : Card;
  ShowPicture(*icon, look.type, look.iconName);
  textMesh = look.itemName;
  rewardsNumTextMesh = fmt::format("x{}", +reward.num);
  // A single item needs no "x1".
  rewardsNumTextMesh.SetActive(reward.num != 1);
  doubleMark.SetActive(isDouble);
}

void LuckyCardEntity::Flip() {
  using enum CommonEffectResId;
  face.SetActive(true);
  PlayAgain(*parentTweenPosition, 0);
  // The rotation begins 0.08 seconds after the position tween.
  PlayAgain(*parentTweenRotation, 0.08f);
  InstantiateParticle(quality == 3   ? UI_100xingyunfanpai_Pukepai_Fx_Lan
                      : quality == 4 ? UI_100xingyunfanpai_Pukepai_Fx_Zi
                      : quality == 5 ? UI_100xingyunfanpai_Pukepai_Fx_Huang
                                     : UI_100xingyunfanpai_Pukepai_Fx_Bai);
}

void LuckyCardEntity::InstantiateParticle(CommonEffectResId effect) {
  // The old effect is cleared first, as the pointer to it is about to be replaced.
  if (rareEffect) rareEffect->Clear();
  rareEffect = CommonEffectManager::Instance().PlayEffectImmediate(effect, &parentTweenRotation->node);
}

void LuckyCardEntity::Unload() {
  // The tween is switched off before the rotation is set back, or it could go on turning the card.
  parentTweenRotation->SetEnabled(false);
  parentTweenRotation->node.SetLocalRotation({});
  face.SetActive(false);
  textMesh = "";
  icon->Clear();
  if (rareEffect) std::exchange(rareEffect, nullptr)->Clear();
}
