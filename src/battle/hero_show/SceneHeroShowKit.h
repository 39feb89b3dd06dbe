#pragma once
#include "assets/AssetReference.h"
#include "assets/load_events/LoadEventManager.h"
#include "battle/cameras/DoSkillArgs.h"
#include "battle/hero_show/SceneHeroCell.h"
#include "battle/presentation/ParticleCell.h"
#include "battle/presentation/ParticleCellData.h"
#include "battle/skills/BattleHeroSkillAudioCtrl.h"
#include "render/effects/ParticleCtrl.h"

class BattleCameraBase;
class SceneHeroWinCam;
class SkillSpecialViewCtrl;
struct TableSailorSkill;

using SceneHeroAudioCell = BattleHeroSkillAudioCtrl;

class SceneHeroParticleCell : public ParticleCell {
  LoadEventManager& Loads() const override;
};

// A hero shows one skill in close-up, as in a battle, and then cheers. All of it ends with the kit's node.
//   stage.Add<MutiAnimatorBinder>();
//   auto& show = stage.Add<SceneHeroShowKit>();
//   show.OnWinCameraShowCompleted = {this, &Page::ShowCard};
//   if (show.LoadURResources(heroId, skillId)) ...;  once it `IsReady`: show.PlayHero();
class SceneHeroShowKit : public Component {
 public:
  static constexpr const char* CloseUpPath = "restobundle/BattleDefaultRes/model_skill";
  static SceneHeroShowKit* Instance() { return instance; }
  static LoadEventManager& LoadsAbove(const Node& part);

  bool LoadURResources(int heroId, int skillId);  // false without a model or a skill, and for a second hero
  bool IsLoadResourceComplete();                  // tells of a failed load at every call
  bool IsReady() const { return m_LoadState == LoadState::Ready; }
  void PlayHero();

  void PlayCameraAnimation();
  void PlaySkillParticle();
  void PlayParticleOver();
  ParticleObj* PlayParticle(const ParticleCellData& effect, bool isBindRotate, int layer);  // none without a model
  void OnSkillCloseUpOver();
  Node* CreateWinAnimator();
  DoSkillArgs GenerateDoSkillArgs() const;
  void PlaySpecialSceneLightAnim(std::string_view /*path*/) {}  // the stage keeps its own light

  Callback<void()> OnShowBegin, OnSkillCloseUpOverCompleted, OnWinCameraShowCompleted, OnResourcesLoadError;
  Handle<SceneHeroCell> SceneHero;
  std::string WinSound;
  LoadEventManager loadEventManager;

  void OnCreate() override;
  void OnFrame() override;
  void OnDestroy() override;

 private:
  enum class LoadState { Idle, Loading, Ready };

  void TakeBattleCamera();
  void LoadSounds(int heroId);
  void LoadEffects();
  void OnLoadResourceComplete();
  Node* CopyOfRig(const std::string& path);
  std::string CloseUpName() const;
  void PlayWinSound() const;
  void OnWinOver();

  static inline Handle<SceneHeroShowKit> instance;
  LoadState m_LoadState = LoadState::Idle;
  const TableSailorSkill* m_SailorSkillData = nullptr;
  std::vector<AssetReference> rigs;
  std::vector<LoadEventBase*> m_ResLoadEvents;  // once for each request
  Handle<BattleCameraBase> m_BattleCamera;
  Handle<SkillSpecialViewCtrl> SkillSpecialView;
  Handle<SceneHeroWinCam> winCamera;
  std::optional<SceneHeroAudioCell> m_AudioCell;
  ParticleCtrl m_ParticleCtrl{node};
  std::vector<ParticleCellData> m_SkillParticleDatas;
  std::vector<ParticlePlaying> loopObjCache;
};
