/*
 * Draws a medal's card and, in ShowTitle, the still or moving picture of a title, which
 * MedalTitleContent uses as well. RefreshUI first sets the picture by the kind of medal, lets
 * ShowTitle take over for a title that has a row, and then sets marks, times and effect. The card
 * owns its effect and clears it before another starts.
 */
#include "features/collections/medals/MedalContentItem.h"

#include "data/common/Times.h"
#include "engine/bundles/FindAsset.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<MedalContentItem> medalContentItemEntry{"MedalContentItem"};

void ShowTitle(const TableMedalTitle& row, Ui<GroupSpriteKit>& picture, UGUISpriteAnimation& animation) {
  const bool moves = row.dynamicPic == 1;
  const auto frames = moves && !row.dynamicPath.empty() ? FindAsset<UGUIAtlas>(row.dynamicPath) : nullptr;
  // A moving title is hidden if its atlas isn't found, even when it has a still icon; a still
  // title is hidden if it has no icon name.
  picture.SetActive(moves ? frames != nullptr : !row.playerTitleIcon.empty());
  animation.SetEnabled(frames != nullptr);
  if (frames) {
    animation.SetSprites(frames->GetSprites());
    animation.ResetToBeginning();
  }
  if (!moves && !row.playerTitleIcon.empty()) picture = row.playerTitleIcon;
}

void MedalContentItem::RefreshUI(const MedalContentItemDataBase& data, Callback<void(int id)> clicked) {
  medalContentItemData = data;
  callBack = std::move(clicked);
  nameText = data.name;
  const bool isSet = data.medalType == msg::MedalType::MEDAL;
  const bool isOwned = data.medalState != msg::MedalState::NOT_HAVE;
  icon.SetActive(isSet);
  spriteKitIcon.SetActive(!isSet && !data.icon.empty());
  if (isSet) {
    ShowPicture(*icon, TextureType::Medal, data.icon);
  } else if (!data.icon.empty()) {
    spriteKitIcon = data.icon;
  }
  const bool isTitle = data.medalType == msg::MedalType::MEDAL_TITLE;
  const auto* title = isTitle ? MedalModelManager::Instance().GetTableMedalTitle(data.tableId) : nullptr;
  // Turned off before the title is drawn, because a card that showed a moving title may now hold
  // another medal, whose sprite the animation would replace. ShowTitle turns it on again where
  // there are frames.
  spriteAnimation->SetEnabled(false);
  if (title) ShowTitle(*title, spriteKitIcon, *spriteAnimation);
  lockObj->SetActive(!isOwned);
  useText->SetActive(data.medalState == msg::MedalState::EQUIP);
  getTime.SetActive(isSet && isOwned);
  getTime = ServerTimerTool::Java2CSTimeLocale(data.getTime).Text("yyyy-MM-dd") + " Obtained";
  expireTime.SetActive(data.deadTime >= 1);
  // The last argument puts up the lock mark when the time runs out, so that needs no new data.
  expireTime->CountTo(data.deadTime, &CommonMethod::GetTimeStringTwo, [this] { lockObj->SetActive(true); });
  LoadEffect(data.leftEffectId);
}

void MedalContentItem::LoadEffect(int effectId) {
  // The member is emptied before Clear is called, so no cleared effect stays behind when the next
  // id is 0 or less.
  if (commonEffect) std::exchange(commonEffect, nullptr)->Clear();
  if (effectId <= 0) return;
  commonEffect =
      CommonEffectManager::Instance().PlayEffectImmediate(static_cast<CommonEffectResId>(effectId), effectParent);
}
