/*
 * Fills the row of one group member and, if the list wants ticks, arms its toggle; Init hides the
 * toggle, so ShowCheck has to come after it.
 */
#include "features/friends/rows/GroupContacterItem.h"

#include "ui/pictures/ShowPicture.h"

static Class<GroupContacterItem> groupContacterItemEntry{"GroupContacterItem"};

void GroupContacterItem::Init(const Contacter& contacter, const std::string& groupName, bool showFriendDegree) {
  ShowFace(*HeadIconTK, contacter.Friend->playerIcon);
  NameText = std::string(contacter.Friend->playerName);
  LevelText = int(contacter.Friend->playerLevel);
  GroupNameText = groupName;
  FriendDegreeText = contacter.FriendlyDegree();
  FriendDegreeText.SetActive(showFriendDegree);
  CheckToggle.SetActive(false);
}

void GroupContacterItem::ShowCheck(bool isOn, Callback<void(bool)> changed) {
  // The former callback goes first, so that setting up the toggle for this player cannot reach the
  // one given for an earlier player.
  checkChanged = nullptr;
  CheckToggle.SetActive(true);
  CheckToggle->SetQuiet(isOn);
  checkChanged = std::move(changed);
}
