#include "features/friends/ButtonCD.h"

#include "engine/templates/Class.h"
#include "framework/time/CdManager.h"

static Class<ButtonCD> buttonCDEntry{"ButtonCD"};

void ButtonCD::OnCreate() {
  button = node.GetBelow<Button>(true);
  Init();
  CdManager::Instance().UpdateAction(CDEnum::FriendSearch, {this, &ButtonCD::Restore});
}

void ButtonCD::Init() {
  if (button) button->SetInteractable(CdManager::Instance().GetCdOut(CDEnum::FriendSearch));
}

void ButtonCD::StartCD() {
  if (button) button->SetInteractable(false);
  CdManager::Instance().Start(CDEnum::FriendSearch, CD, {this, &ButtonCD::Restore});
}

void ButtonCD::Restore() {
  if (button) button->SetInteractable(true);
}
