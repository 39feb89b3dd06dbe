/*
 * Shows the details of one piece of equipment, found by its guid, by table id and type, or handed
 * over as a link. DoOpen and the setters first settle equipData and param, and Display then draws
 * all sections from them. Display hides the card if there is no equipment or no table row for it,
 * so the section methods may rely on both. Further calls can put another piece into the open page.
 */
#include "features/equipment/info/EquipInfo.h"

#include "data/common/Qualities.h"
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "features/equipment/Events.h"
#include "features/equipment/upgrade/EquipLevelJumpUtility.h"
#include "features/trade/face_to_face/FaceToFaceDealingData.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableHeroBlo.h"

// Both page names lead to the same class.
static PageClass<EquipInfo> equipInfoClassicEntry{"EquipInfoPageClassic", PopUp};
static PageClass<EquipInfo> equipInfoEntry{"EquipInfoPage", PopUp};

using enum EquipPageOpenType;

EquipInfoParam EquipInfo::Sample() {
  const auto& hero = Role().GetCaptainHero();
  const auto worn = hero ? First(hero->GetAllEquips()) : nullptr;
  // Here -1 means that there is none; Apply then looks up neither equipment nor hero.
  return {.equipGuid = worn ? worn->equipUid : -1, .heroGuid = hero ? hero->heroGuid : -1};
}

void EquipInfo::OnCreate() {
  // The mask need not have a button; if it has one, a click outside the card dismisses the page.
  if (auto* outside = mask->Get<Button>()) outside->onClick.Add([this] { Dismiss(); });
}

void EquipInfo::DoOpen() {
  QXPage::DoOpen();
  // Clears what an earlier opening left behind, since Apply replaces equipData only when it gets a
  // usable id.
  bagCell = nullptr;
  currentHero = nullptr;
  equipData = campareDataCache = nullptr;
  // Set before Apply, which keeps this type if the caller's own is None.
  param = {.openType = EquipPageOpenType::Page};
  if (Params().Is<EquipInfoParam>()) {
    Apply(Params().Get<EquipInfoParam>());
  } else {
    equipData = FromLink(Params());
    param.openType = PageWithOKBtn;
  }
  Display();
}

void EquipInfo::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  EventManager::TriggerEvent(CommonEvent::On_EquipInheritEnd);
}

// What others show of theirs: in the chat, in shops, as a reward.
std::shared_ptr<EquipData> EquipInfo::FromLink(const Any& link) {
  // Ready equipment is shared as it is, and a server item is wrapped. Anything else gives null,
  // for which Display hides the card.
  if (link.Is<std::shared_ptr<EquipData>>()) return link.Get<std::shared_ptr<EquipData>>();
  const auto item = link.GetOr(msg::Ref<msg::Item>());
  return item ? std::make_shared<EquipData>(item, nullptr) : nullptr;
}

void EquipInfo::Apply(const EquipInfoParam& value) {
  // Worked out before param is overwritten, because None means keeping the type used so far.
  const auto openType = value.openType == None ? param.openType : value.openType;
  param = value;
  param.openType = openType;
  if (value.equipGuid >= 0) equipData = Role().GetEquipByGuid(value.equipGuid, true);
  // Runs after the lookup by guid, so an id with a type wins if both are given. With neither, the
  // equipment shown before stays.
  if (value.equipId >= 0 && value.equipType >= 0)
    equipData = std::make_shared<EquipData>(value.equipId, value.equipType);
  currentHero = value.heroGuid > 0 ? Role().GetHeroDataByGuid(value.heroGuid) : nullptr;
  bagCell = value.bagType >= 0 ? Bag().GetBagCellByIndex(value.bagType, value.bagIdx) : nullptr;
}

void EquipInfo::SetEquipGuid(int64_t guid, int64_t heroGuid, EquipPageOpenType openType) {
  // A guid of 0 or less leaves the page as it is.
  if (guid <= 0) return;
  // Apply replaces param as a whole, so the preset and comparison flags are carried over by hand.
  Apply({.equipGuid = guid,
         .heroGuid = heroGuid,
         .openType = openType,
         .isInPreset = param.isInPreset,
         .isCompare = param.isCompare});
  Display();
}

void EquipInfo::SetEquipInfo(std::shared_ptr<EquipData> data, EquipPageOpenType openType,
                             std::shared_ptr<EquipData> campareData) {
  campareDataCache = std::move(campareData);
  param.openType = openType;
  equipData = std::move(data);
  Display();
}

void EquipInfo::SetEquipId(int id, int type, EquipPageOpenType openType) {
  SetEquipInfo(std::make_shared<EquipData>(id, type), openType);
}

// Only stores the flags. They show up at the next Display, so this belongs before the call that
// sets the equipment.
void EquipInfo::SetPresetPram(bool isInPreset, bool isCompare) {
  param.isInPreset = isInPreset;
  param.isCompare = isCompare;
}

void EquipInfo::SetBagPageResLoad(const EquipInfoParam& value) {
  HideMask();
  // The fallback for a value whose type is None; it has to be in place before Apply.
  param.openType = EquipPageOpenType::Page;
  Apply(value);
  Display();
}

