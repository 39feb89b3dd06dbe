/*
 * Stages a won hero in the tavern and keeps the posters there. Play either swaps the model in
 * place or runs the entrance: Approach starts the walk and the loading, OnFrame waits until the
 * model is loaded and the result is showing, Reveal opens the doors and starts the tweens, and
 * Display adds the hero's actions and effects. isPlay carries the news of the loaded model from
 * the callback to OnFrame. The routines share the current hero's state, so Play stops them before
 * replacing it.
 */
#include "features/recruit/scene/RecruitScene.h"

#include "common/Sounds.h"
#include "features/recruit/TableRecruitsBlo.h"
#include "framework/audio/AudioTool.h"
#include "protocol/common.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/parts/ModelSkinRenderCtrl.h"
#include "render/models/parts/ModelSkinTransTask.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/widgets/Spawn.h"

static Class<RecruitScene> recruitSceneEntry{"RecruitScene"};

constexpr int heroWithBackground = 112026, hatWearer = 112006;
constexpr int leaper = 113001, spinner = 113007;  // pose from the first moment on, and bring an effect of their own
constexpr Vec3 cameraPlace{-2.1f, 0.6f, -2.7f}, cameraAngles{2.4f, -37.2f, -1};
constexpr float widestView = 45;

static bool PlaysActions() { return TableConfig::IsPlayRecruitAction == 1; }

void RecruitScene::OnCreate() {
  instance = this;
  resultCamera.SetActive(false);
  Run(Intro());
}

std::array<UGUITweener*, 4> RecruitScene::Tweens() const {
  return {movePosTween, rotateTween, changeValueTween, heroMovePosTween};
}

Routine RecruitScene::Intro() {
  mainCameraAin->Play("Camera01");
  heroAni->Play("01");
  // Camera01 and 01 play through once before 04, the pose to which Reset also returns.
  co_await Seconds(heroAni->ClipLength("01"));
  mainCameraAin->Play("Camera04");
  heroAni->Play("04");
}

// --- the posters

void RecruitScene::SetHeroPreview(const ItemList& heroes) {
  if (heroes.size() >= 2) SetHeroPreview(std::vector{int{heroes[0]->id}, int{heroes[1]->id}});
}

void RecruitScene::SetHeroPreview(const std::vector<int>& heroIds) {
  for (size_t i = 0; i < renderers.size() && !heroIds.empty(); ++i) {
    // Extra posters repeat the last id: with two ids, a third poster shows the second hero again.
    const int hero = heroIds[std::min(i, heroIds.size() - 1)];
    const auto* row = TableHeroBlo::GetTableHero(hero);
    if (!row) Log::Info("未能根据 HeroId 在 Hero 表中找到对应的数据！！！HeroId: {}", hero);
    if (row) renderers[i].SetTexture(std::string(row->heroPaint));
  }
}

void RecruitScene::UnLoadRes() {
  for (const auto& poster : renderers) poster->Clear();
}

void RecruitScene::HideArtCamera() {
  artCamera->SetActive(false);
  resultCamera.SetActive(false);
  UnLoadRes();
}

// --- the show of a hero

// The doors are shut again, and the camera and the hero wait before them.
void RecruitScene::PrepareEntrance() {
  openDoorAni1->Play("shut");
  openDoorAni2->Play("shut");
  // PlayForward in Reveal starts from here; without the rewind a second hero would find the tweens
  // at their end.
  for (auto* tween : Tweens()) tween->ResetToBeginning();
}

void RecruitScene::Reset() {
  // The next Play takes the full entrance whatever the hero's quality.
  isFirst = true;
  isPlay = false;
  mainCameraAin->CrossFadeSeconds("Camera04", 0.1f);
  heroAni->Play("04");
  resultCamera.SetActive(false);
  PrepareEntrance();
  // Switched off before the places are set below, so a running tween can't move the camera or the
  // hero away again.
  for (auto* tween : Tweens()) tween->SetEnabled(false);
  character->SetLocalPosition(heroMovePosTween->from);
  resultCamera->node.SetLocalPosition(cameraPlace);
  resultCamera->node.SetLocalEuler(cameraAngles);
  resultCamera->SetFov(widestView);
  // Ends an Approach or Display still waiting, which could otherwise switch the camera back on or
  // animate the model later.
  StopAll();
  AudioTool::Instance().StopUIAudio();
}

