#include "ui/widgets/CoinAddComponent.h"

#include "engine/widgets/Button.h"
#include "features/bag/page/BagpageParam.h"
#include "startup/telemetry/ServerDoPointManager.h"
#include "ui/pages/PageManager.h"

static Class<CoinAddComponent> coinAddComponentEntry{"CoinAddComponent"};

void CoinAddComponent::OnCreate() {
  if (startAwake) Wire();
}

void CoinAddComponent::Wire() {
  auto* button = node.Get<Button>();
  if (!button) return Log::Info("CoinAddComponent：：增加按钮是空");
  button->onClick.RemoveAll();
  button->onClick.Add({this, &CoinAddComponent::OpenItsPage});
}

void CoinAddComponent::OpenItsPage() {
  if (PageString->empty()) return;
  if (*PageString == "RechargePage") {
    ServerDoPointManager::Instance().Send(NormalPointStepType::ChargeEntry, "AddDiamond");
  }
  PageManager::Instance().OpenPage(PageString, Parameter(), PageLayer::UI_Normal);
}

Any CoinAddComponent::Parameter() const {
  if (!programParam.IsNone()) return programParam;
  if (*Params == "JumpToJinHun") return BagpageParam{.tabtype = BagTabButtomType::BagDerise, .isShopDebris = true};
  Log::Info("CoinAddComponent:跳转界面 :{} 参数: {}", *PageString, *Params);
  return *Params;
}

template ClassInfo& ClassInfo::Of<CoinAddComponent>();
