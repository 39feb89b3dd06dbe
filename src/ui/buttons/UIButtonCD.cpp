#include "ui/buttons/UIButtonCD.h"

static Class<UIButtonCD> uIButtonCDEntry{"UIButtonCD"};

void UIButtonCD::OnCreate() {
  Init();
  if (!button->Interactable()) CdManager::Instance().UpdateAction(cdEnum, {this, &UIButtonCD::Restore});
}

void UIButtonCD::Init() { button->SetInteractable(CdManager::Instance().GetCdOut(cdEnum)); }

void UIButtonCD::StartCD() {
  button->SetInteractable(false);
  CdManager::Instance().Start(cdEnum, static_cast<float>(*cd), {this, &UIButtonCD::Restore});
}

template ClassInfo& ClassInfo::Of<UIButtonCD>();
