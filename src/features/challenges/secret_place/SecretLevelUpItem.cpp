/*
 * Fills the card of one group of fights and passes its choice on. InitItem copies texts, picture
 * and state from the group and keeps the callback. A choice then reaches the callback through
 * OnSelectGroup when the toggle changes, or straight from Choose when the toggle is on already.
 * InitItem has to come before either, since both use the stored action and index.
 */
#include "features/challenges/secret_place/SecretLevelUpItem.h"

#include "features/challenges/secret_place/SecretGroupInfo.h"
#include "framework/effects/CommonEffectManager.h"
#include "tables/TableSecretPlaceFightChpaterGroup.h"
#include "ui/pictures/ShowPicture.h"

static Class<SecretLevelUpItem> secretLevelUpItemEntry{"SecretLevelUpItem"};

void SecretLevelUpItem::InitItem(const SecretGroupInfo& data, Callback<void(int index)> onSelect) {
  action = std::move(onSelect);
  index = data.index;
  groupName = data.GroupName();
  groupLv = data.GroupRecommendLvStr();
  weekMaxPoints = data.WeekMaxPoint();
  ShowPicture(*imageKit, TextureType::SECRET_PLACE_FIGHT,
              FieldOr(data.groupTable, &TableSecretPlaceFightChpaterGroup::groupIcon, ""));
  // A group with hasChallenged 1 shows its score. One without it shows unFight, unless it is
  // locked.
  scoreRoot.SetActive(data.CanReset());
  unFight.SetActive(!data.CanReset() && !data.IsLocked());
  unlock.SetActive(data.IsLocked());
  // InitItem leaves the toggle as it is, so a refresh keeps the mark on the chosen card.
  selectRoot.SetActive(toggle->On());
  if (!toggle->On()) scaleTween->StopAt(Vec3::one);
}

void SecretLevelUpItem::Choose() {
  // Setting a toggle that is on would change nothing, so the callback is called directly to
  // refresh the details.
  if (toggle->On()) return action(index);
  toggle->SetOn(true);
}

void SecretLevelUpItem::OnSelectGroup(bool isOn) {
  selectRoot.SetActive(isOn);
  if (!isOn) return scaleTween->StopAt(Vec3::one);
  scaleTween->ResetToBeginning();
  scaleTween->PlayForward();
  light = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::SecretPlaceFight_Select, selectRoot);
  action(index);
}

template ClassInfo& ClassInfo::Of<SecretLevelUpItem>();
