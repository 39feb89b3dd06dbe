/*
 * Runs a fortress in the fight: its owner, its buffs, its building up into another kind and its
 * cannon shots. Take copies the server's record into the fields, both at construction and when a
 * promotion ends or moves on. OnStart then connects the view, the panels and the events, and later
 * changes go to whichever of these exist. Most work on the view is skipped while there is none,
 * but the data is still kept up to date.
 */
#include "features/union_fight/units/UnionFightFortress.h"

#include "features/chat/ChatMsgData.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/managers/UnionFightInteractionManager.h"
#include "features/union_fight/panels/UFFortressContextUI.h"
#include "features/union_fight/panels/UFSmallPanels.h"
#include "features/union_fight/units/UFPromotionScaffold.h"
#include "features/union_fight/views/entities/UFCannnonFortressEntity.h"
#include "features/union_fight/views/UFBuffGarvelShipCannonEffect.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableUnionFightBlo.h"
#include "tables/TableTextBlo.h"

using enum msg::USFCampType;

namespace {
std::string CampWord(msg::USFCampType camp) {
  if (camp == USF_CAMP_BLUE) return T("ufChat_Player_Blue");
  return camp == USF_CAMP_RED ? T("ufChat_Player_Red") : "";
}

const TableUSFFortressDetail* KindOf(msg::USFFortressType type) {
  return TableUnionFightBlo::GetUnionFightFortressDetailByFortressType(type);
}

// Nothing is said of a kind that the table lacks.
void Announce(std::string_view text, msg::USFCampType camp,
              std::initializer_list<const TableUSFFortressDetail*> kinds) {
  std::vector<std::string_view> names;
  for (const auto* kind : kinds) {
    if (!kind) return;
    names.push_back(kind->typeName);
  }
  // The text is always given two names. A call with one kind passes its name and an empty second
  // one.
  names.resize(2);
  ChatMsgData::AddLocalUFSystemMsg(T(text, CampWord(camp), names[0], names[1]));
}
}

UnionFightFortress::UnionFightFortress(const msg::USFClientUnitInfo& info)
    : UnionFightUnit(UnionFightObjType::Fortress, info) {
  if (info.fortressInfo) Take(*info.fortressInfo);
}

// Overwrites the promotion fields as well, so whoever needs the old promotion or type has to save
// it before the call.
void UnionFightFortress::Take(const msg::USFClientFortressInfo& info) {
  dictId = info.dictId;
  level = info.level;
  fdict = TableUnionFightBlo::GetUnionFightFortress(dictId);
  // An unknown detail id leaves fortressType as it was.
  if (const auto* kind = TableUnionFightBlo::GetUnionFightFortressDetail(info.fortressDetailId)) {
    fortressType = static_cast<msg::USFFortressType>(kind->type);
  }
  effectScope = info.effectScope;
  SetFortressProvideBuffInfos(info.buffInfos);
  promotionEndTime = info.promotionTime;
  promotionId = info.promotionId;
  opt_promotion_unit_uid = info.operateUnitId;
}

void UnionFightFortress::OnStart() {
  UnionFightUnit::OnStart();
  // The view is taken after the base class has started. If it is of another kind the handle is
  // empty, and the steps on the view below are passed over.
  fortressBhr = dynamic_cast<UnionFightFortressBehaviour*>(behaviourUnit.Get());
  if (fdict) {
    position = {fdict->posX, fdict->posY, fdict->posZ};
    direction = {fdict->dirX, fdict->dirY, fdict->dirZ};
  }
  if (fortressBhr) {
    fortressBhr->SetPosition(position);
    fortressBhr->SetDirection(direction);
    fortressBhr->ChangeCamp(camp);
    fortressBhr->OnClickEvent.Add({this, &UnionFightFortress::HandleClickFortress});
    sceneUI = fortressBhr->OpenSceneUI("UFFortressFriendNumUI", false, UFFortressFriendArgs{*this});
    friendNumUI = dynamic_cast<UFFortressFriendNumUI*>(sceneUI.Get());
  }
  On(CommonEvent::UF_Self_Data_Change, &UnionFightFortress::HandlePlayerPropChange);
  On(CommonEvent::UF_CloseFortressSceneUI, &UnionFightFortress::CloseContextUI);
  // A fortress may come into the fight with its promotion already under way, so panel and scaffold
  // are shown here too and not only on the begin message.
  if (IsPromotioning()) ShowPromotion();
  NotifyBuffChange();
  InitInitialState();
}

