/*
 * Shows two pieces of equipment on cards side by side and, after a reforge, lets the player keep,
 * repeat or drop the new properties. DoOpen makes or reuses the cards and fills them according to
 * the CompareType. The three choices reach the forge as signals: repeat and drop at once, keep
 * only after the server has agreed and the page closes.
 */
#include "features/equipment/compare/EquipComparePage.h"

#include "data/items/BagExtraFunction.h"
#include "data/player/PlayerRoleData.h"
#include "features/equipment/Events.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/PageHelpers.h"
#include "ui/widgets/Spawn.h"

static PageClass<RollComparePage> reIdentityCompareEntry{"EquipReIdentityComparePage", PopUp};
static PageClass<EquipComparePage> equipCompareEntry{"EquipComparePage", PopUp};

EquipComparePageParam EquipComparePage::Sample() {
  const auto hero = Role().GetCaptainHero();
  const auto worn = hero ? First(hero->GetAllEquips()) : nullptr;
  const auto others = worn ? BagExtraFunction::GetAllBagEquipData(true, false) : Equips();
  return {.leftData = Last(All(others, &EquipData::equipType, worn ? worn->equipType : 0)),
          .rightData = worn,
          .heroGuid = hero ? hero->heroGuid : -1};
}

EquipComparePageParam RollComparePage::Sample() {
  auto param = EquipComparePage::Sample();
  param.type = CompareType::ReIdentity;
  if (!param.leftData) return param;
  param.rightData = std::make_shared<EquipData>(*param.leftData);
  // Puts a new value in place of each one instead of changing it, since the copied piece may share
  // its values with leftData.
  for (auto& prop : param.rightData->randProps) prop = msg::PropValue{prop->propId, prop->propValue * 1.5};
  return param;
}

void EquipComparePage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::On_Equip_ReIdentity_Abandon, &EquipComparePage::ClosePreset);
  param = Param<EquipComparePageParam>();
  const bool isReIdentity = param.type == CompareType::ReIdentity, isPreset = param.type == CompareType::Preset;
  reIdentifyBtns->SetActive(isReIdentity);
  auto *left = MakeCard(*leftRoot, unEquipPage), *right = MakeCard(*rightRoot, equipedPage);
  // Both cards and both pieces are needed from here on, so a missing one closes the page before
  // anything is read from it.
  if (!left || !right || !param.leftData || !param.rightData) return Close();
  if (isReIdentity) {
    for (EquipInfo* card : {left, right}) card->ShowRanges();
    // Both sides are the same piece and a guid could not tell them apart, so the cards get the
    // data itself. The right one also gets the old state to be held against.
    left->SetEquipInfo(param.leftData, EquipPageOpenType::NoBtn);
    right->SetEquipInfo(param.rightData, EquipPageOpenType::NoBtn, param.leftData);
    for (EquipInfo* card : {left, right}) card->HideSuit();
    return;
  }
  const auto openType = isPreset ? EquipPageOpenType::Preset : EquipPageOpenType::Page;
  left->SetPresetPram(false, isPreset);
  right->SetPresetPram(isPreset, isPreset);
  left->SetEquipGuid(param.leftData->equipUid, param.heroGuid, openType);
  right->SetEquipGuid(param.rightData->equipUid, param.heroGuid, openType);
}

EquipInfo* EquipComparePage::MakeCard(Node& root, Handle<EquipInfo>& card) {
  // A card from an earlier opening is used again; a new one is made only when the handle is empty.
  if (!card) card = Spawn<EquipInfo>("restobundle/Pages/" + UIPageNameTools::GetEquipInfoPage(), root);
  if (!card) return nullptr;
  card->node.GetOrAdd<Rect>().Stretch();
  card->HideMask();
  card->closeHost = {this, &EquipComparePage::ClosePreset};
  return card;
}

void EquipComparePage::OnReIdentify() {
  EventManager::TriggerEvent(CommonEvent::On_Equip_ReIdentity_Trigger);
  Close();
}
void EquipComparePage::OnCancelReIdentify() {
  EventManager::TriggerEvent(CommonEvent::On_Equip_ReIdentity_Abandon);  // this page hears it too
}

Routine EquipComparePage::Keep() {
  const auto reply = co_await Ask(msg::CSReIdentifyConfirm{.equipmentGuid = param.rightData->equipUid});
  // On failure the buttons stay, so the player can choose again.
  if (!reply || !reply->equipNew) co_return;
  // The piece is looked up by guid after the wait, as it may no longer be there; the server's
  // values then have nothing to update.
  if (const auto piece = Role().GetEquipByGuid(reply->equipNew->itemGuid, true))
    piece->RefreshEquipData(reply->equipNew);
  isKept = true;
  // Takes the buttons away while the effect plays, so the same result cannot be confirmed,
  // repeated or dropped any more.
  reIdentifyBtns->SetActive(false);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_ReIdentity_SelectApply, rightRoot.Get());
  co_await Seconds(effectTime);
  Close();
}

// The forge hears of it also if the player does not wait for the effect.
void EquipComparePage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  // The flag is cleared as it is read, so one kept result raises one signal, and a page closed
  // without keeping raises none.
  if (std::exchange(isKept, false)) EventManager::TriggerEvent(CommonEvent::On_Equip_ReIdentity_Confirm);
}
