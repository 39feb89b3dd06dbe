#include "ui/effects/NewTitleEffectManager.h"

#include "data/player/PlayerData.h"
#include "engine/widgets/Button.h"
#include "framework/tools/UExtensions.h"
#include "network/Talk.h"
#include "protocol/titles.h"
#include "queries/TableTitleBlo.h"
#include "ui/widgets/TransformUtility.h"

void NewTitleEffectManager::Initialize() {
  if (!session.IsEmpty()) return;
  On(&NewTitleEffectManager::RecvTitleChanged);
  atlas.Load(*this, "Atlas/Title/TitleAtlas");
}

void NewTitleEffectManager::Unitialize() {
  StopAll();
  session.End();
  titleToshow.clear();
  atlas.Release();
}

void NewTitleEffectManager::RecvTitleChanged(const msg::SCOnTitleChanged& change) {
  constexpr int lost = 0, earned = 1;
  if (change.state == lost) std::erase(titleToshow, change.titleId);
  if (change.state != earned) return;
  PlayEffect(change.titleId);
  Me().playerTitleData.EnableTitleRedPoint(change.titleId);
}

void NewTitleEffectManager::PlayEffect(int titleId) {
  if (!ContainsEx(titleToshow, titleId)) titleToshow.push_back(titleId);
}

void NewTitleEffectManager::OnFrame() {
  if (!atlas.IsLoadOver() || titleToshow.empty()) return;
  Run(AddTitleEffect(titleToshow.front()));
  titleToshow.pop_front();
}

Routine NewTitleEffectManager::AddTitleEffect(int titleId) {
  co_await NextFrame();
  UIEffectManager::PlayEffectQueue(UIEffectResId::EffectId_NewTitleTip, &node,
                                   [this, titleId](Node& banner) { Dress(banner, titleId); });
}

void NewTitleEffectManager::Dress(Node& banner, int titleId) const {
  TransformUtility::ResetTransform(banner);
  if (Node* mask = banner.Find("Mask")) {
    auto& dismiss = mask->GetOrAdd<Button>();
    dismiss.transition = Selectable::Transition::None;
    dismiss.onClick.Add([&banner] { Destroy(&banner); });
  }
  Node* picture = banner.Find("scale/tihuan");
  if (picture && atlas.Exists()) atlas.Show(*picture, TableTitleBlo::GetTitleIconById(titleId));
}
