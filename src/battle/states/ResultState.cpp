/*
 * Shows the end of a battle in phases: a pause for the win effect and the last deaths, a sweep
 * across the screen, one hero cheering, then the result panel. Enter decides how much of this is
 * seen: an ordinary defeat opens the panel at once, and a skipped ordinary victory starts at the
 * sweep. Update times the first two phases, while the last change comes from the callback of the
 * win animation, or directly when no animation can be played.
 */
#include "battle/states/ResultState.h"

#include "assets/AssetManager.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/buffs/functions/BuffModelFunctions.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/panels/counters/TotalDamageShowCtrl.h"
#include "battle/results/WinAnimator.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroFollower.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "battle/units/states/BattleHeroDeadState.h"
#include "data/common/DeviceMemory.h"
#include "framework/audio/AudioTool.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/looks/ModelMaterialKit.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/parts/ModelSkinRenderCtrl.h"
#include "ui/MessageBoxManager.h"

// These are fought for points, so their end is shown whoever wins.
static bool IsScoredFight() {
  const FightType type = BattleViewCtrl::GetFightType();
  return type == FightType::SecretPlaceFight || type == FightType::ExploreSystemFight;
}

void ResultState::Enter() {
  viewCtrl.manager.RecordFightAutoType();
  viewCtrl.manager.RecordFightWatchType();
  const bool hasWon = viewCtrl.winCamp == FightCampEnum::Left;
  if (viewCtrl.isRequestSkip) BreakOff();
  // This branch catches scored fights before the tests below, so a lost one still gets pause,
  // sweep and cheering, only without the win effect. On a low-memory device they are treated like
  // other fights.
  if (IsScoredFight() && !CommonMethod::IsLowMemoryDevice()) {
    MessageBoxManager::ClearExploreFightTip();
  } else if (!hasWon) {
    return ResultPanel();
  } else if (viewCtrl.isRequestSkip) {
    return Sweep();
  }
  if (hasWon) viewCtrl.Panel()->PlayWinEffect();
  curPhase = ResultPhase::PopupText;
  passTime = 0;
}

// Who was on the way to a target when the player skipped would strike it over the result.
void ResultState::BreakOff() {
  viewCtrl.totalDamageShowCtrl = std::make_unique<TotalDamageShowCtrl>();
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) {
    // Only attackers are sent to idle; a unit that is dying keeps its state, which
    // IsDeadShowComplete asks for later.
    if (hero->battleHeroCtrl->AsAttack()) hero->battleHeroCtrl->Idle();
  }
}

void ResultState::Update() {
  constexpr float popupSeconds = 1, sweepSeconds = 0.4f;
  passTime += TheClock().delta;
  // One second is the least: a death still running after it prolongs the pause until it is over.
  if (curPhase == ResultPhase::PopupText && passTime >= popupSeconds && IsDeadShowComplete()) return Sweep();
  if (curPhase == ResultPhase::Sweep && passTime >= sweepSeconds) CameraRun();
}

bool ResultState::IsDeadShowComplete() const {
  return std::ranges::none_of(viewCtrl.GetAllBattleHeros(), [](const BattleHero* hero) {
    return hero->battleHeroCtrl->AsDead() && hero->battleHeroCtrl->AsDead()->IsDying();
  });
}

void ResultState::Sweep() {
  constexpr int resultCut = 4;
  curPhase = ResultPhase::Sweep;
  // The 0.4 seconds count from here, whether the sweep follows the pause or comes straight from
  // Enter.
  passTime = 0;
  BattlePanel& panel = *viewCtrl.Panel();
  panel.ResultCamera();
  panel.PlayQiepingEffect(resultCut);
  panel.ClearWinEffect();
  BattleManager::ResetGameSpeed();
}

void ResultState::CameraRun() {
  curPhase = ResultPhase::CameraRun;
  BattleHero* winner = viewCtrl.GetLastActionHero(FightCampEnum::Left);
  // The one who summoned it cheers in place of a summoned unit.
  if (winner && winner->IsSummon()) winner = winner->GetSummoner();
  // Looks for a living unit of the left side whose parentUid is 0. It steps in only for a winner
  // who is dead; if there is none, the dead winner stays chosen.
  BattleHero* survivor = Find(viewCtrl.GetAllLeftBattleHeros(), &BattleHero::isAlive, true, &BattleHero::parentUid, 0);
  if (winner && !winner->isAlive && survivor) winner = survivor;  // one that has faded away cannot cheer
  bool isCelebrated = false;
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) {
    hero->battleHeroCtrl->None();  // after a skip one of them is still in the middle of a skill
    hero->battleHeroTransform->ResetPosition();
    // Everybody else is hidden, and with no winner at all the field is empty.
    hero->sailorActor->node.SetActive(hero == winner);
    for (BattleHeroFollower* follower : hero->curFollowers)
      if (follower) follower->OnSpecialCameraOn(hero == winner);  // a barricade would hide who cheers
    if (hero == winner) isCelebrated = PlayWin(*hero);
  }
  BattleManager::ResetGameSpeed();
  // Update does nothing in this phase, so without a running animation the panel has to be opened
  // here or the battle would stop at this point.
  if (!isCelebrated) ResultPanel();
}

// Static because the auto-chess result uses it as well, for several units at once.
void ResultState::StandForVictory(BattleHero& hero) {
  hero.battleHeroCtrl->None();
  hero.battleHeroTransform->ResetPosition();
  if (BattleHeroSkill* casting = hero.skillManager->casingSkill) casting->PlayParticleOver();
  // Brings back the model that belongs to hero and fashion, in case the fight had changed it.
  // Without a row the present model stays.
  if (const auto* own = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(hero.heroId, hero.fashionId)) {
    hero.sailorActor->SwitchModel(own->ModelId);
  }
  hero.buffMgr->ClearAllBuffParticles();
  BuffModelTransparentFunction::Unveil(hero, 0);
  // Fetched after the switch of model, so that the reset reaches the materials now on show.
  const ModelRenderKit* kit = hero.GetModelRenderKit();
  if (auto* materials = kit ? kit->GetModelMaterialKit() : nullptr) materials->ResetAllMaterial();
}

bool ResultState::PlayWin(BattleHero& winner) {
  StandForVictory(winner);
  const ModelRenderKit* kit = winner.GetModelRenderKit();
  auto* skins = kit ? kit->GetModelFunction<ModelSkinRenderCtrl>() : nullptr;
  if (skins && IsScoredFight()) skins->ResetSecretPlaceFightResultRender();

  const auto look = AssetManager::Instance().GetAsset<Template>(WinAnimator::Path);
  // The copy belongs to viewCtrl and not to this state, so it can stay when the state is gone.
  if (look) viewCtrl.winObj = Copy(*look);
  WinAnimator* animator = look ? viewCtrl.winObj->Get<WinAnimator>() : nullptr;
  // False tells CameraRun that no callback will come and that it must open the panel itself.
  if (!animator) return false;
  // The animation ends later, when this state may no longer exist, so the callback checks a
  // handle. The sound is captured as a value to avoid reaching for the winner then.
  animator->PlayWin(winner, [me = Handle(this), sound = winner.winSound] {
    if (!me) return;
    me->ResultPanel();
    if (!sound.empty()) AudioTool::Instance().PlayAudioEffect(sound);
  });
  return true;
}

void ResultState::ResultPanel() {
  curPhase = ResultPhase::ResultPanel;
  viewCtrl.Panel()->Result();
}