void RecruitScene::PlayBack() {
  ClearModel();
  Reset();
  // Comes after Reset has stopped the routines, which read the hero and particle cleared here.
  ForgetHero();
}

void RecruitScene::ForgetHero() {
  UnLoadEffect();
  heroId = 0;
  recruitParticle = nullptr;
  isPlayDisplay = isSwitch = false;
}

Vec3 RecruitScene::GetModelHight(int modelId) {
  const auto* row = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (!row) return {};
  // Besides returning the camera's place, this stores the scale that SetModel applies, so it has
  // to run before the model is set. An unknown model keeps the former scale and gives a zero
  // place.
  scale = static_cast<float>(row->RecruitScale);
  return {static_cast<float>(row->RecruitCamX), static_cast<float>(row->RecruitCamY),
          static_cast<float>(row->RecruitCamZ)};
}

void RecruitScene::Play(const std::string& modelResName, int modelId, int hero, int quality) {
  StopAll();
  // Clears heroId as well, so the new id is stored after it.
  ForgetHero();
  heroId = hero;
  // The background effect survives when the same hero comes again, and is cleared for any other.
  if (hero != heroWithBackground && uieffect) std::exchange(uieffect, nullptr)->Clear();
  if (hero == heroWithBackground && !uieffect) {
    constexpr int background = 139;
    uieffect = UIEffectManager::PlayEffectImmediate(background, &node);
  }
  ClearModel();
  const Vec3 place = GetModelHight(modelId);
  isPlay = false;
  // Quality above 1, or the first hero after a Reset, gets the doors. The result page passes 0 for
  // a later hero of low quality, who takes the short way below.
  if (quality > 1 || isFirst) {
    PrepareEntrance();
    // A first hero of quality 1 may still pose with display01, but the special effect in Reveal
    // needs a quality above 1.
    isSwitch = quality > 1;
    isPlayDisplay = quality >= 1 && PlaysActions();
    if (isPlayDisplay) recruitParticle = TableRecruitsBlo::GetTableRecruitParticle(hero);
    // Hooked up before Approach sets the model, so that even a load that ends at once is noticed.
    m_UIModelKit->afterLoad = [this] { isPlay = true; };
    isFirst = false;
    // Just the end of the camera's path is known here; SetResultCamera sets its start.
    movePosTween->to = place;
    Run(Approach(modelResName));
  } else {
    resultCamera->node.SetLocalPosition(place);
    // Drops the hook of an earlier entrance, or this model's loading would open the doors.
    m_UIModelKit->afterLoad = nullptr;
    SetModel(modelResName);
  }
  if (!IsShowingResult()) AudioTool::Instance().LoadAndPlayAudioUI("Recruit_bell", -1);
}

void RecruitScene::SetModel(const std::string& modelResName) {
  const bool posesAtOnce = heroId == leaper || (heroId == spinner && PlaysActions());
  m_UIModelKit->modelAniName = posesAtOnce ? "display01" : "stand";
  m_UIModelKit->SetModelScale(scale);
  m_UIModelKit->SetModel(modelResName, "_town", posesAtOnce ? "UI" : "Recruit");
}

Routine RecruitScene::Approach(std::string modelResName) {
  mainCameraAin->CrossFadeSeconds("Camera02", 0.01f);
  heroAni->CrossFadeSeconds("02", 0.01f);
  SetModel(modelResName);
  // The model loads during the walk, and the result camera takes over half a second before the
  // clip ends.
  co_await RealSeconds(heroAni->ClipLength("02") - 0.5f);
  waitTime = heroAni->ClipLength("05");
  resultCamera.SetActive(true);
}

