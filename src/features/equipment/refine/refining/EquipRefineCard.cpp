/*
 * Shows a card that is face up from the start or is turned over from its back. A click on a hidden
 * card only calls turned; the card's id arrives later through ShowTurnEffect, which fills the face
 * and plays one of two animations. isTurned blocks clicks and a second turn.
 */
#include "features/equipment/refine/refining/EquipRefineCard.h"

#include "base/Clock.h"
#include "base/Find.h"
#include "common/Sounds.h"
#include "tables/TableEquipRefineFailBuffCard.h"
#include "tables/TableTextBlo.h"
#include "ui/tweens/UGUITweens.h"

static Class<EquipRefineCard> equipRefineCardEntry{"EquipRefineCard"};

static std::string_view PictureOf(int type) {
  static constexpr std::string_view pictures[] = {"UI__item_jinglianyiduijingbi",    "UI__item_jinglianyidui_zanzhuka",
                                                  "UI__item_jinglianyidui_fulika",   "UI__item_jinglianyidui_tuhaoka",
                                                  "UI__item_jinglianyidui_xinyunka", "UI__item_jinglianyidui_baohuka"};
  // Types count from 1. Any type outside 1 to 6, including the 0 of an unknown card, gets the
  // third picture.
  return type >= 1 && type <= std::ssize(pictures) ? pictures[type - 1] : pictures[2];
}

void EquipRefineCard::SetCard(int id, int order) {
  const auto* row = tableEquipRefineFailBuffCardDao.GetById(id);
  const int type = FieldOr(row, &TableEquipRefineFailBuffCard::type, 0);
  title = row ? T(fmt::format("RefineCardTitle_{}", type)) : "";
  content = std::string(FieldOr(row, &TableEquipRefineFailBuffCard::disc, ""));
  flag = order == 1 ? "UI__item_gou" : "UI__item_cha";
  spritekit = PictureOf(type);
  // Set before the animation starts, so clicks during the turn are ignored.
  isTurned = true;
  cardShowEffect.SetActive(false);
  cardCotent.SetActive(true);
  SetCardState(false);
}

void EquipRefineCard::SetFaceDown() {
  isTurned = false;
  SetCardState(true);
}

void EquipRefineCard::SetCardState(bool isBefore) {
  cardBefore.SetActive(isBefore);
  cardAfter.SetActive(!isBefore);
}

void EquipRefineCard::OnCardClick() {
  if (isTurned) return;
  turned();
  CommonMethod::PlayUIAudio("Refine_CardDraw");
}

void EquipRefineCard::ShowTurnEffect(int cardId, int order) {
  if (isTurned) return;
  SetCard(cardId, order);
  Run(order == 1 ? Win() : Flip());
}

Routine EquipRefineCard::Win() {
  cardShowEffect.SetActive(true);
  // The face stays hidden for 30 frames while the effect is on, then fades in over half a second.
  cardCotent.SetActive(false);
  co_await Frames{30};
  cardCotent.SetActive(true);
  Tweener::Begin<UGUITweenAlpha>(*cardCotent, 0.f, 1.f, 0.5f, 0, EaseMethod::Linear, Tweener::Style::Once);
  // Called as the fade begins, without waiting for its end.
  shown();
}

Routine EquipRefineCard::Flip() {
  for (float passed = 0; passed < 1; passed += TheClock().delta) {
    const float angle = passed * 180;
    SetCardState(angle < 90);
    // The turn takes about a second. At 0.25 the back stands at 45 degrees; at 0.75 the angle is
    // 135, so the face is shown at 45 and isn't mirrored.
    node.SetLocalEuler({0, angle < 90 ? angle : 180 - angle, 0});
    co_await NextFrame{};
  }
  // The loop ends at no exact angle, so the final state is set outright.
  SetCardState(false);
  node.SetLocalEuler({});
}

template ClassInfo& ClassInfo::Of<EquipRefineCard>();
