#include "features/auto_chess/UtilityHelper.h"

#include "common/Sounds.h"
#include "features/auto_chess/ACPlayerData.h"
#include "features/auto_chess/AutoChessConfig.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/audio/AudioTool.h"
#include "framework/effects/CommonEffectManager.h"
#include "tables/Positions.h"
#include "tables/TableShip.h"
#include "tables/TableShipModel.h"

void UtilityHelper::Normalize(Node& node) {
  node.SetLocalPosition({});
  node.SetLocalScale(Vec3::one);
  node.SetLocalEuler({});
}

void UtilityHelper::SetUnused(Node& node, bool active, std::string_view originName) {
  Normalize(node);
  if (active) node.SetName(std::string(originName));
  node.SetActive(active);
}

GridType UtilityHelper::GetGridType(msg::AutoChessAreaType area) {
  if (area >= 0 && area <= msg::AutoChessAreaType::AUTO_CHESS_AREA_BUG) return GridType(area);
  Log::Error("{} 类型错误", static_cast<int>(area));
  return GridType::ShopGrid;
}

static Vec3 PlaceOf(int shipModelId, std::string_view TableShipModel::* place) {
  return CommonMethod::GetPosition(FieldOr(tableShipModelDao.GetById(shipModelId), place, {}));
}

Vec3 UtilityHelper::GetShipModelOffset(int shipModelId, bool left) {
  return PlaceOf(shipModelId, left ? &TableShipModel::ACLeftPosOffset : &TableShipModel::AcRightPosOffset);
}
float UtilityHelper::GetShipScale(int shipModelId) {
  return FieldOr(tableShipModelDao.GetById(shipModelId), &TableShipModel::AcShipScale, 1.f);
}
Vec3 UtilityHelper::GetShipModelHitPos(int shipModelId) { return PlaceOf(shipModelId, &TableShipModel::hitPosOffset); }
Vec3 UtilityHelper::GetShipModelFireOffset(int shipModelId, bool left) {
  return PlaceOf(shipModelId, left ? &TableShipModel::leftFirePosOffset : &TableShipModel::rightFirePosOffset);
}

std::string_view UtilityHelper::GetShipIcon(const ACPlayerData& player) { return GetShipIcon(player.shipId); }
std::string_view UtilityHelper::GetShipIcon(int shipId) {
  constexpr int usualShip = 130006;
  return FieldOr(tableShipDao.GetById(shipId == 0 ? usualShip : shipId), &TableShip::shipIcon, "");
}

CommonEffectResId UtilityHelper::GetEffectIdByHeroRare(int heroRare) {
  using enum CommonEffectResId;
  switch (heroRare) {
    case 2: return AC_Hero_Lv;
    case 3: return AC_Hero_Lan;
    case 4: return AC_Hero_Zi;
    case 5: return AC_Hero_Cheng;
    default: return AC_Hero_Bai;
  }
}

CommonEffectResId UtilityHelper::GetEffectIdByHeroRare(HeroEffectType pairing) {
  using enum CommonEffectResId;
  return pairing == HeroEffectType::Field2Hero    ? AC_Hero_Have
         : pairing == HeroEffectType::Field3Chess ? AC_Hero_UI_Upgrade
                                                  : CommonEffectResId{};
}

std::shared_ptr<CommonEffect> UtilityHelper::PlayEffect(CommonEffectResId resId, Node* root) {
  return CommonEffectManager::Instance().PlayEffectImmediate(resId, root);
}

void UtilityHelper::PlayUIAudio(std::string_view clipName) { CommonMethod::PlayUIAudio(std::string(clipName)); }

static AutoChessConfig* Stage() {
  auto* renderer = FieldRootRenderer::Ins();
  return renderer ? renderer->SceneConfig() : nullptr;
}

void UtilityHelper::PlayBackGround() {
  const auto* stage = Stage();
  if (stage && !stage->backAudio->empty()) AudioTool::Instance().LoadAndPlayBackgroundMusic(stage->backAudio);
}

static CommonAnimCurve* Way(const Vec3& from, const Vec3& to) {
  auto* stage = Stage();
  if (!stage) return nullptr;
  const Vec3 place = stage->targetPos->Position();
  stage->shipCome->startPos = place + from;
  stage->shipCome->endPos = place + to;
  return stage->shipCome;
}

CommonAnimCurve* UtilityHelper::GetComeCurve() { return Way({0, 0, 50}, {}); }
CommonAnimCurve* UtilityHelper::GetLeaveCurve() { return Way({}, {0, 0, -50}); }
