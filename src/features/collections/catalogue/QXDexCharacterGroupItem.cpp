/*
 * Fills the card of a group of heroes with faces, progress and a row for each target, and adds up
 * what the activated targets give. Refresh keeps the group's id but not its data. ShowTips
 * therefore reads ids and states back from the rows on show, and so tells what the last Refresh
 * brought.
 */
#include "features/collections/catalogue/QXDexCharacterGroupItem.h"

#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "features/collections/catalogue/Gains.h"
#include "features/collections/UnitNames.h"
#include "queries/TableQXDexBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<QXDexCharacterGroupSubItem> qxDexCharacterGroupSubItemEntry{"QXDexCharacterGroupSubItem"};
static Class<QXDexCharacterGroupItem> qxDexCharacterGroupItemEntry{"QXDexCharacterGroupItem"};

void QXDexCharacterGroupSubItem::InitData(const SubItemData& data, const Heroes& heroes) {
  m_ID = data.id;
  state = data.state;
  m_Title = data.condition;
  m_Property = data.property;
  m_HeroListText = UnitNames(heroes);
  // A tip opened before this fill would otherwise stay open over the new data.
  m_Tips->SetActive(false);
  SetBtnState(state);
  m_Property.SetActive(!Account().isClassicServer);
}

void QXDexCharacterGroupItem::Refresh(const ItemData& data, const CharacterGroupData& group,
                                      const std::vector<QXDexCharacterGroupSubItem::Heroes>& heroesOfTargets) {
  m_ID = data.id;
  m_Title = group.title;
  m_ActivationProgressText = fmt::format("{}/{}", data.activationProgress, data.totalActivationProgress);
  m_ActivationValueText = fmt::format("{}/{}", data.activationValue, data.totalActivationValue);
  m_RedPoint->SetActive(data.red());
  m_Tips.SetActive(false);
  m_HeroTextures.Show(group.heroIds, [&](QXDexGenericTextureKit& kit, int heroId, int index) {
    const auto hero = Role().GetHeroData(heroId);
    ShowFace(*kit.textureKit, hero ? hero->GetHeroIcon() : "");
    // The flags run parallel to heroIds, and a missing flag counts as not owned: with three heroes
    // and the single flag true, the second and third are gray.
    kit.SetGray(index >= std::ssize(group.actives) || !group.actives[static_cast<size_t>(index)]);
  });
  m_SubItems.Show(data.subItemDatas, [&](QXDexCharacterGroupSubItem& row, const SubItemData& target, int index) {
    // Matched by position, so both lists must keep the same order; a target without a list gets an
    // empty one.
    const auto* heroes = At(heroesOfTargets, index);
    row.InitData(target, heroes ? *heroes : QXDexCharacterGroupSubItem::Heroes());
  });
}

void QXDexCharacterGroupItem::ShowTips() {
  Gains gains;
  for (const auto& target : m_SubItems.Shown()) {
    // A target that isn't activated gives no row here and so adds nothing to the sums.
    const auto* row = target->State() == ActiveStateType::ACTIVE ? TableQXDexBlo::GetData(target->ID()) : nullptr;
    if (row) gains.AddBonuses(*row);
  }
  m_Tips.SetActive(true);
  m_Tips->Init(std::string(FieldOr(TableQXDexBlo::GetData(m_ID), &TableQXDex::Expand, "")), gains.Lines());
}
