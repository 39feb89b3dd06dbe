/*
 * Shows one fortress promotion and lets a press switch its selection. The press only sends a
 * request; the mark changes when the reply comes back through the UF_Dispose_SelectFortress event.
 * That event reaches the enabled items alike, so each compares the promotion id with its own.
 */
#include "features/union_fight/pages/dispose/SetFortressItem.h"

#include "features/union_fight/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableUnionFightBlo.h"

static Class<SetFortressItem> setFortressItemEntry{"SetFortressItem"};

void SetFortressItem::OnEnable() { On(CommonEvent::UF_Dispose_SelectFortress, &SetFortressItem::SetFortressState); }

void SetFortressItem::SetFortressData(const msg::USFClientPromotionTechInfo& info) {
  promId = info.promotionId;
  const auto* promotion = TableUnionFightBlo::GetUnionFightPromotion(promId);
  const auto* detail = promotion ? TableUnionFightBlo::GetUnionFightFortressDetail(promotion->targetDetailId) : nullptr;
  fortressName = detail ? fmt::format("【{}】", detail->typeName) : "";
  icon->SetTextureType(TextureType::UF_FORTRESS);
  if (detail) {
    // A detail is looked up only through a promotion, so promotion cannot be null in this branch.
    icon->SetTexture(fmt::format("none_{}", promotion->icon));
  } else {
    icon->Clear();
  }
  fortressLevel = int{info.techLevel};
  ShowSelected(info.selected);
}

// Sends the opposite of the present state, so a selected item asks for false. isSelect stays as it
// is until the reply arrives.
void SetFortressItem::OnClickToggle() { Ask(msg::CSUSFSetPromotions{.promotionId = promId, .selected = !isSelect}); }

void SetFortressItem::SetFortressState(const msg::SCUSFSetPromotions& info) {
  if (info.promotionId == promId) ShowSelected(info.selected);
}

void SetFortressItem::ShowSelected(bool value) {
  isSelect = value;
  selected.SetActive(value);
}