void UnionFightFortress::OnStop() {
  lasting.End();
  UnionFightUnit::OnStop();
}

// Only the view raises this event, so fortressBhr is used without a check.
void UnionFightFortress::HandleClickFortress(UnionFightObjBehaviourBase&, UFClickEvent& click) {
  click.Discard();
  auto* panel = fortressBhr->OpenSceneUI("UFFortressContextUI", true, UFFortressContextUIArgs{*this});
  uffortressContextUI = dynamic_cast<UFFortressContextUI*>(panel);
}

void UnionFightFortress::CloseContextUI() {
  // The handle is emptied before Close runs, so nothing called from there finds a panel that is on
  // its way out.
  if (const auto panel = std::exchange(uffortressContextUI, nullptr)) panel->Close();
}

void UnionFightFortress::HandlePlayerPropChange(UnionFightPlayer* player) {
  // The target mark belongs to the player's own ship alone. A ship garrisoned here and a home
  // fortress are left out; in the other cases the mark goes on or off as the final target is this
  // fortress or another.
  if (!player || !player->IsOwn() || player->garrison == uid || IsBase() || !fortressBhr) return;
  fortressBhr->SetTargetPosEffect(player->FinalTargetFortressUid == uid);
}

void UnionFightFortress::RefreshContextUI(bool inFortress) {
  if (uffortressContextUI) uffortressContextUI->RefreshFortressContextUI(this, inFortress);
}

void UnionFightFortress::RefreshFriendNumberUI() {
  if (friendNumUI) friendNumUI->Refresh();
}

void UnionFightFortress::NotifyBuffChange() {
  UnionFightUnit::NotifyBuffChange();
  if (fortressBhr) fortressBhr->SetActiveEffectActive(buffs);
}

void UnionFightFortress::SetFortressProvideBuffInfos(const std::vector<UFBuffInfo>& infos) {
  // The list from the server is the whole set. Without emptying first, buffs that it no longer
  // names would remain.
  provideBuffs.RemoveAll();
  provideBuffs.AddOrUpdateRange(infos);
}

// A home never changes hands.
void UnionFightFortress::ChangeProperty(const msg::USFClientUnitIntProChange& change) {
  // Other integer properties are dropped here and not handed to the base class.
  if (change.proType != msg::USFUnitProType::USF_UNIT_PRO_CAMP_TYPE || IsBase()) return;
  camp = static_cast<msg::USFCampType>(change.value);
  // Falling back to neutral changes the colours and the counters, but brings no message and no
  // effect of capture.
  const bool isTaken = camp != USF_CAMP_NEUTRAL;
  if (isTaken && fortressType != msg::USFFortressType::USF_FORTRESS_NORMAL) {
    Announce("ufChat_Occupy", camp, {KindOf(fortressType)});
  }
  if (fortressBhr) {
    fortressBhr->ChangeCamp(camp);
    if (isTaken) fortressBhr->SetOccupyEfect();
  }
  RefreshFriendNumberUI();
  EventManager::TriggerEvent(CommonEvent::UF_FortressPropChange);
}

void UnionFightFortress::HandleFortressPromotionBegin(int64_t endTime, int promotion, int64_t promotionUnitId) {
  promotionEndTime = endTime;
  promotionId = promotion;
  opt_promotion_unit_uid = promotionUnitId;
  ShowPromotion();
}

void UnionFightFortress::ShowPromotion() {
  OpenPromotionUI();
  OnScaffold(&UFPromotionScaffold::Build);
}

// Takes the scaffold's step as a member pointer. The component is added to the model's root at its
// first use, so any step can come first, even Hide or EndEffect.
void UnionFightFortress::OnScaffold(void (UFPromotionScaffold::*change)()) {
  if (fortressBhr) (fortressBhr->_actorRoot->GetOrAdd<UFPromotionScaffold>().*change)();
}

