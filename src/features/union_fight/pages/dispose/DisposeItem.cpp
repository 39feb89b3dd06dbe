/*
 * Fills the row of one member and switches its two highlights during a drag. SetData stores which
 * list the row belongs to, and the drag event is compared with that, so a drag from one list
 * lights up the rows of the other. The end of a drag clears both marks.
 */
#include "features/union_fight/pages/dispose/DisposeItem.h"

#include "data/common/ChatMarkup.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/pages/formation/UFOtherFormationPage.h"
#include "ui/pictures/ShowPicture.h"

static Class<DisposeItem> disposeItemEntry{"DisposeItem"};

void DisposeItem::OnEnable() {
  On(CommonEvent::UF_Dispose_DragingItem, &DisposeItem::SetDragingEffect);
  On(CommonEvent::UF_Dispose_DragedItem, &DisposeItem::SetDragedEffect);
}

void DisposeItem::SetData(const msg::Ref<msg::USFPlayerFightInfo>& info, bool isfight, bool isMovable) {
  constexpr float whole = 10000;
  shown = info;
  isFight = isfight;
  ShowFace(*icon, info->icon);
  playerName = ChatMarkup::OfName(info->nickName);
  fightPower = int64_t{info->fightPower};
  playerlevel = fmt::format("Lv: {}", info->level);
  managedRate = fmt::format("{}%", static_cast<float>(info->trustRatio) / whole);
  drag->SetEnabled(isMovable);
  // A row that is filled again may still carry marks from an earlier drag, so both are cleared.
  SetDragedEffect();
}

void DisposeItem::SetDragedEffect() {
  selectableEffect.SetActive(false);
  targetEffect.SetActive(false);
}

// The two marks exclude each other: false brings back the selectable one instead of clearing the
// row.
void DisposeItem::MarkTarget(bool isTarget) {
  targetEffect.SetActive(isTarget);
  selectableEffect.SetActive(!isTarget);
}

void DisposeItem::OnClickCheckHeroFormation() { OpenPage<UFOtherFormationPage>({.PlayerId = GetPlayerId()}); }
