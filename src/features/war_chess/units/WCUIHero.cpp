/*
 * Keeps the bar over a piece in step with its health, action points and class. Opening binds the
 * piece and picks the colour, then RefreshUI redraws the rest and can be called again after any
 * change. Before the rounds begin health comes from the saved records, afterwards from the piece
 * itself. Buff icons wait for the battle hero.
 */
#include "features/war_chess/units/WCUIHero.h"

#include "battle/units/BattleHero.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/templates/Class.h"
#include "features/war_chess/units/WCUnitHero.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "queries/TableSailorModelBlo.h"
#include "queries/TableWarChessBlo.h"

static Class<WCUIHero> warChessHeroPanelEntry{"WCUIHero"};

void WCUIHero::DoOpen(const Any& args) {
  hero = args.GetOr(Handle<WCUnitHero>());
  if (!hero) return;
  // Chosen once on opening; RefreshUI changes only how far the bar is filled.
  hpSliderImg = WarChess().IsPlayerCamp(hero->camp) ? theme::Paint::Filled : theme::Paint::FilledRed;
  RefreshUI();
  // The battle hero may exist already when the bar opens. If not, OnBuffInit has to be called once
  // it does.
  if (BattleHero* shown = WarChess().GetBattleHero(hero->unitId)) OnBuffInit(*shown);
}

float WCUIHero::HpPart() const {
  if (!WarChess().IsReadyState()) return hero->hpPercent();
  const auto& hurt = WarChess().warChessData->heroHps;
  const auto found = hurt.find(hero->heroId);
  const bool isHurt = hero->IsHero() && found != hurt.end();
  // Only the player's heroes have records here: one with per 0.4 shows 0.4, and one without a
  // record shows a full bar.
  return isHurt ? static_cast<float>(found->second->per) : 1;
}

void WCUIHero::RefreshUI() {
  if (!hero) return;
  hpSliderImg->SetFill(std::clamp(HpPart(), 0.f, 1.f));
  SetApPos();
  SetApCount(hero->apCount);
  SetWorkIcon();
}

void WCUIHero::SetWorkIcon() {
  const auto* type = TableWarChessBlo::GetHeroTypeByHeroId(hero->heroId);
  if (type) workIcon = type->typeIcon;
}

// Over the head of whoever it is.
void WCUIHero::SetApPos() {
  for (Node* parent : {apParent.Get(), apBgParent.Get()}) {
    // Just the height changes; x and z keep the values from the layout.
    const Vec3 place = parent->LocalPosition();
    parent->SetLocalPosition({place.x, GetSoulLocalHeight(), place.z});
  }
}

// Without a hero record or a model row the height is 0, so the points sit at the parent's origin.
float WCUIHero::GetSoulLocalHeight() const {
  const auto record = Role().GetHeroData(hero->heroId);
  const auto* model = record ? TableSailorModelBlo::GetTableSailorModel(record->GetModelId()) : nullptr;
  return heightScale * static_cast<float>(FieldOr(model, &TableSailorModel::Height, 0));
}

// Every point that it ever had leaves an empty place.
void WCUIHero::SetApCount(int ap) {
  constexpr int most = 12;  // of a wild server
  // Places are added but never removed. With 3 points and then 1, three places remain and only the
  // first is lit; going back to 3 creates nothing. A count of 15 is cut to 12.
  for (ap = std::min(ap, most); std::ssize(apList) < ap;) {
    apList.emplace_back(Copy(*apPref, apParent));
    Copy(*apBgPref, apBgParent).SetActive(true);
  }
  for (int i = 0; i < std::ssize(apList); ++i) apList[i]->SetActive(i < ap);
}

void WCUIHero::SetApState(bool isShow) {
  apParent.SetActive(isShow);
  apBgParent.SetActive(isShow);
}

void WCUIHero::SetCounterIcon(bool isShow, bool isCountered) {
  counterIconSprite.SetActive(isShow);
  // The picture matters only while shown, so hiding leaves it as it was.
  if (isShow) counterIconSprite = isCountered ? "jian_wanzheng" : "jian_posui";
}

void WCUIHero::OnBuffInit(BattleHero& battleHero) {
  buffMgr->Init(battleHero);
  buffMgr->UpdateBuffIcons();
}

WCExpBar* WCUIHero::ExpBar() const { return expBar; }
