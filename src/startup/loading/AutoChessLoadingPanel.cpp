#include "startup/loading/AutoChessLoadingPanel.h"

#include "base/Clock.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/UtilityHelper.h"
#include "framework/effects/CommonEffectManager.h"
#include "ui/UGUITools.h"

static Class<AutoChessLoadingPanel> autoChessLoadingPanelPanel{"AutoChessLoadingPanel"};
static Class<ACLoadingItem> autoChessLoadingPanelItem{"ACLoadingItem"};

void AutoChessLoadingPanel::InitACLoadingPanel() {
  UGUITools::DestroyChildren(*itemRoot);
  for (const auto& player : AutoChessManager::Ins().cacheData.GetAllPlayerList()) {
    acItem.Copy(itemRoot).UpdateItem(player);
  }
}

void ACLoadingItem::UpdateItem(std::shared_ptr<const ACPlayerData> player) {
  data = std::move(player);
  playerName = data->nickName;
  icon = UtilityHelper::GetShipIcon(*data);
  if (!data->loadingProgress) return;
  ShowProgress();
  curValue = data->loadingProgress->progress;
}

void ACLoadingItem::OnFrame() {
  if (!data || !data->loadingProgress) return;
  const double progress = data->loadingProgress->progress;
  if (progress == curValue) return;
  curValue = progress - curValue <= 0.1 ? progress : curValue + TheClock().delta * speed;
  ShowProgress();
}

void ACLoadingItem::ShowProgress() {
  const double progress = data->loadingProgress->progress;
  const int percent = ToInt<int>(progress * 100);
  perValue = fmt::format("{}%", percent);
  slider->SetFill(static_cast<float>(progress));
  maskSlider->SetFill(static_cast<float>(1 - progress));
  if (percent > 99 && !std::exchange(effectInit, true)) {
    CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::AC_UI_Load_Effect, effectRoot);
  }
}

template ClassInfo& ClassInfo::Of<ACLoadingItem>();
template ClassInfo& ClassInfo::Of<AutoChessLoadingPanel>();