void RecruitScene::OnFrame() {
  if (!IsShowingResult()) return;
  // A model that loads early leaves the flag standing until the result is showing; the exchange
  // then lets Reveal run once per load.
  if (std::exchange(isPlay, false)) Reveal();
  if (changeValueTween->Enabled() && resultCamera->Fov() <= widestView) resultCamera->SetFov(changeValueTween->Value());
}

void RecruitScene::SetResultCamera() {
  const Vec3 angles{heroId == hatWearer ? 16.7f : cameraAngles.x, cameraAngles.y, cameraAngles.z};
  resultCamera->node.SetLocalPosition(cameraPlace);
  resultCamera->node.SetLocalEuler(angles);
  // Camera and tween start from the same values, so the picture doesn't jump when the tweens
  // begin.
  movePosTween->from = cameraPlace;
  rotateTween->from = angles;
}

void RecruitScene::Reveal() {
  openDoorAni1->Play("men", 0, 0.f);
  openDoorAni2->Play("men2", 0, 0.f);
  CommonMethod::PlayUIAudio("Recruit_door");
  SetResultCamera();
  for (auto* tween : Tweens()) tween->PlayForward();
  // A model without the display01 clip walks in instead, and gets no special effect.
  isPlayDisplay = isPlayDisplay && m_UIModelKit->GetAnimationTime("display01") > 0;
  m_UIModelKit->PlayAnimation(isPlayDisplay ? "display01" : "walk");
  if (isPlayDisplay && isSwitch && recruitParticle) LoadEffect(recruitParticle->specialEffect, character);
  Run(Display());
}

Routine RecruitScene::Display() {
  // The second action waits until the hero has arrived.
  co_await Until([this] { return !heroMovePosTween->Enabled(); });
  const float length = m_UIModelKit->GetAnimationTime("display02");
  if (length > 0) {
    const Node* model = m_UIModelKit->GetModel();
    if (recruitParticle && model) {
      LoadEffect(recruitParticle->rightEffect, model->FindDeep(recruitParticle->effectNode));
      if (heroId == leaper || heroId == spinner) {
        co_await Seconds(0.368f);
        // The model is fetched again because it may have changed during the wait.
        if (Node* shown = m_UIModelKit->GetModel()) shown->SetLayerBelow(layers::Recruit);
      }
    }
    if (PlaysActions()) {
      m_UIModelKit->PlayAnimation("display02");
      StartSkinTransition();
      co_await Seconds(length);
    }
  }
  m_UIModelKit->PlayAnimation("stand");
  // Removes the effects once the show is over. Play stops this routine before a new hero, so the
  // cleanup can't hit the successor.
  ForgetHero();
}

void RecruitScene::StartSkinTransition() const {
  const Node* model = m_UIModelKit->GetModel();
  const auto* kit = model ? model->Get<ModelRenderKit>() : nullptr;
  auto* skins = kit ? kit->GetModelFunction<ModelSkinRenderCtrl>() : nullptr;
  if (!recruitParticle || !skins || recruitParticle->skin.empty()) return;
  const auto start = static_cast<float>(recruitParticle->skinStartTime);
  const auto end = static_cast<float>(recruitParticle->skinEndTime);
  // The last argument is a length, not an end: a start of 0.5 and an end of 2 give 1.5.
  skins->DoSkinTransTask(ModelSkinTransTask::CreateModelSkinTransTask(*skins, {std::string(recruitParticle->skin)}, {},
                                                                      start, end - start));
}

void RecruitScene::LoadEffect(std::string_view effectName, Node* parent) {
  // Lets a row without an effect, or a model lacking the named node, pass quietly.
  if (effectName.empty() || !parent) return;
  Node& place = MakeNode("effect", parent);
  // The holder node is remembered rather than the spawned effect, so UnLoadEffect removes both
  // together.
  cacheEffects.emplace_back(place);
  Spawn(fmt::format("Particles/{}", effectName), place);
  place.SetLayerBelow(layers::Recruit);
}

void RecruitScene::UnLoadEffect() {
  // The list is emptied before the nodes are destroyed, so none is destroyed twice.
  for (const auto& effect : std::exchange(cacheEffects, {})) Destroy(effect);
}
