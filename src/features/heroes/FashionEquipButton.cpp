/*
 * Turns the player's worn outfit on and off for the chosen hero. OnSwitchHero works out the state
 * by comparing outfit ids, and a click flips it at once and sends the request. When the update
 * event comes, the state is worked out anew from the player's data, which corrects the early flip
 * if need be.
 */
#include "features/heroes/FashionEquipButton.h"

#include "data/player/PlayerRoleData.h"
#include "features/collections/DressingRoomData.h"
#include "features/collections/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<FashionEquipButton> fashionEquipButtonEntry{"FashionEquipButton"};

void FashionEquipButton::OnEnable() {
  On(CommonEvent::ON_FASHION_SHOW, &FashionEquipButton::HandleFashionShow);
  On(CommonEvent::ON_FASHION_INFO_UPDATE, &FashionEquipButton::HandleFashionUpdate);
}

void FashionEquipButton::SetShowType(FormationStyle style) {
  const auto& room = DressingRoomData::Instance();
  const auto shownIn = room.isShowInPokedex ? FormationStyle::Pokedex : FormationStyle::SELF;
  node.SetActive(style == shownIn && room.IsSwitchOpen());
}

void FashionEquipButton::OnSwitchHero(std::shared_ptr<HeroData> shown) {
  hero = std::move(shown);
  const auto& room = DressingRoomData::Instance();
  SetState(hero && room.IsFunctionOpen() && Role().outSideShowFashionId == hero->GetFashionId());
}

void FashionEquipButton::SetState(bool value) {
  isOn = value;
  onToggle.SetActive(isOn);
  offToggle.SetActive(!isOn);
}

void FashionEquipButton::OnClick(PointerEvent&) {
  if (!hero) return;
  SetState(!isOn);
  // isOn is already the new state here: switched on, the hero's outfit id is sent, and switched
  // off, 0.
  DressingRoomData::Instance().RequestFashionEquipOnPlayer(isOn ? hero->GetFashionId() : 0);
}

void FashionEquipButton::HandleFashionUpdate() {
  OnSwitchHero(hero);
  // The exchange uses up the noted id, so one request gives at most one tip. After a request of 0
  // the toggle can still be on if the player's outfit id equals this hero's, and the tip explains
  // that.
  if (std::exchange(lastRequestFashionId, -1) == 0 && isOn) Tip(T("Fashion_Player_Equip_Default_Tip"));
}
