/*
 * Offers the actions for a fortress in a sea fight, such as inspecting, moving, attacking or
 * diving, and the choice of a route out. Opening and refreshing both set the fortress and let
 * Setup pick the buttons; where it returns false the panel closes. Departures end in MoveTo, which
 * closes the panel before it sends the move. The route items place themselves near the fortress
 * and carry the id of the far end.
 */
#include "features/union_fight/panels/UFFortressContextUI.h"

#include "data/union/UnionData.h"
#include "engine/templates/Class.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "features/union_fight/units/UFRouteData.h"
#include "features/union_fight/views/fortresses/PointInfoUI.h"
#include "scene/world_ui/SceneUIUtils.h"
#include "tables/TableTextBlo.h"
#include "tables/TableUSFRoute.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

static Class<UFFortressContextUI_RouteSelectItem> routeSelectItemEntry{"UFFortressContextUI_RouteSelectItem"};
static Class<UFFortressContextUI> fortressContextEntry{"UFFortressContextUI"};

void UFFortressContextUI_RouteSelectItem::SetData(const UFRouteData& route, int fortressId,
                                                  Callback<void(int)> onClick) {
  constexpr float ItemDisplayDistance = 2;
  const TableUSFRoute& row = *route.routeTableData;
  const bool isReverse = row.endFortressId == fortressId;
  _clickCallback = std::move(onClick);
  // A route may be stored either way round: at fortress 3, a row from 5 to 3 counts as reversed
  // and leads to 5.
  targetFortressId = isReverse ? row.startFortressId : row.endFortressId;
  // The marker sits 2 units from this fortress: length 10 gives about 0.2, or 0.8 when reversed.
  // Routes shorter than that are clamped to the far end, and the 0.001 keeps a zero length from
  // dividing by zero.
  const float along = Clamp01(ItemDisplayDistance / (row.length + 0.001f)), progress = isReverse ? 1 - along : along;
  place = route.GetRoutePosition(progress);
  place.y = 0.5f;
  way = route.GetRouteDirection(progress) * (isReverse ? -1.f : 1.f);
  way.y = 0;
}

void UFFortressContextUI_RouteSelectItem::OnLateFrame() {
  if (!node.Parent()) return;
  const Vec3 here = SceneUIUtils::PositionWorld2UILocalRect(place, *node.Parent());
  // The angle is taken between two projected points, since a world direction needn't keep its
  // angle on screen; an ahead of (0, 1) gives 90 degrees.
  const Vec3 ahead = SceneUIUtils::PositionWorld2UILocalRect(place + way, *node.Parent()) - here;
  node.SetLocalPosition(here);
  node.SetLocalEuler({0, 0, ToDegrees(std::atan2(ahead.y, ahead.x))});
}

void UFFortressContextUI::DoOpen(const Any& args) {
  actionButtonsRoot.SetActive(true);
  selectRouteUIRoot.SetActive(false);
  _fortress = args.GetOr(UFFortressContextUIArgs()).logicObj;
  if (Setup(true)) {
    actionButtonsRoot->Play();
  } else {
    Close();
  }
}

void UFFortressContextUI::RefreshFortressContextUI(UnionFightFortress* fortress, bool inFortress) {
  _fortress = fortress;
  if (Setup(inFortress)) {
    actionButtonsRoot->SetEndPosition();
  } else {
    Close();
  }
}

bool UFFortressContextUI::Setup(bool inFortress) {
  // Everything starts hidden, so each way out of this method switches on only what it offers.
  for (Node* button : actionButtonsRoot->node.Children()) button->SetActive(false);
  if (!_fortress) return false;
  const auto& fight = UnionFightBattleCtrl::Instance();
  const bool isEnemy = _fortress->camp != fight.SelfCamp && _fortress->camp != msg::USFCampType::USF_CAMP_NEUTRAL;
  if (fight.IsViewer) {
    checkButton.SetActive(true);
    // A viewer can inspect any fortress in a replay, but outside one not an enemy's.
    return fight.isReplay || !isEnemy;
  }
  const UnionFightPlayer* ship = fight.SelfPlayer;
  if (!ship) return false;
  // garrison may be empty, and then it equals no uid, so a ship without one falls through to the
  // buttons below.
  if (inFortress && ship->garrison == _fortress->uid) {
    const int identity = static_cast<int>(Data<UnionData>().identity);
    checkButton.SetActive(true);
    functionButton.SetActive((identity == 1 || identity == 2) &&
                             _fortress->fortressType == msg::USFFortressType::USF_FORTRESS_NORMAL);
    return true;
  }
  diveNumberText = std::max(ship->diveNumber, 0);
  const int berth = UnionFightCommonMethod::GetPlayerCurrentFortressUid();
  diveButton.SetActive(ship->diveNumber > 0 &&
                       UnionFightCommonMethod::IsNeighbourFortress(berth, _fortress->uid, false, true));
  // Neutral fortresses don't count as enemies, so they get move and check rather than attack.
  attackButton.SetActive(isEnemy);
  moveButton.SetActive(!isEnemy);
  checkButton.SetActive(!isEnemy);
  return true;
}

void UFFortressContextUI::Leave(bool isDive) {
  const auto& fight = UnionFightBattleCtrl::Instance();
  if (fight.IsViewer || !_fortress) return;
  const auto home = fight.SelfPlayer ? fight.SelfPlayer->garrison : std::nullopt;
  const auto* berth = home && fight.unitManager ? fight.unitManager->GetItem<UnionFightFortress>(*home) : nullptr;
  // A ship that is itself promoting its berth is held back with a warning; another ship's
  // promotion there doesn't stop it.
  if (berth && berth->IsPromotioning() && berth->opt_promotion_unit_uid == fight.SelfPlayer->uid) {
    return Tip(T("UnionFight_Promotion_Leave_Warning"));
  }
  MoveTo(_fortress->dictId, isDive);
}

void UFFortressContextUI::MoveTo(int fortressId, bool isDive) {
  Close();
  UnionFightBattleCtrl::Instance().SendPlayerMove(fortressId, isDive);
}

void UFFortressContextUI::OnCheckButtonClick() { OpenPage("PointInfoUI", PointInfoUIParam{_fortress}); }

void UFFortressContextUI::OnPromotionButtonClick() {
  Close();
  if (_fortress) OpenPage("UFFortressPromotionPage", _fortress->uid);
}

static std::vector<std::shared_ptr<const UFRouteData>> RoutesOf(int fortressId) {
  std::vector<std::shared_ptr<const UFRouteData>> routes;
  const auto& all = UnionFightBattleCtrl::Instance().routeManager;
  for (const auto* route : all ? all->GetAllItems<UnionFightRoute>() : std::vector<UnionFightRoute*>()) {
    // Routes without cached data or a table row are skipped, because SetData dereferences both
    // without a test.
    const auto* row = route->cachedRouteData ? route->cachedRouteData->routeTableData : nullptr;
    if (row && (row->startFortressId == fortressId || row->endFortressId == fortressId))
      routes.push_back(route->cachedRouteData);
  }
  return routes;
}

void UFFortressContextUI::OnGoOutButtonClick() {
  if (!_fortress) return;
  actionButtonsRoot.SetActive(false);
  selectRouteUIRoot.SetActive(true);
  routeSelectItem.Show(RoutesOf(_fortress->dictId), [this](auto& item, const auto& route) {
    // The item passes back its far end, so one callback serves routes stored in either direction.
    item.SetData(*route, _fortress->dictId, [this](int target) { MoveTo(target, false); });
  });
}