void EquipInfo::Display() {
  card->SetActive(equipData && equipData->dictData);
  if (!card->Active()) return;
  ShowHeader();
  ShowProperties();
  ShowHeroPart();
  ShowDealLimits();
  ShowButtons();
}

void EquipInfo::ShowHeader() {
  const EquipData& equip = *equipData;
  const bool isClassic = Account().isClassicServer;
  // True for equipment that came without guid or table id, as through FromLink. The lock and the
  // worn mark are hidden for it.
  const bool isLink = param.openType == PageWithOKBtn && param.equipGuid < 0 && param.equipId < 0;
  // An unidentified piece hides its name behind a general text, except in the pokedex preview.
  std::string name =
      equip.IsIdentify || param.isPokedexPreview ? std::string(equip.dictData->name) : T("unIdentifyEquip");
  if (equip.IsIdentify && !param.isPokedexPreview) {
    // A classic server shows the refinement even at 0, as in "+0/10"; elsewhere it is "+3", and
    // nothing at 0.
    if (isClassic) name += fmt::format("+{}/{}", equip.refineLevel, equip.GetMaxRefineShowLevel());
    if (!isClassic && equip.refineLevel > 0) name += fmt::format("+{}", equip.refineLevel);
  }
  title = name;
  frame = CommonMethod::GetItemInfoFrameByQuality(equip.quality == EquipQuality::Hero ? 5 : 2);
  icon->InitItem(equip.equipId, equip.itemType, CommonIcon::NoCount, false);
  // The score of an unidentified piece is withheld.
  score = equip.IsIdentify ? text::Of(ToInt<int64_t>(Round(equip.equipScore))) : "?";
  score->node.SetActive(!param.isPokedexPreview);
  // A promoteLevel of 2 adds "(+2)", while 0 adds nothing.
  level = T("lv", equip.equipLevel) + (equip.promoteLevel > 0 ? fmt::format("(+{})", equip.promoteLevel) : "");
  category = equip.GetEquipCategoryName();
  lockObj->SetActive(equip.IsBind && !isLink);
  equipedObj->SetActive(IsWorn() && !param.isPokedexPreview && !isLink);
  gemRoot->SetActive(!equip.holes.empty());
  // Goes over the gem slots of the page and not over the holes, so slots beyond the last hole are
  // updated too.
  for (int i = 0; i < gems.Count(); ++i) gems[i].SetHoleSate(i, At(equip.holes, i), &equip);
}

// Some pieces belong to one hero, and wake when that one wears them.
void EquipInfo::ShowHeroPart() {
  const EquipData& equip = *equipData;
  const auto steps = TableEquipmentBlo::GetEquipUpgradeListByEquipId(equip.equipId);
  // Upgrade levels count from 1 and the list from 0, so level 3 reads index 2. Without a step the
  // section stays hidden.
  const auto* step = At(steps, equip.upgradeLevel - 1);
  const bool hasHero = equip.isUREquip == 1 && step && !EquipLevelJumpUtility::IsEquipLevelJumped(equip);
  urProp->SetActive(hasHero);
  if (!hasHero) return;
  // Awake only while the wearer is the very hero the piece belongs to; unworn pieces have no owner
  // and count as asleep.
  const bool isAwake = equip.owner && equip.owner->heroId == equip.relateHeroId, isNew = Me().isNewServerHeroSkill;
  heroIcon = TableHeroBlo::GetHeroDefaultIcon(equip.relateHeroId);
  symbolCorrect->SetActive(isAwake);
  symbolError->SetActive(!isAwake);
  heroName = fmt::format("{} {}", TableHeroBlo::GetHeroName(equip.relateHeroId), T("EquipUpgrade_1"));
  // One of four texts, by awake or not and by the player's isNewServerHeroSkill.
  desText = TableTextBlo::TransferText(isAwake ? (isNew ? step->buffDescribeNew : step->buffDescribe)
                                               : (isNew ? step->buffDescribeOffNew : step->buffDescribeOff));
}

// From when it can be sold, or for how much at least.
void EquipInfo::ShowDealLimits() {
  std::string from, least;
  const CellInfo* info = bagCell ? bagCell->cellInfo.get() : nullptr;
  // A waiting time takes precedence over the least price, so at most one of the two labels
  // appears.
  if (info && info->itemSellCD >= 1) {
    Guarded("ItemTips_btn_SealCD", [&] {
      from = T("ItemTips_btn_SealCD", ServerTimerTool::Java2CSTimeLocale(info->itemSellCD).Text("yyyy-MM-dd HH:mm"));
    });
  } else if (info && !bagCell->IsBind() && info->preciousGoogs && info->face2faceDeal) {
    // The price concerns only unbound, precious goods that may be dealt face to face.
    least = T("ItemTips_btn_Seal_price", FaceToFaceDealingData::GetMinPriceNoRateById(info->itemId));
  }
  dealCd->node.SetActive(!from.empty());
  minDealPrice->node.SetActive(!least.empty());
  // Written even when empty, which removes the text of a piece shown before.
  dealCd = from;
  minDealPrice = least;
}