void UnionFightFortress::OpenPromotionUI() {
  if (!fortressBhr) return;
  promotionProgressUI = fortressBhr->OpenSceneUI("UFFortressPromotionUI", true, UFFortressUIArgs{*this});
}

// Handles every result of a promotion. With the id going from 7 to 0, a new type means success and
// the same type means failure. A new type with no promotion before is a reset to another kind. An
// id still above 0 after Take means that building goes on.
void UnionFightFortress::HandleFortressPromotionComplete(const msg::USFClientFortressInfo& info) {
  // The row and the two values below are read before Take replaces the id and the type they come
  // from.
  const auto* before = TableUnionFightBlo::GetUnionFightPromotion(promotionId);
  const bool wasPromotioning = IsPromotioning();
  const auto oldType = fortressType;
  Take(info);
  if (IsPromotioning()) {
    OpenPromotionUI();
    // Returns before the closing steps at the end, so the panel just opened stays up.
    return OnScaffold(&UFPromotionScaffold::GoOn);
  }
  const auto* now = KindOf(fortressType);
  if (fortressType != oldType) {
    OnScaffold(&UFPromotionScaffold::Hide);
    if (fortressBhr) {
      // Loads the model for the new type, so it has to come after Take.
      fortressBhr->Load();
      fortressBhr->SetActiveEffectActive(buffs);  // on the new model as well
    }
    if (!wasPromotioning) {
      Announce("ufChat_Fortress_Occupy_Reset", camp, {now});
    } else if (before) {
      const auto* source = TableUnionFightBlo::GetUnionFightFortressDetail(before->sourceDetailId);
      Announce("ufChat_Fortress_LevelUp", camp, {source, now});
    }
  } else if (wasPromotioning) {
    OnScaffold(&UFPromotionScaffold::Fail);
    if (before) {
      const auto* target = TableUnionFightBlo::GetUnionFightFortressDetail(before->targetDetailId);
      Announce("ufChat_Fortress_LevelUp_Fail", camp, {target});
    }
  }
  // Reached by success, failure and reset alike, and harmless when no panel is open, as the handle
  // is then empty.
  if (const auto panel = std::exchange(promotionProgressUI, nullptr)) panel->Close();
  OnScaffold(&UFPromotionScaffold::EndEffect);
}

void UnionFightFortress::HandleFortressAttackPlayer(UnionFightPlayer& target, int delayTimeMs) {
  // The cast gives null for a fortress whose entity has no cannon of its own, and the shot is then
  // not shown.
  auto* cannon = fortressBhr ? dynamic_cast<UFCannnonFortressEntity*>(fortressBhr->fortressEntity.Get()) : nullptr;
  if (cannon) cannon->OnCannonShoot(target, delayTimeMs);
}

// The gun here hangs on a buff effect and not on the fortress's own entity. The effect may be
// absent or not yet have its node, and each of these cases ends quietly without a shot.
void UnionFightFortress::HandleFortressAttackPlayerBySkill(UnionFightPlayer& target, int delayTimeMs) {
  const auto* model = fortressBhr ? fortressBhr->fortressEntity.Get() : nullptr;
  if (!model || !target.playerBhr) return;
  const auto& effects = model->GetFortressBuffEffects();
  const auto cannon = effects.find(CommonEffectResId::UnoinSeaFight_DogheadShip_Cannon);
  Node* shown = cannon != effects.end() && cannon->second ? cannon->second->GetResObj() : nullptr;
  auto* gun = shown ? shown->Get<UFBuffGarvelShipCannonEffect>() : nullptr;
  if (!gun) return;
  // The target's own handler is told of the hit, so the fortress does nothing further once the
  // shot is under way.
  gun->OnCannonShoot(target.playerBhr->node, delayTimeMs, {&target, &UnionFightPlayer::OnCannonProjectileHit});
}

void UnionFightFortress::PlayBoomEffect() {
  if (!fortressBhr) return;
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::UnionSeaFight_Fortress_BaseDeath,
                                                      fortressBhr->_actorRoot);
}
