/*
 * Gives battles their common ending and looks after the result panel's hidden copy. When a battle
 * is over, a page is chosen, the previous scene is requested, and the battle ends once the
 * server's scene message arrives. The panel is loaded ahead of time and kept, together with its
 * asset, until Release.
 */
#include "battle/resolves/BattleResolveBase.h"

#include "assets/AssetManager.h"
#include "battle/BattleManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "protocol/scene.h"
#include "scene/NetSceneReference.h"
#include "scene/SceneManager.h"

BattleSkipType BattleResolveBase::GetSkipType() const {
  static const std::map<FightType, BattleSkipType> pages{
      {FightType::Copy_ReSweep, BattleSkipType::SweepRaid},
      {FightType::Challenge, BattleSkipType::ArenaPage},
      {FightType::SailLog, BattleSkipType::Saillog},
      {FightType::ActivityCopy, BattleSkipType::ActivityCopyPage},
      {FightType::LadderArena, BattleSkipType::LadderPage},
      {FightType::BloodyFight, BattleSkipType::BloodyFightPage},
      {FightType::GreatGod, BattleSkipType::UnionTrainPage},
      {FightType::UltimateChallenge, BattleSkipType::UltimateChallenge}};
  // Fight types outside the table lead to the town.
  const auto found = pages.find(GetFightType());
  return found == pages.end() ? BattleSkipType::Town : found->second;
}

void BattleResolveBase::OnBattleOver(bool isWin, const Any& param) {
  constexpr BattleSkipType ownPage{-1};
  // After a defeat `param` may hold a page or a plain int: an int 3 gives the page of value 3, and
  // neither gives value 0. A win, or -1, takes the page from GetSkipType.
  const auto chosen = isWin ? ownPage : param.GetOr(BattleSkipType(param.GetOr(0)));
  ReturnToScene(chosen == ownPage ? GetSkipType() : chosen);
}

void BattleResolveBase::OnRetreat() { SceneManager::RequestBack2PreScene(); }

void BattleResolveBase::ReturnToScene(BattleSkipType page) {
  NetSceneReference::Instance().lastFightType = page;
  // Ends the hearing of an earlier request, so that two calls do not leave two listeners. The new
  // one is in place before the request goes out.
  returning.End();
  HearWithin(returning, *this, [this](const msg::SCScenePreEnter&) { OnSCScenePreEnter(); });
  SceneManager::RequestBack2PreScene({&BattleManager::Instance(), &BattleManager::UnloadBattleScene});
}

void BattleResolveBase::OnSCScenePreEnter() {
  // Only the first scene message counts; a later one would otherwise end a battle begun since.
  returning.End();
  BattleManager::Instance().End();
}

void BattleResolveBase::LoadResultPrefabCache() {
  // The qualified call skips overrides in derived classes. It lets go of the former copy and
  // asset, so that loads and unloads stay paired.
  BattleResolveBase::Release();
  if (GetResultPanelPath().empty()) return;
  const auto look = AssetManager::Instance().LoadAssetImmediately<Template>("restobundle/" + GetResultPanelPath());
  // Set even when the load brought nothing, so Release unloads in both cases.
  holdsResultAsset = true;
  if (!look) return;
  // It must not show, nor begin to count, before the battle is over.
  Node& wings = MakeNode("wings");
  // A copy made below an inactive node is not active either. It is then switched off itself, so
  // that it stays hidden when it leaves this parent.
  wings.SetActive(false);
  resultObjCache = Copy(*look, &wings);
  resultObjCache->SetActive(false);
  resultObjCache->SetParent(nullptr, Keep::Local);
  resultObjCache->Survive();
  // The copy has been detached by now and does not go with its former parent.
  DestroyNow(&wings);
}

void BattleResolveBase::Release() {
  Destroy(std::exchange(resultObjCache, nullptr).Get());
  // Clearing the flag makes a second Release harmless to the asset's count.
  if (std::exchange(holdsResultAsset, false))
    AssetManager::Instance().UnloadAsset("restobundle/" + GetResultPanelPath());
}

bool BattleResolveBase::IsSkipSpecialCamSkillValid() const {
  // Without a current battle, only a replay makes this true.
  return BattleViewCtrl::IsReplay() || (CurrentBattle() && CurrentBattle()->IsMySelfSinglePlayerOnly());
}

bool BattleResolveBase::IsSkipSpecialCamSkill() const {
  return IsSkipSpecialCamSkillValid() && BattleManager::GetSkipSpecialCameraSkill() > 0;
}
