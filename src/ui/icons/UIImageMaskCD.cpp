#include "ui/icons/UIImageMaskCD.h"

#include "engine/templates/Class.h"

static Class<UIImageMaskCD> uIImageMaskCDEntry{"UIImageMaskCD", {{"StartCD", &UIImageMaskCD::StartCD}}};

void UIImageMaskCD::StartCD(float time) {
  if (!node.Get<EmptyRaycaster>()) return;
  Block(true);
  if (time > 0) cd = time;
  CdManager::Instance().Start(cdEnum, cd, {this, &UIImageMaskCD::ReSet});
}

void UIImageMaskCD::OnStart() {
  const bool isRunning = !CdManager::Instance().GetCdOut(cdEnum);
  Block(isRunning);
  if (isRunning) CdManager::Instance().UpdateAction(cdEnum, {this, &UIImageMaskCD::ReSet});
}

void UIImageMaskCD::Block(bool value) {
  if (auto* raycaster = node.Get<EmptyRaycaster>()) raycaster->SetTakesPointer(value);
}

template ClassInfo& ClassInfo::Of<UIImageMaskCD>();
