/*
 * Lists what a fortress can be promoted to and sends the player's choice to the server. The page's
 * parameter is the uid of the fortress, while the choices and their remaining uses come from the
 * own camp. Each item keeps its promotion id and a callback into the page, so a press on its
 * button ends in OnConfirumButtonClick, which sends the request and closes the page. An update
 * event rebuilds the list while the page is open.
 */
#include "features/union_fight/views/fortresses/UFFortressPromotionPage.h"

#include "features/union_fight/Events.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "local_servers/state/StillSeaFight.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableUnionFightBlo.h"

static Class<UFFortressPromotionItem> fortressPromotionItemEntry{"UFFortressPromotionItem"};
static PageClass<UFFortressPromotionPage> fortressPromotionPageEntry{"UFFortressPromotionPage", PopUp};

void UFFortressPromotionItem::Init(const msg::USFClientCampPromotionInfo& info, Callback<void(int)> onItemClick) {
  promotionId = info.promotionId;
  onConfirm = std::move(onItemClick);
  const auto* row = TableUnionFightBlo::GetUnionFightPromotion(promotionId);
  // The promotion row only names its target, so name and icon need a second lookup. If either row
  // is missing, the name is cleared and the icon's picture is not set.
  const auto* target = row ? TableUnionFightBlo::GetUnionFightFortressDetail(row->targetDetailId) : nullptr;
  const bool isRed = UnionFightBattleCtrl::Instance().SelfCamp == msg::USFCampType::USF_CAMP_RED;
  icon->SetTextureType(TextureType::UF_FORTRESS);
  if (target) icon = fmt::format("{}_{}", isRed ? "red" : "blue", target->iconName);
  nameLabel = std::string(target ? target->typeName : "");
  const auto uses = fmt::format("{}/{}", info.remainUseCount, info.maxUseCount);
  // With 0 of 3 uses left this reads "0/3" in red; the item can still be pressed.
  descLabel = info.remainUseCount < 1 ? fmt::format("<color=red>{}</color>", uses) : uses;
}

int UFFortressPromotionPage::Sample() {
  sample::StillSeaFight();
  // The last fortress of the still fight serves as the example, so its list must not be empty.
  return UnionFightBattleCtrl::Instance().unitManager->GetFortressList().back()->uid;
}

void UFFortressPromotionPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::UF_PromotionInfo_Update, &UFFortressPromotionPage::OnPromotionInfoUpdate);
  // The event reports later changes only, so the first filling is done by hand.
  OnPromotionInfoUpdate();
}

void UFFortressPromotionPage::OnPromotionInfoUpdate() {
  const auto* camp = UnionFightBattleCtrl::Instance().GetMyCampInfo();
  if (!camp) return;
  itemPrefab.Show(camp->promotionInfos, [this](UFFortressPromotionItem& item, const auto& info) {
    item.Init(*info, {this, &UFFortressPromotionPage::OnConfirumButtonClick});
  });
}

void UFFortressPromotionPage::OnConfirumButtonClick(int promotionId) {
  // An id of 0 or less sends nothing, but the page closes all the same.
  if (promotionId > 0) Tell(msg::CSUSFFortressPromotion{.fortressUid = Param<int>(), .promotionId = promotionId});
  Close();
}
