#include "features/recharge/RechargeTabItem.h"

#include "framework/effects/CommonEffectResManager.h"
#include "tables/TableCommonEffect.h"
#include "tables/TableGiftLeftType.h"

static Class<RechargeTabItem> rechargeTabItemEntry{"RechargeTabItem"};

void RechargeTabItem::InitData(const TableGiftLeftType& data, bool hasEffect) {
  TapType = RechargeEnum::GiftGroup;
  groupTabId = data.titleid;
  selectTitle->SetText(std::string(data.showname));
  redPoint->SetRedType(data.redpointid);
  if (hasEffect) effect = static_cast<CommonEffectResId>(data.effectId);
  if (node.ActiveInTree()) OnEnable();
}

void RechargeTabItem::OnEnable() {
  if (std::to_underlying(effect) > 0 && effectParent && !hasLoadedEffect) Run(LoadAndPlayCloudParticle());
}

Routine RechargeTabItem::LoadAndPlayCloudParticle() {
  using enum CommonEffectResLoadStatus;
  auto& effects = CommonEffectResManager::Instance();
  hasLoadedEffect = effects.LoadCommonEffectRes(effect);
  if (!hasLoadedEffect) co_return;
  co_await ::Until{[&] { return effects.GetCommonEffectResLoadStatus(effect) != Loading; }};
  const auto* place = tableCommonEffectDao.GetById(std::to_underlying(effect));
  Node* cloud = effects.GetCommonEffectRes(effect, effectParent);
  if (!cloud || !place) co_return;
  cloud->SetLocalPosition({place->posX, place->posY, place->posZ});
  cloud->SetLocalScale({place->sizeX, place->sizeY, place->sizeZ});
}

void RechargeTabItem::OnDestroy() {
  if (hasLoadedEffect) CommonEffectResManager::Instance().UnloadCommonEffectRes(effect);
}
