#include "features/recruit/video/ChangeHeroManager.h"

#include "features/recruit/video/VideoRecruitNetwork.h"
#include "features/recruit/video/VideoRecruitTableUtility.h"
#include "ui/tweens/UGUITweens.h"

using enum ChangeHeroManager::NowHero;

bool ChangeHeroManager::Refresh() {
  const auto heroes = VideoRecruitTableUtility::GetTableHeroChange();
  const auto& pool = VideoRecruitNetwork::Instance();
  if (heroes.empty() || !pool.VideoRecruitItemData()) return false;
  nowHero = heroes[0].heroId == pool.SelectHeroId() ? SC1 : SC2;
  table1->SetHeroTab(0);
  table2->SetHeroTab(1);
  return true;
}

void ChangeHeroManager::SC_OnOpen() {
  if (!Refresh()) return;
  changing.Stop();
  table1.SetActive(nowHero == SC1);
  table2.SetActive(nowHero == SC2);
  SetLayer();
  for (const Node* tab : {&table1->node, &table2->node}) {
    auto* fade = tab->Get<UGUITweenAlpha>();  // one of them may have gone out
    if (!fade) continue;
    fade->SetEnabled(false);
    fade->SetValue(1);
  }
  table1->node.rect->SetAnchored3D(nowHero == SC1 ? *posUp : *posDown);
  table2->node.rect->SetAnchored3D(nowHero == SC2 ? *posUp : *posDown);
}

void ChangeHeroManager::SetLayer() { (nowHero == SC1 ? table1 : table2)->node.SetIndex(1); }

void ChangeHeroManager::SC_OnChangeHero() {
  if (!Refresh()) return;
  table1.SetActive(true);
  table2.SetActive(true);
  changing.Stop();
  changing = Run(StartPlayAnimation());
}

Routine ChangeHeroManager::StartPlayAnimation() {
  Move(*table1, nowHero == SC1);
  Move(*table2, nowHero == SC2);
  co_await Seconds(animationTime / 2);
  SetLayer();
  co_await Seconds(animationTime / 2);
}

void ChangeHeroManager::Move(ChangeHeroTab& tab, bool isInFront) const {
  UGUITweenPosition::Begin(tab.node, animationTime, isInFront ? *posUp : *posDown);
  UGUITweenAlpha::Begin(tab.node, alphaTime, isInFront ? 1 : 0);
}
